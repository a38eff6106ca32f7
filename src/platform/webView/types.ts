import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** An address, or a page of the app's own making. */
type Source = { uri: string; html?: undefined } | { html: string; uri?: undefined };

export type WebViewProps = Source & {
  style?: StyleProp<ViewStyle>;
  /** The page takes pictures: it may ask for the camera and show its preview without a tap. */
  usesCamera?: boolean;
  onLoadEnd?: () => void;
  /** The page can't be reached. Android says first that it has loaded. A browser tells nothing. */
  onFail?: () => void;
  /** Drawn over a page that can't be reached. A browser says so in the frame itself. */
  renderFailure?: (onRetry: () => void) => ReactElement;
  /**
   * Asked before an address is opened inside the view; false keeps it out. A browser tells only pages of its own
   * origin, and only once they have loaded; a refused one is taken out of the frame again. Android does not ask about
   * posted forms, and opens the page when the app is too busy to answer at once: what must not be missed is `onArrive`'s, too.
   */
  onNavigate?: (url: string) => boolean;
  /** The view has reached this address, by a link, a posted form or a redirect. */
  onArrive?: (url: string) => void;
};

import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** An address, or a page of the app's own making. */
type Source = { uri: string; html?: undefined } | { html: string; uri?: undefined };

export type WebViewProps = Source & {
  style?: StyleProp<ViewStyle>;
  /** The page takes pictures: it may ask for the camera and show its preview without a tap. */
  usesCamera?: boolean;
  onLoadEnd?: () => void;
  /** The page can't be reached. On Android `onLoadEnd` comes first. A browser reports nothing. */
  onFail?: () => void;
  /** Drawn over a page that can't be reached. A browser shows its own page in the frame. */
  renderFailure?: (onRetry: () => void) => ReactElement;
  /**
   * Called before an address opens inside the view; false keeps it out. A browser reports only pages of its own origin,
   * after they have loaded, and a refused one is taken out again. Android doesn't ask about posted forms, and opens the
   * page when the app is too busy to answer: what must not be missed belongs into `onArrive`, too.
   */
  onNavigate?: (url: string) => boolean;
  /** The view has reached this address, by a link, a posted form or a redirect. */
  onArrive?: (url: string) => void;
};

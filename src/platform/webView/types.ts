import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** An address, or the HTML of a page that the app has made. */
type Source = { uri: string; html?: undefined } | { html: string; uri?: undefined };

export type WebViewProps = Source & {
  style?: StyleProp<ViewStyle>;
  /** For pages that take pictures: they may ask for the camera, and show its preview without a tap. */
  usesCamera?: boolean;
  onLoadEnd?: () => void;
  /** Called if the page can't be reached, on Android after `onLoadEnd`. Never called in a browser. */
  onFail?: () => void;
  /** Drawn over a page that can't be reached. A browser shows its own page in the frame. */
  renderFailure?: (onRetry: () => void) => ReactElement;
  /**
   * Called before an address opens in the view. If it returns false, the address isn't opened. A browser reports only
   * pages of its own origin, after they have loaded, and a refused one is then removed. Android doesn't ask about
   * posted forms, and opens the page if the app is too busy to answer. So whatever must not be missed also has to be
   * handled in `onArrive`.
   */
  onNavigate?: (url: string) => boolean;
  /** Called when the view has reached an address, by a link, a posted form or a redirect. */
  onArrive?: (url: string) => void;
};

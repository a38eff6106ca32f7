import type { StyleProp, ViewStyle } from 'react-native';

export interface WebViewProps {
  uri: string;
  style?: StyleProp<ViewStyle>;
  onLoadEnd?: () => void;
  /**
   * Asked before an address is opened inside the view; false keeps it out. A browser tells only pages of its own
   * origin, and only once they have loaded; a refused one is taken out of the frame again.
   */
  onNavigate?: (url: string) => boolean;
}

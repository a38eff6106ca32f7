import type { StyleProp, ViewStyle } from 'react-native';

export interface WebViewProps {
  uri: string;
  style?: StyleProp<ViewStyle>;
  onLoadEnd?: () => void;
  /** Asked before an address is opened inside the view; false keeps it out. */
  onNavigate?: (url: string) => boolean;
}

import type { ImageStyle, StyleProp } from 'react-native';

/** A picture from the network that is loaded once and then kept. */
export interface PictureProps {
  uri: string;
  style?: StyleProp<ImageStyle>;
  fit: 'contain' | 'cover';
  /** Which pictures load first, where the device can choose. */
  priority: 'normal' | 'high';
  /** Without it screen readers skip the picture. */
  accessibilityLabel?: string;
  onLoad?(): void;
  onError?(): void;
}

import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface Photo {
  uri: string;
  type: string;
  name: string;
}

export interface CameraHandle {
  /** Undefined when the rider gave up choosing a file (browsers without a camera). */
  takePhoto(): Promise<Photo | undefined>;
}

export interface CameraViewProps {
  ref?: Ref<CameraHandle>;
  style?: StyleProp<ViewStyle>;
  torch?: boolean;
  onCode?: (text: string) => void;
  onReady?: () => void;
}

export interface CameraPermission {
  hasPermission(): Promise<boolean>;
  requestPermission(): Promise<boolean>;
}

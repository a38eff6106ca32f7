import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Rationale } from '../permissions';

export interface Photo {
  uri: string;
  type: string;
  name: string;
}

export interface PhotoOptions {
  /** 0 to 1. */
  quality?: number;
}

export interface CameraHandle {
  /** Takes a photo. Without a camera the rider chooses one; undefined if they choose none. */
  takePhoto(options?: PhotoOptions): Promise<Photo | undefined>;
}

export interface CameraViewProps {
  ref?: Ref<CameraHandle>;
  style?: StyleProp<ViewStyle>;
  torch?: boolean;
  /** Freezes the picture and reads no codes. */
  paused?: boolean;
  /** Called again and again while a QR code is in view. */
  onCode?: (text: string) => void;
  /** Called when `takePhoto` works, either with the camera or by letting the rider choose a photo. */
  onReady?: (hasCamera: boolean) => void;
}

export interface CameraPermission {
  /** Never prompts. */
  hasPermission(): Promise<boolean>;
  /** Prompts if the system still allows it. On Android, after a refusal, the rationale is shown first. */
  requestPermission(rationale?: Rationale): Promise<boolean>;
}

/** Lets the rider choose one of their photos. Undefined if they choose none. */
export type PickPhoto = (options?: PhotoOptions) => Promise<Photo | undefined>;

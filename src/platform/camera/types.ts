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
  /** Undefined when the rider gave up choosing a file (browsers without a camera). */
  takePhoto(options?: PhotoOptions): Promise<Photo | undefined>;
}

export interface CameraViewProps {
  ref?: Ref<CameraHandle>;
  style?: StyleProp<ViewStyle>;
  torch?: boolean;
  /** The picture stands still and no code is read. */
  paused?: boolean;
  /** A QR code is in sight: called again and again until it is gone. Browsers read codes only where they can by themselves. */
  onCode?: (text: string) => void;
  /** The camera runs, or there is none and `takePhoto` lets the rider choose a file. */
  onReady?: () => void;
}

export interface CameraPermission {
  hasPermission(): Promise<boolean>;
  /** Prompts where the system still allows it; on Android after a refusal the rationale comes first. */
  requestPermission(rationale?: Rationale): Promise<boolean>;
}

/** One picture from the rider's own; undefined when the rider chose none. */
export type PickPhoto = () => Promise<Photo | undefined>;

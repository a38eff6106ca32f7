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
  /** For a picture that comes after the chooser was taken for closed. */
  onLate?(photo: Photo): void;
}

export interface CameraHandle {
  /** Without a camera the rider chooses a picture; undefined when they chose none. */
  takePhoto(options?: PhotoOptions): Promise<Photo | undefined>;
}

export interface CameraViewProps {
  ref?: Ref<CameraHandle>;
  style?: StyleProp<ViewStyle>;
  torch?: boolean;
  /** The picture stands still and no code is read. */
  paused?: boolean;
  /** A QR code is in sight: called again and again until it is gone. */
  onCode?: (text: string) => void;
  /** `takePhoto` works: with a camera, or without one by letting the rider choose a picture. */
  onReady?: (hasCamera: boolean) => void;
}

export interface CameraPermission {
  /** Never prompts. */
  hasPermission(): Promise<boolean>;
  /** Prompts where the system still allows it; on Android after a refusal the rationale comes first. */
  requestPermission(rationale?: Rationale): Promise<boolean>;
}

/** One picture from the rider's own; undefined when the rider chose none. */
export type PickPhoto = (options?: PhotoOptions) => Promise<Photo | undefined>;

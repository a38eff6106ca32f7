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
  /** Takes a picture; without a camera the rider chooses one. Undefined when there is none. */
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
  /** `takePhoto` works: it takes a picture, or lets the rider choose one. */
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

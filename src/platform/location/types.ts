import type { Rationale } from '../permissions';

export interface Fix {
  coords: {
    latitude: number;
    longitude: number;
    accuracy?: number | null;
    /** Degrees from north; null or missing while the device can't tell. */
    heading?: number | null;
  };
  timestamp: number;
}

export interface FixOptions {
  enableHighAccuracy: boolean;
  /** Milliseconds after which `getFix` rejects. */
  timeout: number;
  /** Milliseconds. A remembered fix is enough if it is not older than this. */
  maximumAge: number;
}

export interface Location {
  /** Whether the app may ask for the permission at its start. In a browser only the map asks. */
  readonly asksAtStart: boolean;
  /** Never prompts. An approximate position is not enough, because riders have to find the vehicle. */
  hasPermission(): Promise<boolean>;
  /** Prompts if the system still allows it. On Android, after a refusal, the rationale is shown first. */
  requestPermission(rationale?: Rationale): Promise<boolean>;
  getFix(options: FixOptions): Promise<Fix>;
  /** The newest fix, unless it is too old. For requests that can't wait. */
  latest(): Fix | undefined;
  /** Reports position and compass heading, or nothing without permission. Returns the function that stops this. */
  watch(listener: (fix: Fix) => void, options?: { withCompass: boolean }): () => void;
}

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
  /** Milliseconds; the fix fails after them. */
  timeout: number;
  /** Milliseconds; a remembered fix this young will do. */
  maximumAge: number;
}

export interface Location {
  /** Whether the app may ask for the permission at its start. In a browser only the map asks. */
  readonly asksAtStart: boolean;
  /** Never prompts. Android's approximate position doesn't count: vehicles are found by the metre. */
  hasPermission(): Promise<boolean>;
  /** Prompts where the system still allows it; on Android after a refusal the rationale comes first. */
  requestPermission(rationale?: Rationale): Promise<boolean>;
  getFix(options: FixOptions): Promise<Fix>;
  /** The newest fix, unless it is too old. For requests that can't wait. */
  latest(): Fix | undefined;
  /** Reports position and compass heading. Silent without permission. Returns the way to stop. */
  watch(listener: (fix: Fix) => void, options?: { withCompass: boolean }): () => void;
}

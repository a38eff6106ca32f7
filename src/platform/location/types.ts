export interface Fix {
  coords: { latitude: number; longitude: number; accuracy?: number | null; heading?: number | null };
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
  /** Never prompts. */
  hasPermission(): Promise<boolean>;
  /** Prompts where the system still allows it. */
  requestPermission(): Promise<boolean>;
  getFix(options: FixOptions): Promise<Fix>;
  /** Position and compass heading while somebody watches. Returns the way to stop. */
  watch(listener: (fix: Fix) => void): () => void;
}

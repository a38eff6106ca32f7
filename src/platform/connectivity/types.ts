export interface NetInfo {
  /** "none", "wifi", "cellular", "unknown" or another kind that the device names. */
  type: string;
  /** "2g", "3g", "4g" or "unknown". */
  effectiveType: string;
}

export interface Connectivity {
  fetch(): Promise<NetInfo>;
  /** Reports the state at once and after every change. Returns the function that stops this. */
  subscribe(listener: (state: NetInfo) => void): () => void;
}

export interface LayoutDirection {
  isRtl(): boolean;
  /** Holds from the next start on. */
  force(rtl: boolean): Promise<void>;
}

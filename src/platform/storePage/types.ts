/** Where riders rate the app: its own page in the phone's store. */
export interface StorePage {
  /** Undefined where only the App Store's number of the app would find it and nobody knows it. */
  addressOf(appStoreId?: string): string | undefined;
}

/** Where riders rate the app: its own page in the phone's store. */
export interface StorePage {
  /** Undefined on iPhones when the app's number in the App Store is not known. */
  addressOf(appStoreId?: string): string | undefined;
}

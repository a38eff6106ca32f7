/**
 * A key-value store that keeps its entries when the app closes. Values are texts. A failed call says nothing about what
 * is stored, so nothing may be removed or overwritten because of it.
 */
export interface DeviceStorage {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  clear(): Promise<void>;
}

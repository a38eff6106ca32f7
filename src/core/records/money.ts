/** A price as the backend sends it; which amounts it holds differs from place to place. */
export interface PriceRecord {
  gross?: number;
  priceGross?: number;
  grossPrice?: number;
  net?: number;
  priceNet?: number;
  netPrice?: number;
  /** Amounts ready to show, without currency. */
  grossString?: string;
  netString?: string;
}

export type Price = PriceRecord | number;

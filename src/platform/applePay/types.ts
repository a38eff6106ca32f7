/** What the tenant is known by at Apple. */
export interface ApplePayMerchant {
  merchantIdentifier: string;
  supportedNetworks: string[];
  paymentRequestCountryCode: string;
}

export interface ApplePayRequest {
  merchant: ApplePayMerchant;
  label: string;
  currency: string;
  /** 0 only asks for the card. */
  price: number;
}

export interface ApplePay {
  /** False on Android phones. The browser calls itself Android, and plays it all the same. */
  existsHere: boolean;
  canPay(request: ApplePayRequest): Promise<boolean>;
  /**
   * Shows the sheet and ends when it has closed: with the payment data as JSON text, or with nothing
   * when the rider cancelled or it failed. The sheet says "done" before any backend has been asked.
   */
  pay(request: ApplePayRequest): Promise<string | undefined>;
}

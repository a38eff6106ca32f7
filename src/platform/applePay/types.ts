/** The tenant's identity at Apple. */
interface ApplePayMerchant {
  merchantIdentifier: string;
  supportedNetworks: string[];
  paymentRequestCountryCode: string;
}

export interface ApplePayRequest {
  merchant: ApplePayMerchant;
  label: string;
  currency: string;
  /** 0 asks for the card alone. */
  price: number;
}

export interface ApplePay {
  /** False on Android phones. The browser counts as Android, but plays Apple Pay. */
  existsHere: boolean;
  canPay(request: ApplePayRequest): Promise<boolean>;
  /**
   * Shows the sheet and ends when it has closed: with the payment data as JSON text, or with nothing
   * when the rider cancelled or it failed. The sheet says "done" before any backend has been asked.
   */
  pay(request: ApplePayRequest): Promise<string | undefined>;
}

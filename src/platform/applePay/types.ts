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
  /** 0 only asks for a card, without a payment. */
  price: number;
}

export interface ApplePay {
  /** False on Android phones. True in a browser: it counts as Android otherwise, but simulates Apple Pay. */
  existsHere: boolean;
  canPay(request: ApplePayRequest): Promise<boolean>;
  /**
   * Shows the sheet, and resolves when it has closed: with the payment data as JSON text, or with undefined if the
   * rider cancelled or the payment failed. The sheet shows success before the backend has been asked.
   */
  pay(request: ApplePayRequest): Promise<string | undefined>;
}

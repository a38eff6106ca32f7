import type { BALANCE_HISTORY_TYPES } from '../constants';

/** A stored way to pay; the first of a list is the default one. */
export interface PaymentSource {
  id: string;
  /** "PAYPAL"; everything else is a card. */
  type: string;
  brand?: string;
  brandNormalized?: string;
  last4?: string;
  /** 1 to 12. */
  expMonth?: number;
  expYear?: number;
  /** The card holder, or the account text of a PayPal source. */
  owner?: string;
}

/** What a provider's form needs; each provider fills fields of its own. */
export interface PaymentSetup {
  publicKey?: string;
  merchantDisplayName?: string;
  clientSecret?: string;
  url?: string;
  /** Hidden field of a hosted card form. */
  xml?: string;
  redirectUrl?: string;
  redirectToUrl?: string;
  redirectionUrl?: string;
}

export interface Invoice {
  invoiceId: string;
  title: string;
  createdAt: string;
  price?: { grossPrice?: number; netPrice?: number };
  retryable: boolean;
}

export interface BalanceHistoryEntry {
  type: (typeof BALANCE_HISTORY_TYPES)[number];
  /** Above 0 is a credit. */
  value: number;
  createdAt: string;
  rentalId?: number;
  rental?: { driveStartTime?: string; endTime?: string };
  vehicleCategoryId?: number;
}

export interface PushPaymentRequest {
  packageCode: string;
  pushMethod: 'SOFORT' | 'IDEAL' | 'BANCONTACT' | 'APAYA';
  /** The branch is in one of these two fields, depending on the screen. */
  branch?: number;
  branchId?: number;
  /** The bank's issuer code. */
  info?: string;
  timePass?: boolean;
}

/** The card as it is encrypted on the phone. */
export interface AdyenCard {
  holderName: string;
  number: string;
  cvc: string;
  /** Two digits. */
  expiryMonth: string;
  /** Four digits. */
  expiryYear: string;
}

/** The card as the tokenisation service wants it. */
export interface CheckoutCard {
  type: 'card';
  number: string;
  expiry_month: number;
  expiry_year: number;
  cvv: string;
  name: string;
}

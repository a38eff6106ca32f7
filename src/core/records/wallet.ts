/** Something to buy at a branch: credit, or (without a value) a ride pass. */
export interface Package {
  code: string;
  name?: string;
  /** Of credit: benefit lines separated by ";". A ride pass shows it as it is. */
  description?: string;
  invoiceDescription?: string;
  price?: number;
  currency?: string;
  discounted?: boolean;
  discountedPrice?: number;
  /** A fraction. */
  discount?: number;
  /** The credit that it adds. */
  value?: number;
  highlight?: boolean;
  /** Sold as the sign-up fee only. */
  signup?: boolean;
  validityPeriod?: number;
  validityTimeUnit?: string;
  redeemLimitByUser?: number;
  numberOfRentals?: number;
  branchId?: number;
  customProperties?: { bulletPoints?: Record<string, unknown> };
}

/** A ride pass with the state of the rider's own voucher for it. */
export interface RidePass extends Package {
  isActive: boolean;
  validUntil?: string;
  status?: string;
  remainingNumberOfRentals?: number;
}

export interface PackagePurchaseRequest {
  branchId?: number;
  packageCode: string;
  /** True if a ride pass is bought. */
  timePass?: boolean;
  /** Apple Pay's payment data as JSON text. */
  token?: string;
  paymentType?: 'APPLEPAY';
}

/** May send the rider on to the bank. */
export interface PackagePurchaseAnswer {
  redirectUrl?: string;
  redirectToUrl?: string;
  redirectionUrl?: string;
  next_action?: { type?: string; useStripeSdk?: { type?: string; stripe_js?: string } };
}

export interface Voucher {
  name?: string;
  /** Code of the package, ride pass or plan that granted it. */
  voucherableCode: string;
  type?: string;
  voucherable?: { value?: number };
  validFrom: string;
  /** Missing if it never expires. */
  validUntil?: string;
  status: 'ACTIVE' | 'EXPIRED' | 'USED_UP' | 'CANCELED' | 'NOT_REDEEMED' | 'PENDING';
  /** A fraction. */
  discount?: number;
  rentalRebate?: number;
  valueGross?: number;
  remainingValueGross?: number;
  numberOfRentals?: number;
  remainingNumberOfRentals?: number;
  currency?: string;
}

/** A membership plan. */
export interface Subscription {
  code: string;
  description?: string;
  value?: number;
  price?: number;
  currency?: string;
  interval: 'DAILY' | 'WEEKLY' | 'MONTHLY' | 'FIRST_OF_MONTH' | 'YEARLY' | 'FIRST_OF_YEAR';
  rentalRebate?: number;
  /** A fraction. */
  discount?: number;
  numberOfRentals?: number;
  highlight?: boolean;
}

/** The rider's own membership. */
export interface CustomerSubscription {
  subscription: Subscription;
  /** "ACTIVE" while it renews itself. */
  autoRenewal: string;
  validUntil: string;
  remainingValueGross?: number;
  remainingNumberOfRentals?: number;
}

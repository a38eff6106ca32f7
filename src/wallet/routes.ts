/*
 * Maps the route names of the wallet to their screens and header options. Each screen module
 * exports a component together with a function for its options, and the table pairs the two under
 * one name. Navigation calls elsewhere in the wallet, such as those to 'Membership' or
 * 'AllPayments', use these keys, so renaming a key means changing its callers too.
 */
import type { RouteTable } from '@/core/navigation';
import { AllPayment, allPaymentsNavigationOptions } from './screens/AllPayment';
import { Balance, balanceNavigationOptions } from './screens/Balance';
import { BalanceHistory, balanceHistoryNavigationOptions } from './screens/BalanceHistory';
import { Membership, membershipNavigationOptions } from './screens/Membership';
import {
  MembershipPackages,
  membershipPackagesNavigationOptions,
} from './screens/MembershipPackages';
import { Payment, paymentNavigationOptions } from './screens/Payment';
import { Promotions, promotionsNavigationOptions } from './screens/Promotions';
import { Referral, referralNavigationOptions } from './screens/Referral';
import { RentalPriceSlots, rentalPriceSlotsNavigationOptions } from './screens/RentalPriceSlots';
import { RidePasses, ridePassesNavigationOptions } from './screens/RidePasses';
import { RidePassPlan, ridePassPlanNavigationOptions } from './screens/RidePassPlan';
import { RidePassSummary, ridePassSummaryNavigationOptions } from './screens/RidePassSummary';
import { SignUpAllPayment, signUpAllPaymentNavigationOptions } from './screens/SignUpAllPayment';
import { SignUpFee, signUpFeeNavigationOptions } from './screens/SignUpFee';
import { SignUpProcessed, signUpProcessedNavigationOptions } from './screens/SignUpProcessed';
import { SignUpPromotion, signUpPromotionNavigationOptions } from './screens/SignUpPromotion';
import { Vouchers, vouchersNavigationOptions } from './screens/Vouchers';

/**
 * Each entry is a function, so a screen and its options are looked up when the entry is called and
 * not while the table is being built. The satisfies clause checks the table against RouteTable but
 * keeps the exact keys in its type, which an annotation could widen.
 */
export const walletRoutes = {
  Payment: () => ({ component: Payment, options: paymentNavigationOptions }),
  // The route name is plural and the component's is not. Callers and the RouteParams declaration
  // go by the route name.
  AllPayments: () => ({ component: AllPayment, options: allPaymentsNavigationOptions }),
  SignUpAllPayment: () => ({
    component: SignUpAllPayment,
    options: signUpAllPaymentNavigationOptions,
  }),
  SignUpFee: () => ({ component: SignUpFee, options: signUpFeeNavigationOptions }),
  SignUpProcessed: () => ({
    component: SignUpProcessed,
    options: signUpProcessedNavigationOptions,
  }),
  SignUpPromotion: () => ({
    component: SignUpPromotion,
    options: signUpPromotionNavigationOptions,
  }),
  Balance: () => ({ component: Balance, options: balanceNavigationOptions }),
  BalanceHistory: () => ({ component: BalanceHistory, options: balanceHistoryNavigationOptions }),
  Vouchers: () => ({ component: Vouchers, options: vouchersNavigationOptions }),
  Promotions: () => ({ component: Promotions, options: promotionsNavigationOptions }),
  Referral: () => ({ component: Referral, options: referralNavigationOptions }),
  Membership: () => ({ component: Membership, options: membershipNavigationOptions }),
  MembershipPackages: () => ({
    component: MembershipPackages,
    options: membershipPackagesNavigationOptions,
  }),
  // RidePasses, RidePassPlan and RidePassSummary are separate routes, so each has its own header
  // options.
  RidePasses: () => ({ component: RidePasses, options: ridePassesNavigationOptions }),
  RidePassPlan: () => ({ component: RidePassPlan, options: ridePassPlanNavigationOptions }),
  RidePassSummary: () => ({
    component: RidePassSummary,
    options: ridePassSummaryNavigationOptions,
  }),
  RentalPriceSlots: () => ({
    component: RentalPriceSlots,
    options: rentalPriceSlotsNavigationOptions,
  }),
} satisfies RouteTable;

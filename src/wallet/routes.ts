import type { RouteTable } from '@/core/navigation';
import { Balance, balanceNavigationOptions } from './screens/Balance';
import { BalanceHistory, balanceHistoryNavigationOptions } from './screens/BalanceHistory';
import { Membership, membershipNavigationOptions } from './screens/Membership';
import {
  MembershipPackages,
  membershipPackagesNavigationOptions,
} from './screens/MembershipPackages';
import { Promotions, promotionsNavigationOptions } from './screens/Promotions';
import { Referral, referralNavigationOptions } from './screens/Referral';
import { RentalPriceSlots, rentalPriceSlotsNavigationOptions } from './screens/RentalPriceSlots';
import { RidePasses, ridePassesNavigationOptions } from './screens/RidePasses';
import { RidePassPlan, ridePassPlanNavigationOptions } from './screens/RidePassPlan';
import { RidePassSummary, ridePassSummaryNavigationOptions } from './screens/RidePassSummary';
import { Vouchers, vouchersNavigationOptions } from './screens/Vouchers';

export const walletRoutes = {
  Balance: { component: Balance, options: balanceNavigationOptions },
  BalanceHistory: { component: BalanceHistory, options: balanceHistoryNavigationOptions },
  Vouchers: { component: Vouchers, options: vouchersNavigationOptions },
  Promotions: { component: Promotions, options: promotionsNavigationOptions },
  Referral: { component: Referral, options: referralNavigationOptions },
  Membership: { component: Membership, options: membershipNavigationOptions },
  MembershipPackages: {
    component: MembershipPackages,
    options: membershipPackagesNavigationOptions,
  },
  RidePasses: { component: RidePasses, options: ridePassesNavigationOptions },
  RidePassPlan: { component: RidePassPlan, options: ridePassPlanNavigationOptions },
  RidePassSummary: { component: RidePassSummary, options: ridePassSummaryNavigationOptions },
  RentalPriceSlots: { component: RentalPriceSlots, options: rentalPriceSlotsNavigationOptions },
} satisfies RouteTable;

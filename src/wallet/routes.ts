import type { RouteTable } from '@/core/navigation';
import { RentalPriceSlots, rentalPriceSlotsNavigationOptions } from './screens/RentalPriceSlots';

export const walletRoutes: RouteTable = {
  RentalPriceSlots: { component: RentalPriceSlots, options: rentalPriceSlotsNavigationOptions },
};

declare module '@/core/navigation/params' {
  interface RouteParams {
    RidePassPlan: { ridePass: { code: string }; ridePassPurchaseSuccess?: boolean };
  }
}

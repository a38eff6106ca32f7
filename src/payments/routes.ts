import type { RouteName, RouteTable } from '@/core/navigation';
import type { Package } from '@/core/records/wallet';

export const paymentsRoutes: RouteTable = {};

// Others lead to these already. Each entry moves beside its screen when that is built.
declare module '@/core/navigation/params' {
  interface RouteParams {
    AddCreditCard: { routeName?: RouteName } | undefined;
    AllPayments: { selectedPackage: Package & { timePass?: boolean } };
    SignUpFee: { payment?: string } | undefined;
    Insurance: { isOpen?: boolean; map?: boolean } | undefined;
  }
}

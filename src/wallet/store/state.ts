import type {
  CustomerSubscription,
  Package,
  PackagePurchaseAnswer,
  RidePass,
  Subscription,
  Voucher,
} from '@/core/records/wallet';
import { idle, type Operation } from '@/core/store/operation';

interface PackagesState {
  getPackages: Operation & {
    packages: Package[];
    /** The branch of this list, and of the passes and plans. */
    branchId?: number;
    /** A load has ended, even if it has failed. */
    packagesFetched: boolean;
  };
  buyPackage: Operation & { package: PackagePurchaseAnswer };
  setCode: { code: string };
  getRidePasses: Operation & { ridePasses: RidePass[] };
}

interface VoucherState {
  /** Vouchers of promotion codes. */
  getVoucher: Operation & { voucher?: Voucher[] };
  redeemVoucher: { inProgressRedeem: boolean };
  /** Vouchers of purchases; undefined while they load. */
  getConstraintVouchers: Operation & { vouchers?: Voucher[] };
}

interface MembershipState {
  getMembership: Operation & { membership: CustomerSubscription | null };
  createMembership: Operation & { membership: Partial<CustomerSubscription> };
  /** The closest branch's plans; undefined until they are loaded. */
  getSubscriptions: Operation & { subscriptions?: Subscription[] };
}

export const initialPackagesState = (): PackagesState => ({
  getPackages: { ...idle(), packages: [], packagesFetched: false },
  buyPackage: { ...idle(), package: {} },
  setCode: { code: '' },
  getRidePasses: { ...idle(), ridePasses: [] },
});

export const initialVoucherState = (): VoucherState => ({
  getVoucher: idle(),
  redeemVoucher: { inProgressRedeem: false },
  getConstraintVouchers: idle(),
});

export const initialMembershipState = (): MembershipState => ({
  getMembership: { ...idle(), membership: null },
  createMembership: { ...idle(), membership: {} },
  getSubscriptions: idle(),
});

declare module '@/core/store/state' {
  interface RootState {
    packages: PackagesState;
    voucher: VoucherState;
    membership: MembershipState;
  }
}

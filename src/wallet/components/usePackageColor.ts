import { useWalletColor } from '@/payments/components/useWalletColor';

/** Package and membership screens have their own group of colours. */
export const usePackageColor = () => useWalletColor('packages.memberships');

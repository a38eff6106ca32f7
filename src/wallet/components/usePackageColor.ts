import { useWalletColor } from '@/payments/components/useWalletColor';

/** The package and membership screens have a group of colours of their own. */
export const usePackageColor = () => useWalletColor('packages.memberships');

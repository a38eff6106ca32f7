import type { Package } from '@/core/records/wallet';
import { createRemoteActions } from '@/core/store/actions';

export const [getPackages, getPackagesSuccess, getPackagesFail] = createRemoteActions<
  { forceReload: boolean } | undefined,
  Package[]
>('[PACKAGES] get all packages');

import { useState } from 'react';
import { useSelector } from '@/core/store/hooks';
import { type Priced, priceTextOf } from '@/payments/sources';
import { selectPackagesBranchId } from './store/selectors';

/**
 * For a sheet that sells: it is open for one offer. `close` is called while drawing as soon as that is gone, costs
 * something else or is another branch's.
 */
export function useOfferChange(offer: (Priced & { code: string }) | undefined, close: () => void) {
  const branchId = useSelector(selectPackagesBranchId);
  const now = JSON.stringify([branchId, offer?.code, priceTextOf(offer)]);
  const [shown, setShown] = useState(now);
  if (now === shown) return;
  setShown(now);
  close();
}

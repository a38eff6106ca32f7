import { useLayoutEffect } from 'react';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { selectClosestBranchId } from '@/signin/store/selectors';

/**
 * Asks for the closest branch's offers when the screen opens, and again when that branch becomes
 * known or changes: a link can open the screen before the app knows where it is. It asks before
 * the first frame, which would say that there are none.
 */
export function useBranchLoad(load: () => { type: string }) {
  const dispatch = useDispatch();
  const branchId = useSelector(selectClosestBranchId);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the workflow reads the branch itself
  useLayoutEffect(() => {
    dispatch(load());
  }, [dispatch, load, branchId]);
}

import { useLayoutEffect } from 'react';
import { useDispatch } from '@/core/store/hooks';

/** Asks before the first frame, which would say that there are none. */
export function useFirstLoad(load: () => { type: string }) {
  const dispatch = useDispatch();
  useLayoutEffect(() => {
    dispatch(load());
  }, [dispatch, load]);
}

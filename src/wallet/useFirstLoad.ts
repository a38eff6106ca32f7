import { useLayoutEffect } from 'react';
import { useReload } from '@/core/navigation';
import { useDispatch } from '@/core/store/hooks';

/** Like `useLoad`, but starts before the first frame, which would show an empty list. */
export function useFirstLoad(load: () => { type: string }) {
  const dispatch = useDispatch();
  useLayoutEffect(() => {
    dispatch(load());
  }, [dispatch, load]);
  useReload(() => void dispatch(load()));
}

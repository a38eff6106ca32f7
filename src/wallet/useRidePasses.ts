/*
 * Loads the ride passes before the first frame and hands back the list, the whole load state and a
 * way to load again.
 */
import { useDispatch, useSelector } from '@/core/store/hooks';
import { getRidePasses } from './store/actions';
import { selectRidePassesLoad } from './store/selectors';
import { useFirstLoad } from './useFirstLoad';

export function useRidePasses() {
  const dispatch = useDispatch();
  useFirstLoad(getRidePasses);
  const load = useSelector(selectRidePassesLoad);
  return {
    ridePasses: load.ridePasses,
    load,
    getRidePasses: () => dispatch(getRidePasses()),
  };
}

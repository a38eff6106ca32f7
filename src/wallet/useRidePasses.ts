import { useDispatch, useSelector } from '@/core/store/hooks';
import { getRidePasses } from './store/actions';
import { selectRidePasses, selectRidePassesInProgress } from './store/selectors';
import { useBranchLoad } from './useBranchLoad';

export function useRidePasses() {
  const dispatch = useDispatch();
  useBranchLoad(getRidePasses);
  return {
    ridePasses: useSelector(selectRidePasses),
    fetchingRidePasses: useSelector(selectRidePassesInProgress),
    getRidePasses: () => dispatch(getRidePasses()),
  };
}

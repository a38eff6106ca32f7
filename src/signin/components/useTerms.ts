import { useDispatch, useSelector } from '@/core/store/hooks';
import { SECOND } from '@/core/utils/time';
import { usePoll } from '@/core/utils/usePoll';
import { getTermsAndConditions } from '../store/actions';
import { selectClosestBranchId, selectTerms } from '../store/selectors';

const PAUSE = 10 * SECOND;

/** The texts and addresses of what the rider agrees to, asked for until they have come. */
export function useTerms() {
  const dispatch = useDispatch();
  const branchId = useSelector(selectClosestBranchId);
  const terms = useSelector(selectTerms).termsAndConditions;
  usePoll(() => dispatch(getTermsAndConditions({ branchId })), { pause: PAUSE, isOn: !terms });
  return terms;
}

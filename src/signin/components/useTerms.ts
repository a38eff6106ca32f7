import { useLoad } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { getTermsAndConditions } from '../store/actions';
import { selectClosestBranchId, selectTerms } from '../store/selectors';

/** The texts and addresses of what the rider agrees to. Where they have not come, the next form asks again. */
export function useTerms() {
  const dispatch = useDispatch();
  const branchId = useSelector(selectClosestBranchId);
  const terms = useSelector(selectTerms).termsAndConditions;
  useLoad(() => void (terms || dispatch(getTermsAndConditions({ branchId }))));
  return terms;
}

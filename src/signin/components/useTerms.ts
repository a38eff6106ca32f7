import { useLoad } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { getTermsAndConditions } from '../store/actions';
import { selectClosestBranchId, selectTerms } from '../store/selectors';

/** The terms that the rider agrees to. If they are missing, the next form loads them again. */
export function useTerms() {
  const dispatch = useDispatch();
  const branchId = useSelector(selectClosestBranchId);
  const terms = useSelector(selectTerms).termsAndConditions;
  useLoad(() => void (terms || dispatch(getTermsAndConditions({ branchId }))));
  return terms;
}

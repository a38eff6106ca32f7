import { useDispatch, useSelector } from '@/core/store/hooks';
import { hasFailed } from '@/core/store/operation';
import { LoadFailed, Waiting } from '@/ui/components/LoadStates';
import { leadToPayer } from '../leadToPayer';
import { getCreditCards } from '../store/actions';
import { AddSourceButton } from './AddSourceButton';

/** In a sheet that charges, where the payer would stand: nobody says yes to one that they have not seen. */
export function NoPayer({ onAdd = leadToPayer }: { onAdd?: () => void }) {
  const dispatch = useDispatch();
  const { inProgress, errors } = useSelector(({ payment }) => payment.creditCards);
  if (inProgress) return <Waiting />;
  if (hasFailed(errors)) return <LoadFailed onRetry={() => dispatch(getCreditCards())} />;
  return <AddSourceButton text="Balance.addPaymentMethod" onPress={onAdd} />;
}

import { KILOMETERS_UNIT } from '@/core/constants';
import type { Rental } from '@/core/records/rental';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useStore } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { distance } from '@/core/utils/geometry';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { cancelReservation } from '@/map/store/actions';
import { selectRiderPlace } from './riderPosition';

/** Whether the rider is too far from the vehicle to be asked why they cancel. An unknown place counts as too far. */
function isTooFar(state: RootState, { vehicle }: Rental, metres: number): boolean {
  const rider = selectRiderPlace(state);
  const place = vehicle?.position?.coordinates;
  if (!rider || !place) return true;
  return distance(rider[1], rider[0], place[1], place[0], KILOMETERS_UNIT) * 1000 > metres;
}

/** Cancels a reservation, at once or after the tenant's questions. */
export function useReservationCancel() {
  const store = useStore();
  const { setFlag } = useMapScreen();
  return (reservation: Rental) => {
    const rentalId = reservation.id;
    const {
      cancelReservationConfirmation: asksFirst,
      cancelReservationFeedback: asksWhy,
      cancelReservationFeedbackMaxDistance: metres,
    } = selectRentalSettings(store.getState());
    const skipsReasons = !asksWhy || isTooFar(store.getState(), reservation, metres);
    if (asksFirst || !skipsReasons) setFlag('cancelling', { rentalId, skipsReasons });
    else store.dispatch(cancelReservation({ rentalId }));
    setFlag('isRewardDialogOpen', false);
  };
}

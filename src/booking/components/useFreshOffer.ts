import { useReload } from '@/core/navigation';
import { useStore } from '@/core/store/hooks';
import { selectBookingData } from '@/map/store/selectors';
import { getAvailableCategories } from '../store/actions';
import { selectOffersQuery } from '../store/request';
import { selectBookingStation, selectOwnPin } from '../store/selectors';
import { useAdditions } from './useAdditions';

/** Asks what the draft's vehicle and its extras cost today. An extension keeps its vehicle: its summary estimates it. */
export function useOffer() {
  const store = useStore();
  const { ask: askForAdditions } = useAdditions();
  return () => {
    const state = store.getState();
    const place = { station: selectBookingStation(state), pin: selectOwnPin(state) };
    const query = selectOffersQuery(state, place);
    if (!query || selectBookingData(state).editedBooking?.prolong) return;
    store.dispatch(getAvailableCategories(query));
    askForAdditions();
  };
}

/**
 * Whoever comes back to the app on a step after the choice of the vehicle finds today's prices, or,
 * when the vehicle has gone, the others.
 */
export function useFreshOffer(isVehicleChosen: boolean) {
  const ask = useOffer();
  useReload(() => {
    if (isVehicleChosen) ask();
  });
}

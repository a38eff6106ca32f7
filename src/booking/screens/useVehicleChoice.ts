/*
 * Supplies the vehicle step of a booking: one hook loads the offers for a place, the other puts
 * the rider's choice into the draft and moves on. Both work on the shared booking draft in the
 * store. An offer goes from the query to the store, then back as a list, and the one pressed is
 * written to the draft together with its station. The place that was searched is remembered apart
 * from the draft, because an alternative vehicle moves the draft to another station.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { NavigationService, useNavigation } from '@/core/navigation';
import type { AvailableCategory } from '@/core/records/booking';
import { useSelector, useStore } from '@/core/store/hooks';
import { getDirectionAndDistance } from '@/core/utils/position';
import { deepEqual } from '@/core/utils/values';
import * as map from '@/map/store/actions';
import { selectBookingData, selectBranches } from '@/map/store/selectors';
import { BookingAnalyticsEvents, sendBookingAnalytics } from '../analytics';
import { useAdditions } from '../components/useAdditions';
import { getAvailableCategories, setDisabledNextButton } from '../store/actions';
import { inUtc, type Place, selectDraftPayer, selectOffersQuery } from '../store/request';
import { selectBookingStation, selectOwnPin } from '../store/selectors';
import { listOffers, selectDraftCategory, selectStepAfterVehicle } from '../store/steps';

/** Loads the offers for the draft's time. Undefined after a failure. */
export function useOffers(place: Place) {
  const store = useStore();
  const { vehicleCategoryId } = useSelector(selectBookingData);
  // `deepEqual` keeps the former query object while its contents are the same. Without it, a
  // selector that builds a new object would change `ask` and load the offers again after unrelated
  // store updates.
  const query = useSelector((state) => selectOffersQuery(state, place), deepEqual);
  const { categories, inProgress, isCurrent } = useSelector(
    (state) => state.bookings.availableCategories,
  );
  // Until this screen has asked, the store may hold another screen's list.
  const [hasAsked, setHasAsked] = useState(false);

  // Without a query nothing is sent and `hasAsked` stays false, so the hook goes on reporting that
  // it is loading and gives no offers.
  const ask = useCallback(() => {
    if (!query) return;
    store.dispatch(getAvailableCategories(query));
    setHasAsked(true);
  }, [store, query]);
  useEffect(ask, [ask]);

  const answer = hasAsked && isCurrent ? categories : undefined;
  // Runs before the cards are painted, so that none shows "Select" to a rider who lacks a requirement.
  useLayoutEffect(() => {
    // The draft is read from the store and not subscribed to, so the requirements are asked for
    // once per answer and not again whenever another draft field changes.
    const draft = selectBookingData(store.getState());
    if (!answer || !draft.startTime) return;
    const [start, end] = [inUtc(draft.startTime), inUtc(draft.endTime)];
    const group = selectDraftPayer(store.getState()).userGroupCode ?? undefined;
    for (const { branchId, categoryId } of answer) {
      if (!branchId || !categoryId) continue;
      store.dispatch(map.getRentalRequirements(branchId, categoryId, start, end, group));
    }
  }, [store, answer]);

  return {
    offers: answer && listOffers(answer, vehicleCategoryId),
    isLoading: !hasAsked || inProgress,
    ask,
  };
}

/** Stores the chosen offer in the draft, and opens the tenant's next step. */
export function useVehicleChoice() {
  const store = useStore();
  const navigation = useNavigation();
  // The initializer runs on the first render alone, so this stays the searched place even after
  // `bookAt` has moved the draft elsewhere.
  const [searched] = useState<Place>(() => ({
    station: selectBookingStation(store.getState()),
    pin: selectOwnPin(store.getState()),
  }));
  const [waitingFor, setWaitingFor] = useState<AvailableCategory>();
  const { ask: askForAdditions } = useAdditions();

  const bookAt = useCallback(
    ({ station, pin }: Place) => {
      const state = store.getState();
      // Stations are compared by identity. A closed dialog stays closed, and a station that is
      // selected already is not opened again.
      if (!state.map.openBookingDialog || selectBookingStation(state) === station) return;
      store.dispatch(map.openBookingDialog(station));
      // A place without a pin writes a pair of nulls, which keeps the pin of the place before from
      // staying in the draft.
      store.dispatch(map.setCustomLocationCoords(pin ?? [null, null]));
    },
    [store],
  );
  // After an alternative, the rider chooses again at the station that they searched.
  useFocusEffect(useCallback(() => bookAt(searched), [bookAt, searched]));

  // The next button is off until `take` turns it on. The cleanup turns it on again on leaving,
  // since the flag is shared through the store.
  useEffect(() => {
    store.dispatch(setDisabledNextButton(true));
    return () => {
      store.dispatch(setDisabledNextButton(false));
    };
  }, [store]);

  // The order matters: the place is set first, then the vehicle with its extras emptied, and the
  // extras are asked for once the draft names the vehicle. The state is read after these
  // dispatches, so the next step is worked out from the new choice.
  function take(vehicle: AvailableCategory, place: Place) {
    bookAt(place);
    store.dispatch(map.setBookingData({ vehicle, additions: undefined }));
    askForAdditions();
    store.dispatch(setDisabledNextButton(false));
    const state = store.getState();
    NavigationService.navigate(selectStepAfterVehicle(state));
    const vehicleName = selectDraftCategory(state)?.name;
    sendBookingAnalytics(BookingAnalyticsEvents.VehicleSelected, { vehicleName });
  }

  // With a pin, the choice waits for the position lookup. `waitingFor` ignores further presses
  // meanwhile, and a rider who has left the screen by then is not pulled onward.
  async function selectVehicle(offer: AvailableCategory) {
    if (waitingFor) return;
    if (searched.pin) {
      setWaitingFor(offer);
      await getDirectionAndDistance({ position: { type: 'Point', coordinates: searched.pin } });
      setWaitingFor(undefined);
      if (!navigation.isFocused()) return;
    }
    take(offer, searched);
  }

  // If the list of branches lacks the station, a bare object with its id stands in. No pin is
  // passed, so `bookAt` clears the searched one.
  function selectAlternativeVehicle(offer: AvailableCategory) {
    const station = selectBranches(store.getState()).find(({ id }) => id === offer.branchId);
    take(offer, { station: station ?? { id: offer.branchId } });
  }

  return { searched, waitingFor, selectVehicle, selectAlternativeVehicle };
}

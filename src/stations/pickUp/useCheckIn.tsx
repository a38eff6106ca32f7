import { useEffect, useEffectEvent, useState } from 'react';
import { TUTORIAL_TYPES } from '@/core/constants';
import type { Booking } from '@/core/records/booking';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector, useStore } from '@/core/store/hooks';
import { hasFailed } from '@/core/store/operation';
import { clearPickupErrors, getPickUpVehicle, pickUpVehicle } from '@/map/store/actions';
import { selectTutorialsList } from '@/signin/store/selectors';
import {
  findRentalTutorial,
  navigateToCustomTutorial,
  type RentalTutorialData,
} from '@/tutorials/selection';
import { RentalTutorialModal } from '@/tutorials/sheets/RentalTutorialModal';
import { useOnce } from '@/ui/components/useOnce';
import { selectIsPickingUp } from '../store/selectors';
import { demandsLocation } from './gate';

/** Milliseconds for which the button stays busy after a failure, until the alert about it is open. */
const AFTER_FAILURE = 2000;

/** True during a failure and for a moment after it. `forget` is called at once, to clear the failure. */
export function useAfterFailure(isFailed: boolean, forget: () => void): boolean {
  const [isAfter, setIsAfter] = useState(false);
  const onFailure = useEffectEvent(forget);
  useEffect(() => {
    if (!isFailed) return;
    onFailure();
    setIsAfter(true);
  }, [isFailed]);
  useEffect(() => {
    if (!isAfter) return;
    const timer = setTimeout(() => setIsAfter(false), AFTER_FAILURE);
    return () => clearTimeout(timer);
  }, [isAfter]);
  return isFailed || isAfter;
}

/** Opens the tutorials that are due, then checks in; without return stations it picks up at once. */
export function useCheckIn({ id: bookingId, vehicleCategoryId }: Booking) {
  const store = useStore();
  const [data, setData] = useState<RentalTutorialData>();
  const isOnItsWay = useSelector(selectIsPickingUp);
  const isFailed = useSelector(({ map }) => hasFailed(map.pickUp.errors));
  const isAfterFailure = useAfterFailure(isFailed, () => store.dispatch(clearPickupErrors()));

  function pickVehicleUp() {
    const state = store.getState();
    if (demandsLocation(state)) return;
    const { endDestinationEnabled } = selectBooking(state).properties;
    store.dispatch((endDestinationEnabled ? getPickUpVehicle : pickUpVehicle)({ bookingId }));
  }

  const [checkIn] = useOnce(async () => {
    const state = store.getState();
    const tutorials = selectTutorialsList(state);
    const { mandatory } = state.auth.settings.tutorial;
    const { FIRST_RENTAL, START_RENTAL } = TUTORIAL_TYPES;
    if (await navigateToCustomTutorial(tutorials, FIRST_RENTAL, mandatory, pickVehicleUp)) return;
    const tutorial = await findRentalTutorial(tutorials, START_RENTAL, vehicleCategoryId);
    if (tutorial) setData({ tutorial, callbackFunction: pickVehicleUp });
    else pickVehicleUp();
  });
  return {
    checkIn,
    isBusy: isOnItsWay || isAfterFailure,
    /** To be rendered by the component that has the button. */
    tutorial: data && (
      <RentalTutorialModal
        rentalTutorialData={data}
        onClose={() => setData(undefined)}
        displayPreRentalTutorial
      />
    ),
  };
}

/*
 * Takes a press on "Stop Rental" through its stages: the cable pages, the tenant's question, the
 * tutorial and then the request whether the ride may end. Each stage either passes control on
 * through a callback or stops there, so a rider who answers "No" sends nothing. Settings and
 * rentals are read from the store at the press, not at render, and the hooks therefore cause no
 * renders when these change.
 */
import { TUTORIAL_TYPES } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import type { Rental } from '@/core/records/rental';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { getEndRentalRequirements, rentalOperation } from '@/map/store/actions';
import { isDriving } from '@/map/store/rentals/heldRental';
import { selectCategory, selectRentalById } from '@/map/store/selectors';
import { showAlert } from '@/platform/alert';
import { selectTutorialsList } from '@/signin/store/selectors';
import { setSelectedDockingStation } from '@/stations/store/actions';
import { findRentalTutorial } from '@/tutorials/selection';

/** Runs `end` at once, or after a question if the tenant wants one. */
export function useEndQuestion(rentalId: number) {
  const store = useStore();
  return (end: () => void) => {
    if (!selectRentalSettings(store.getState()).endRentalConfirmation) {
      end();
      return;
    }
    // Read once, before the alert opens, so that the label and the action of the third button
    // agree even if the phase changes meanwhile. A driving ride gets "Just park" and sends PARK;
    // otherwise the button sends DRIVE.
    const driving = isDriving(selectRentalById(store.getState(), rentalId));
    const turn = () =>
      store.dispatch(rentalOperation({ rentalId, state: driving ? 'PARK' : 'DRIVE' }));
    showAlert(strings('Map.endRentalTitle'), '', [
      { text: strings('Map.endRentalYes'), onPress: end },
      { text: strings('Map.endRentalNo') },
      { text: strings(driving ? 'Map.justPark' : 'Map.drive'), onPress: turn },
    ]);
  };
}

/** What "Stop Rental" does, up to the check whether the ride may end here. */
export function useRideEnd({ id: rentalId, vehicle }: Rental) {
  const store = useStore();
  const { setFlag } = useMapScreen();
  const afterQuestion = useEndQuestion(rentalId);

  return async () => {
    const state = store.getState();
    // Leaves before the question, the tutorial and the check. An unknown category counts as one
    // without a cable.
    if (selectCategory(state, vehicle?.categoryId)?.appProperties?.charging) {
      NavigationService.navigate('BookingChargingProcess', { state: 'start', rentalId });
      return;
    }
    const { takePhotoAfterRental } = selectRentalSettings(state);
    const tutorials = selectTutorialsList(state);
    // Looked up before the question, so the question waits for this result. A rental without a
    // vehicle has no tutorial.
    const tutorial =
      vehicle &&
      (await findRentalTutorial(tutorials, TUTORIAL_TYPES.END_RENTAL, vehicle.categoryId));
    // A docking station chosen earlier is dropped first, so that it is not still selected when the
    // check of this end begins.
    const check = () => {
      store.dispatch(setSelectedDockingStation(null));
      store.dispatch(getEndRentalRequirements({ rentalId, takePhotoAfterRental }));
    };
    afterQuestion(() => {
      // With a tutorial, the check is handed over with the flag and runs when `callbackFunction`
      // is called, not here.
      if (tutorial) setFlag('rentalTutorial', { tutorial, callbackFunction: check });
      else check();
    });
  };
}

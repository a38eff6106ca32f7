import { CAMERA_ROUTE, RESERVATION, TUTORIAL_TYPES } from '@/core/constants';
import { isOn, NavigationService } from '@/core/navigation';
import type { Rental, RentalRequest } from '@/core/records/rental';
import { useDispatch, useStore } from '@/core/store/hooks';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import {
  createReservation,
  rentalOperation,
  selectSharingVehicle,
  setModalTermsAndCond,
} from '@/map/store/actions';
import {
  needsTerms,
  selectRequirementsOf,
  selectReservationOf,
  selectSelectedVehicle,
} from '@/map/store/selectors';
import { getTermsAndConditionsByVehicle } from '@/signin/store/actions';
import { isAuthorized, selectTutorialsList } from '@/signin/store/selectors';
import { setSelectedDockingStation } from '@/stations/store/actions';
import { findRentalTutorial, navigateToCustomTutorial } from '@/tutorials/selection';
import { selectPayer } from '../payer';
import { findRider } from './riderPosition';

/** What the main button of a vehicle's sheet or a reservation's card does. */
export function useRideStart() {
  const dispatch = useDispatch();
  const store = useStore();
  const { checkForLocationPermission, getDeepLinkRef, setFlag } = useMapScreen();

  /** Whether the rider may go on. If not, the screen opens where they can change that. */
  async function mayBegin(): Promise<boolean> {
    const state = store.getState();
    if (!isAuthorized(state)) {
      NavigationService.navigate('LoginOptions');
      return false;
    }
    if (!state.auth.settings.rental.forceGPS || state.map.isEnabledLocation) return true;
    await checkForLocationPermission(true);
    return store.getState().map.isEnabledLocation && isOn('Map');
  }

  /** The same for a ride, which some tenants let begin only by the vehicle's code. */
  async function mayRide(): Promise<boolean> {
    if (!(await mayBegin())) return false;
    const { qrUnlock } = store.getState().auth.settings.rental;
    if (qrUnlock) NavigationService.navigate(CAMERA_ROUTE);
    return !qrUnlock;
  }

  async function requestFor(
    startRentalState: RentalRequest['startRentalState'],
  ): Promise<RentalRequest | undefined> {
    const vehicle = selectSelectedVehicle(store.getState());
    // "Back" may have closed the sheet.
    if (!vehicle.id) return undefined;
    const ref = getDeepLinkRef(vehicle);
    const state = store.getState();
    const payer = selectPayer(state);
    const coordinates = await findRider(state);
    // The rider may have closed the sheet meanwhile, or opened another vehicle's.
    if (selectSelectedVehicle(store.getState()).id !== vehicle.id) return undefined;
    return {
      ...(coordinates && { positionOfUser: { type: 'Point', coordinates } }),
      startRentalState,
      vehicleId: vehicle.id,
      ...payer,
      ...(ref && { ref }),
    };
  }

  /** Runs the step at once, or after the tutorial that is due. */
  async function afterTutorial(
    trigger: 'START_RENTAL' | 'START_RESERVATION',
    step: () => void,
    categoryId = selectSelectedVehicle(store.getState()).categoryId,
  ): Promise<void> {
    const state = store.getState();
    const tutorials = selectTutorialsList(state);
    const { mandatory } = state.auth.settings.tutorial;
    if (await navigateToCustomTutorial(tutorials, TUTORIAL_TYPES.FIRST_RENTAL, mandatory, step))
      return;
    const tutorial = categoryId && (await findRentalTutorial(tutorials, trigger, categoryId));
    if (tutorial) setFlag('rentalTutorial', { tutorial, callbackFunction: step });
    else step();
  }

  return {
    async reserve() {
      if (!(await mayBegin())) return;
      const request = await requestFor(RESERVATION);
      if (!request) return;
      await afterTutorial(TUTORIAL_TYPES.START_RESERVATION, () =>
        dispatch(createReservation(request)),
      );
    },

    async rent() {
      if (!(await mayRide())) return;
      const request = await requestFor('ACTIVE');
      if (!request) return;
      await afterTutorial(TUTORIAL_TYPES.START_RENTAL, () => {
        const reservation = selectReservationOf(store.getState(), request.vehicleId);
        dispatch(setSelectedDockingStation(null));
        dispatch(
          reservation
            ? rentalOperation({ rentalId: reservation.id, state: 'START' })
            : createReservation(request),
        );
      });
    },

    /** For a reservation beside a ride, which has no sheet. */
    async startReserved({ id: rentalId, vehicle }: Rental) {
      if (!(await mayRide())) return;
      const start = () => dispatch(rentalOperation({ rentalId, state: 'START' }));
      await afterTutorial(TUTORIAL_TYPES.START_RENTAL, start, vehicle?.categoryId);
    },

    seeRequirements() {
      const state = store.getState();
      const vehicle = selectSelectedVehicle(state);
      const requirements = selectRequirementsOf(state, vehicle);
      dispatch(selectSharingVehicle({}));
      NavigationService.navigate('Status', { requirements });
      if (!vehicle.id || !needsTerms(requirements)) return;
      dispatch(getTermsAndConditionsByVehicle({ vehicleId: vehicle.id }));
      dispatch(setModalTermsAndCond(true));
    },
  };
}

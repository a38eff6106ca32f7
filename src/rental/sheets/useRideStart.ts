/*
 * Supplies the handlers behind the main button of a vehicle's sheet and of a reservation's card.
 * Reserving and riding share one path: first the checks that may send the rider elsewhere, then
 * the request, then a tutorial if one is due, and last the dispatch. A failed check ends the
 * press; it is not resumed afterwards. State is read from the store when a handler runs, so the
 * order of reads and waits decides which moment a value belongs to.
 */
import { CAMERA_ROUTE, RESERVATION, TUTORIAL_TYPES } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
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
import { selectRiderPlace } from './riderPosition';

/** What the main button of a vehicle's sheet or a reservation's card does. */
export function useRideStart() {
  const dispatch = useDispatch();
  const store = useStore();
  const { checkForLocationPermission, getDeepLinkRef, setFlag } = useMapScreen();

  /** Whether the rider may go on. If not, the screen opens where they can change that. */
  function mayBegin(): boolean {
    // The login comes before the location, so a signed-out rider is not asked for a permission
    // first.
    const state = store.getState();
    if (!isAuthorized(state)) {
      NavigationService.navigate('LoginOptions');
      return false;
    }
    // Location matters only to tenants with `forceGPS`. For them a missing location asks for the
    // permission and still refuses this press.
    if (!state.auth.settings.rental.forceGPS || state.map.isEnabledLocation) return true;
    checkForLocationPermission(true);
    return false;
  }

  /** The same for a ride. For some tenants it can begin only with the vehicle's code, so the scanner opens. */
  function mayRide(): boolean {
    if (!mayBegin()) return false;
    const { qrUnlock } = store.getState().auth.settings.rental;
    // The scanner takes over from here, so the result is false although nothing is wrong. The
    // general checks have passed by then, and a signed-out rider sees the login instead.
    if (qrUnlock) NavigationService.navigate(CAMERA_ROUTE);
    return !qrUnlock;
  }

  function requestFor(startRentalState: RentalRequest['startRentalState']): RentalRequest {
    const state = store.getState();
    const vehicle = selectSelectedVehicle(state);
    const ref = getDeepLinkRef(vehicle);
    const coordinates = selectRiderPlace(state);
    // An unknown place or a missing `ref` leaves its key out altogether, because spreading a falsy
    // value adds nothing. The request is then sent without a position rather than with an empty
    // one.
    return {
      ...(coordinates && { positionOfUser: { type: 'Point', coordinates } }),
      startRentalState,
      vehicleId: vehicle.id,
      ...selectPayer(state),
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
    // A truthy result means that the first-rental tutorial has taken charge of `step`. Going on
    // would risk a second tutorial or running the step twice.
    if (await navigateToCustomTutorial(tutorials, TUTORIAL_TYPES.FIRST_RENTAL, mandatory, step))
      return;
    // Without a category there is nothing to look up, and the step runs at once.
    const tutorial = categoryId && (await findRentalTutorial(tutorials, trigger, categoryId));
    if (tutorial) setFlag('rentalTutorial', { tutorial, callbackFunction: step });
    else step();
  }

  return {
    async reserve() {
      if (!mayBegin()) return;
      // Built before the tutorial, so it keeps the vehicle, payer and place of the press even if
      // the selection changes while the tutorial is open.
      const request = requestFor(RESERVATION);
      await afterTutorial(TUTORIAL_TYPES.START_RESERVATION, () =>
        dispatch(createReservation(request)),
      );
    },

    async rent() {
      if (!mayRide()) return;
      const request = requestFor('ACTIVE');
      await afterTutorial(TUTORIAL_TYPES.START_RENTAL, () => {
        // Looked up only when the step runs, unlike the request, because a reservation may come or
        // go during the tutorial. If the vehicle is reserved by then, that reservation is started;
        // otherwise a new rental is created as ACTIVE.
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
      if (!mayRide()) return;
      const start = () => dispatch(rentalOperation({ rentalId, state: 'START' }));
      // The category is passed along because the vehicle selected on the map can be another one
      // than the reserved one.
      await afterTutorial(TUTORIAL_TYPES.START_RENTAL, start, vehicle?.categoryId);
    },

    seeRequirements() {
      const state = store.getState();
      const vehicle = selectSelectedVehicle(state);
      const requirements = selectRequirementsOf(state, vehicle);
      // Empties the selection, so the vehicle and its requirements have to be read before this.
      // The steps below rely on those kept values.
      dispatch(selectSharingVehicle({}));
      NavigationService.navigate('Status', { requirements });
      // The terms are loaded and their dialog opened only if consent is among the requirements and
      // the vehicle has an id to ask with.
      if (!vehicle.id || !needsTerms(requirements)) return;
      dispatch(getTermsAndConditionsByVehicle({ vehicleId: vehicle.id }));
      dispatch(setModalTermsAndCond(true));
    },
  };
}

import { NavigationService } from '@/core/navigation';
import type { Vehicle } from '@/core/records/vehicle';
import { useDispatch, useStore } from '@/core/store/hooks';
import { getDirectionAndDistance } from '@/core/utils/position';
import { getTermsAndConditionsByVehicle, redirection } from '@/signin/store/actions';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { isKeptByProfile } from '../mapScreen/operations';
import {
  getDirectionReset,
  getRentalRequirements,
  openSharingModal,
  selectSharingVehicle,
} from '../store/actions';
import { checkTutorial } from './tutorialCheck';

/** From this zoom level on the camera moves only if the sheet hides the vehicle. */
const CLOSE_ZOOM = 16;
/** Degrees by which the camera aims south of the vehicle, so that it shows above its sheet. */
const SHEET_OFFSET = 0.00135;

/** What a tap on a vehicle does, up to its sheet. */
export function useVehiclePress() {
  const dispatch = useDispatch();
  const store = useStore();
  const { mapRef, moveToLocation, setFlag } = useMapScreen();

  return async (vehicle: Vehicle | undefined) => {
    if (!vehicle || !store.getState().auth.isAuthorized) {
      NavigationService.navigate('LoginOptions');
      return;
    }
    await checkTutorial(store.getState(), vehicle.categoryId);
    dispatch(getTermsAndConditionsByVehicle({ vehicleId: vehicle.id }));

    if (isKeptByProfile(store.getState())) {
      dispatch(redirection());
      return;
    }
    const { branchId, categoryId } = vehicle;
    if (branchId && categoryId) dispatch(getRentalRequirements(branchId, categoryId));
    // No route is shown until this vehicle's is loaded.
    dispatch(getDirectionReset());
    dispatch(selectSharingVehicle(vehicle));
    // After the frame that shows the sheet.
    requestAnimationFrame(() => setTimeout(getDirectionAndDistance, 0, vehicle));
    setFlag('isRewardDialogOpen', false);
    dispatch(openSharingModal(true));

    const zoom = mapRef.current?.getPlacement()?.zoom ?? CLOSE_ZOOM;
    const [longitude, latitude] = vehicle.position.coordinates;
    if (zoom < CLOSE_ZOOM)
      moveToLocation(latitude, longitude, { aboveSheet: true, zoom, offset: SHEET_OFFSET });
  };
}

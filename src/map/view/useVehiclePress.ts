import { useDispatch, useStore } from 'react-redux';
import { NavigationService } from '../../core/navigation';
import type { Vehicle } from '../../core/records/vehicle';
import { getDirectionAndDistance } from '../../core/utils/position';
import { isProfileIncomplete } from '../../core/utils/profile';
import { getTermsAndConditionsByVehicle, redirection } from '../../signin/store/actions';
import {
  getRentalRequirements,
  openSharingModal,
  selectPointsOfInterest,
  selectSharingVehicle,
} from '../store/actions';
import { useMapActions } from './MapActions';
import { selectRidesForBusiness, type ViewRoot } from './selectors';

/** From this zoom on the rider sees where the vehicle stands; the camera stays. */
const CLOSE_ZOOM = 16;
/** Degrees south of the vehicle, so that it shows above its sheet. */
const SHEET_OFFSET = 0.00135;

/** The way from a tap on a vehicle to its sheet. */
export function useVehiclePress() {
  const dispatch = useDispatch();
  const store = useStore<ViewRoot>();
  const map = useMapActions();

  return async (vehicle: Vehicle | undefined) => {
    if (!vehicle || !store.getState().auth.isAuthorized) {
      NavigationService.navigate('LoginOptions');
      return;
    }
    await map.checkTutorial(vehicle.categoryId);
    dispatch(getTermsAndConditionsByVehicle({ vehicleId: vehicle.id }));

    const { customer } = store.getState().auth.getCustomer;
    const isExempt =
      customer.signInMethods?.includes('TAVIK') || selectRidesForBusiness(store.getState());
    if (isProfileIncomplete() && !isExempt) {
      dispatch(redirection());
      return;
    }
    const { branchId, categoryId } = vehicle;
    if (branchId && categoryId) dispatch(getRentalRequirements(branchId, categoryId));
    dispatch(selectPointsOfInterest(null));
    dispatch(selectSharingVehicle(vehicle));
    getDirectionAndDistance(vehicle);
    if (map.isRewardDialogOpen()) map.openRewardDialog(false);
    dispatch(openSharingModal(true));

    const zoom = map.mapRef.current?.getPlacement()?.zoom;
    const [longitude, latitude] = vehicle.position.coordinates;
    if (zoom !== undefined && zoom < CLOSE_ZOOM)
      map.moveToLocation(latitude, longitude, true, true, zoom, SHEET_OFFSET);
  };
}

/*
 * Shows the vehicle's label and the running drive time of the current ride, both read from the
 * store. A press dispatches the dialog action and holds no state here, so whatever listens to the
 * store decides what opens.
 */
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getVehicleIndicator } from '@/core/utils/vehicles';
import { openActiveBookingDialog } from '@/map/store/actions';
import { selectCategories, selectRide } from '@/map/store/selectors';
import { ButtonSheet } from '@/map/vehicle/ButtonSheet';
import { pillStyles } from '@/map/vehicle/pillStyles';
import { Text } from '@/ui/components/Text';
import { useDriveTime } from './useDriveTime';

/** Opens the ride's sheet again after a touch of the map has closed it. */
export function ButtonRide() {
  const dispatch = useDispatch();
  const ride = useSelector(selectRide);
  const categories = useSelector(selectCategories);
  const identifier = useSelector((state) => state.auth.settings.vehicles.identifier);
  // Until the hook has a time to give, the dash fills its place.
  const time = useDriveTime(ride?.driveStartTime) ?? strings('Map.dash');
  const s = pillStyles(Colors.colors);
  // Stands below the hooks, because React needs the same hooks in the same order on each render,
  // with or without a ride.
  if (!ride) return null;
  const category = categories.find(({ id }) => id === ride.vehicle?.categoryId);
  return (
    <ButtonSheet onPress={() => dispatch(openActiveBookingDialog(true))}>
      <Text style={s.text}>{getVehicleIndicator(identifier, ride.vehicle, category)}</Text>
      <Text style={s.timeText}>{time}</Text>
    </ButtonSheet>
  );
}

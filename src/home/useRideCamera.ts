import { useEffect, useRef } from 'react';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { selectSharingVehicle } from '@/map/store/actions';
import { isActive } from '@/map/store/rentals/heldRental';
import { selectRental } from '@/map/store/selectors';
import { selectRideSheetHeight } from '@/rental/store/rideSheet';

/** Milliseconds until the map can move its camera. */
const OPENING = 500;

/** Keeps the ride's vehicle in view until the rider moves the map. */
export function useRideCamera() {
  const dispatch = useDispatch();
  const { isFollowing, moveToLocation } = useMapScreen();
  const rental = useSelector(selectRental);
  const last = useRef(rental);

  const isRiding = isActive(rental);
  const phase = rental?.phaseState;
  const [longitude, latitude] = rental?.vehicle?.position?.coordinates ?? [];

  // Shows the vehicle of a ride that had begun before the map opened.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the screen opens
  useEffect(() => {
    if (!isRiding || longitude === undefined || latitude === undefined) return undefined;
    const timer = setTimeout(() => moveToLocation(latitude, longitude, { zoomsIn: true }), OPENING);
    return () => clearTimeout(timer);
  }, []);

  // The height of the ride's sheet is known only after the first move, which then has to be corrected.
  const sheet = useSelector(selectRideSheetHeight);
  const lastSheet = useRef(sheet);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the vehicle's own moves are followed below
  useEffect(() => {
    if (sheet === lastSheet.current) return;
    lastSheet.current = sheet;
    if (isRiding && isFollowing.current && longitude !== undefined && latitude !== undefined)
      moveToLocation(latitude, longitude, { zoomsIn: true });
  }, [sheet]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: other changes leave the rider's view alone
  useEffect(() => {
    const before = last.current;
    last.current = rental;
    if (!isRiding || before === rental) return;
    // Parking and driving on don't move the vehicle.
    if (before?.phaseState && phase && before.phaseState !== phase) return;
    const hasBegun = !isActive(before);
    if (hasBegun) isFollowing.current = true;
    if (isFollowing.current && longitude !== undefined && latitude !== undefined)
      moveToLocation(latitude, longitude, { zoomsIn: true });
    // Deselects the vehicle, because a selected one keeps other sheets closed.
    if (hasBegun) dispatch(selectSharingVehicle({}));
  }, [rental?.id, isRiding, phase, longitude, latitude]);
}

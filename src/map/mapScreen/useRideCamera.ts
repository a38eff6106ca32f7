import { useEffect, useRef } from 'react';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { selectRideSheetHeight } from '@/rental/store/rideSheet';
import { selectSharingVehicle } from '../store/actions';
import { isActive } from '../store/rentals/heldRental';
import { selectRental } from '../store/selectors';
import { useMapScreen } from './MapScreenContext';

/** The map has opened and can follow. */
const OPENING = 500;

/** Keeps the rented vehicle in view while it moves, unless the rider looks around. */
export function useRideCamera() {
  const dispatch = useDispatch();
  const { isFollowing, moveToLocation } = useMapScreen();
  const rental = useSelector(selectRental);
  const last = useRef(rental);

  const isRiding = isActive(rental);
  const phase = rental?.phaseState;
  const [longitude, latitude] = rental?.vehicle?.position?.coordinates ?? [];

  // The first look at a ride that runs already.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the screen opens
  useEffect(() => {
    if (!isRiding || longitude === undefined || latitude === undefined) return undefined;
    const timer = setTimeout(() => moveToLocation(latitude, longitude, false, true), OPENING);
    return () => clearTimeout(timer);
  }, []);

  // The camera makes room for the ride's sheet, which is measured only after the first move.
  const sheet = useSelector(selectRideSheetHeight);
  const lastSheet = useRef(sheet);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the vehicle's own moves are followed below
  useEffect(() => {
    if (sheet === lastSheet.current) return;
    lastSheet.current = sheet;
    if (isRiding && isFollowing.current && longitude !== undefined && latitude !== undefined)
      moveToLocation(latitude, longitude, false, true);
  }, [sheet]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: other changes leave the rider's view alone
  useEffect(() => {
    const before = last.current;
    last.current = rental;
    if (!isRiding || before === rental) return;
    // Parking and driving on happen on the spot, with a hand on the sheet.
    if (before?.phaseState && phase && before.phaseState !== phase) return;
    const hasBegun = !isActive(before);
    if (hasBegun) isFollowing.current = true;
    if (isFollowing.current && longitude !== undefined && latitude !== undefined)
      moveToLocation(latitude, longitude, false, true);
    // Its sheet would keep those of places away.
    if (hasBegun) dispatch(selectSharingVehicle({}));
  }, [rental?.id, isRiding, phase, longitude, latitude]);
}

import { selectHasUpcomingBooking } from '@/booking/store/selectors';
import { DELIVERED, STATION_BASED } from '@/core/constants';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector, useStore } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { ButtonAppMode } from '@/map/components/ButtonAppMode';
import { ButtonLocateMe } from '@/map/components/ButtonLocateMe';
import { ButtonUser } from '@/map/components/ButtonUser';
import { COLUMN_BOTTOM } from '@/map/components/SideCard';
import { changeAppMode } from '@/map/overlays/modeInfo';
import { useMapScreen } from '@/map/screens/MapScreenContext';
import { openLocationPermission } from '@/map/screens/permission';
import { selectAppMode } from '@/map/store/selectors';
import { selectIsRiding, selectReservedVehicle } from '@/map/view/selectors';
import { selectIsBookingApproved } from '@/map/view/selectRoutes';
import { selectSheetHeight } from '@/rental/sheets/offer';

const selectIsEarlyPickup = (state: RootState) =>
  selectAppMode(state) !== STATION_BASED &&
  (selectIsBookingApproved(state) ||
    (state.map.activeBooking.booking || undefined)?.state === DELIVERED);

const selectHoldsVehicle = (state: RootState) =>
  selectIsRiding(state) || selectReservedVehicle(state) !== undefined;

/** The column at the right edge, in reach of the thumb. */
export function SideButtons() {
  const store = useStore();
  const { findCoordinates, setFlag } = useMapScreen();
  const { booking, freeFloating } = useSelector(selectBooking);
  const isDisabled = useSelector(selectHoldsVehicle);
  const isEarlyPickup = useSelector(selectIsEarlyPickup);
  const hasUpcomingBooking = useSelector(selectHasUpcomingBooking);
  const locateMe = async () => {
    await findCoordinates(true, true);
    // The system asks only once; later presses lead to where the rider can change their mind.
    if (!store.getState().map.isEnabledLocation) openLocationPermission();
  };

  // On small screens the column makes way for an open sheet.
  const hasModes = booking && freeFloating;
  const lowest = COLUMN_BOTTOM + (hasModes ? LOWEST_OFFSET : 0);
  const lift = Math.max(0, useSelector(selectSheetHeight) + 10 - lowest);

  if (!hasModes) {
    return <ButtonLocateMe additionalBottomOffset={lift} locateMe={locateMe} bothButtons />;
  }
  return (
    <>
      <ButtonLocateMe additionalBottomOffset={lift + 100} locateMe={locateMe} />
      <ButtonAppMode
        additionalBottomOffset={lift}
        setAppMode={(mode) => changeAppMode(store, setFlag, mode)}
        disabled={isDisabled}
        earlyPickup={isEarlyPickup}
      />
      <ButtonUser
        additionalBottomOffset={lift + LOWEST_OFFSET}
        upcomingBooking={hasUpcomingBooking}
      />
    </>
  );
}

const LOWEST_OFFSET = -55;

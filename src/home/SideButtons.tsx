/*
 * Puts the map's side buttons together from the tenant's settings and the rider's state. With both
 * booking and free floating on, the mode button appears and the locate button moves up to make
 * room for it. Presses go to the operations and flags of the map's context. `SideColumnProvider`
 * uses the offsets exported here to work out how much space the column takes.
 */
import { selectHasUpcomingBooking } from '@/booking/store/selectors';
import { DELIVERED, STATION_BASED } from '@/core/constants';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector, useStore } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { ButtonLocateMe } from '@/map/components/ButtonLocateMe';
import { ButtonUser } from '@/map/components/ButtonUser';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { useRadarButton } from '@/map/radar/useRadarButton';
import { changeAppMode } from '@/map/sheets/modeInfo';
import { selectAppMode, selectRental } from '@/map/store/selectors';
import { selectIsBookingApproved } from '@/map/view/selectRoutes';
import { showAlert } from '@/platform/alert';
import { ButtonAppMode } from './ButtonAppMode';

/**
 * Outside the station mode, either an approved booking or a delivered one is enough. `||
 * undefined` turns an empty value such as null into undefined before the state is read.
 */
const selectIsEarlyPickup = (state: RootState) =>
  selectAppMode(state) !== STATION_BASED &&
  (selectIsBookingApproved(state) ||
    (state.map.activeBooking.booking || undefined)?.state === DELIVERED);

/** The column of buttons at the right edge, within reach of the thumb. */
export function SideButtons() {
  const store = useStore();
  const { findCoordinates, setFlag } = useMapScreen();
  const { booking, freeFloating } = useSelector(selectBooking);
  const hasRadar = useSelector(({ auth }) => auth.settings.radar.active);
  const pressRadarButton = useRadarButton();
  // The mode can't be switched while there is a rental.
  const isDisabled = useSelector((state) => selectRental(state) !== undefined);
  const isEarlyPickup = useSelector(selectIsEarlyPickup);
  const hasUpcomingBooking = useSelector(selectHasUpcomingBooking);
  // The rider has asked for this, so a failed search gets an alert instead of passing silently.
  const locateMe = async () => {
    const isFound = await findCoordinates(true, true);
    if (!isFound) showAlert(strings('Map.notLocated'), strings('Map.notLocatedHint'));
  };

  // `measure` in `SideColumnProvider` repeats this condition and the one for the user button.
  // Change them together, or the column's measures no longer fit its buttons.
  const hasModes = booking && freeFloating;
  return (
    <>
      <ButtonLocateMe
        additionalBottomOffset={hasModes ? HIGHEST_OFFSET : 0}
        locateMe={locateMe}
        bothButtons={!hasModes}
        pressRadarButton={hasRadar ? pressRadarButton : undefined}
      />
      {hasModes && (
        <ButtonAppMode
          additionalBottomOffset={0}
          setAppMode={(mode) => changeAppMode(store, setFlag, mode)}
          disabled={isDisabled}
          earlyPickup={isEarlyPickup}
        />
      )}
      {(hasModes || hasRadar) && (
        <ButtonUser additionalBottomOffset={USER_OFFSET} upcomingBooking={hasUpcomingBooking} />
      )}
    </>
  );
}

export const HIGHEST_OFFSET = 100;
export const USER_OFFSET = -55;

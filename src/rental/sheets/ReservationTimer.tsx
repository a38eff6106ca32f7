/*
 * Keeps a countdown on the map for each reservation, stacked above whatever covers the lower edge.
 * A countdown can show its vehicle, ask to cancel, or offer more minutes. When its time runs out
 * it only asks the backend for the active rentals, and it goes once the store no longer lists the
 * reservation. On leaving, it also closes an extension sheet that was open for it.
 */
import { useEffect } from 'react';
import Animated from 'react-native-reanimated';
import { height } from '@/core/config';
import { VEHICLE_CODE } from '@/core/constants';
import type { Rental } from '@/core/records/rental';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { getDirectionAndDistance } from '@/core/utils/position';
import { deepEqual } from '@/core/utils/values';
import { getVehicleIndicator } from '@/core/utils/vehicles';
import { SCAN_BUTTON_TOP } from '@/map/components/MapTabBar';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import {
  closeReservationExtensionModal,
  getActiveRental,
  openSharingModal,
  selectSharingVehicle,
} from '@/map/store/actions';
import {
  selectAllRentals,
  selectReservations,
  selectRide,
  selectShowsScanButton,
} from '@/map/store/selectors';
import { ButtonTimerReservation } from '@/map/vehicle/ButtonTimerReservation';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { offerMinutes } from '../store/actions';
import { selectFloatingBottom } from './floatingBottom';
import { selectSheetHeight } from './offer';
import { useReservationCancel } from './useReservationCancel';

/** Above the open sheet, else above the scan button or in its place. */
function selectBottom(state: RootState): number {
  // An open sheet wins: a height of 300 puts the countdowns at 310. Without one, the qr setting
  // decides whether the scan button matters at all. If it does but is hidden, 8.5% of the screen
  // height is used, which is 68 for a height of 800.
  const sheet = selectSheetHeight(state);
  if (sheet > 0) return sheet + 10;
  if (!selectRentalSettings(state).qr) return selectFloatingBottom(state);
  return selectShowsScanButton(state) ? SCAN_BUTTON_TOP + 10 : 0.085 * height;
}

/** The countdowns of all reservations, one below the other. */
export function ReservationTimer() {
  const reservations = useSelector(selectReservations, deepEqual);
  // The inset is added here because it comes from a hook, which a selector cannot call.
  const bottom = useSelector(selectBottom) + useBottomInset();
  return (
    <Animated.View style={[place, { bottom }]}>
      {reservations.map((reservation) => (
        <Countdown key={reservation.id} reservation={reservation} />
      ))}
    </Animated.View>
  );
}

function Countdown({ reservation }: { reservation: Rental }) {
  const { id, vehicle, endTime } = reservation;
  const dispatch = useDispatch();
  const store = useStore();
  const { findCoordinates, moveToLocation, setFlag } = useMapScreen();
  // Selects the answer and not the list, so the countdown redraws only when the answer changes.
  const isOneOfSeveral = useSelector((state) => selectAllRentals(state).length > 1);
  const askToCancel = useReservationCancel();

  const showVehicle = () => {
    // Beside a ride a reservation has a card, not a sheet.
    if (!selectRide(store.getState())) {
      // The vehicle is selected before the sheet is opened, so that the sheet has it to show.
      // Whether a ride is running is read from the store at the press, not from the last draw.
      dispatch(selectSharingVehicle(vehicle));
      getDirectionAndDistance(vehicle);
      dispatch(openSharingModal(true));
      findCoordinates(false, false);
    }
    // A vehicle without a position leaves the map where it is.
    const [longitude, latitude] = vehicle.position?.coordinates ?? [];
    if (longitude && latitude) moveToLocation(latitude, longitude);
  };

  // Runs on unmounting, when the reservation has ended or become a ride. It is given the store
  // itself, so the check sees the state of that moment and not that of an earlier draw.
  useEffect(() => () => closeExtension(store, id), [store, id]);

  return (
    <ButtonTimerReservation
      reservationEndTime={endTime}
      code={isOneOfSeveral || !endTime ? getVehicleIndicator(VEHICLE_CODE, vehicle) : undefined}
      // The backend decides whether it is over: the phone's clock may be wrong.
      whenTimePass={() => {
        // A tutorial still open is dismissed, since the reservation it led into may be over.
        setFlag('rentalTutorial', null);
        dispatch(getActiveRental());
      }}
      onClickTimer={showVehicle}
      onCancel={() => askToCancel(reservation)}
      openReservationExtensionModal={() => dispatch(offerMinutes(id))}
    />
  );
}

/** Closes the sheet that offers minutes for this reservation. */
function closeExtension({ getState, dispatch }: ReturnType<typeof useStore>, rentalId: number) {
  // The id is compared so that one ending reservation does not close the sheet that sells minutes
  // for another.
  if (getState().rental.extendingRentalId === rentalId) dispatch(closeReservationExtensionModal());
}

/**
 * The stack glides to its new height over 300 ms when a sheet opens or closes below it.
 */
const place = {
  position: 'absolute',
  alignSelf: 'center',
  alignItems: 'center',
  gap: 8,
  transitionProperty: 'bottom',
  transitionDuration: '300ms',
} as const;

import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { cancelBooking, clearCancelBookingErrors } from '@/booking/store/actions';
import { selectCancelBooking } from '@/booking/store/selectors';
import { TUTORIAL_TYPES } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import { selectBooking } from '@/core/settings/selectors';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { hasFailed } from '@/core/store/operation';
import { strings } from '@/core/texts/strings';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { clearPickupErrors, getPickUpVehicle, pickUpVehicle } from '@/map/store/actions';
import { selectBranches } from '@/map/store/selectors';
import { useCategory } from '@/map/useCategory';
import { ButtonTimerReservation } from '@/rental/components/ButtonTimerReservation';
import { selectTutorialsList } from '@/signin/store/selectors';
import { findRentalTutorial, navigateToCustomTutorial } from '@/tutorials/selection';
import { CachedImage } from '@/ui/components/CachedImage';
import { Title } from '@/ui/components/Title';
import { useOnce } from '@/ui/components/useOnce';
import { categoryName, stationsOf } from '../bookingFacts';
import { StationCards } from '../components/StationCards';
import { selectDueBooking, selectIsPickingUp } from '../store/selectors';
import { useRouteTo } from '../useRouteTo';
import { CheckInButton } from './CheckInButton';
import { CHECK_PAUSE, useLocationDemand } from './gate';
import { PickUpSheet } from './PickUpSheet';
import { useCameraOn } from './useCameraOn';

/** After a failure the button stays busy a little longer: the alert comes first. */
const AFTER_FAILURE = 2000;

/** Greets the rider whose booking is due. */
export function PickUpDialog() {
  const booking = useSelector(selectDueBooking);
  // The list tells whether the booking is one of a group. Where it can't be had, nobody waits for it.
  const isListKnown = useSelector(
    ({ bookings: { getBookings: list } }) => list.bookings.length > 0 || hasFailed(list.errors),
  );
  return booking && isListKnown ? <Dialog key={booking.id} booking={booking} /> : null;
}

function Dialog({ booking }: { booking: Booking }) {
  const category = useCategory(booking.vehicleCategoryId);
  const { pickUp, end } = stationsOf(booking, useSelector(selectBranches));
  const [checkIn, pickingUp] = useCheckIn(booking);
  const [cancel, cancelInProgress] = useCancellation(booking);
  const isBusy = pickingUp || cancelInProgress;
  useRouteTo(pickUp, { every: CHECK_PAUSE });
  useCameraOn(pickUp, { every: CHECK_PAUSE });

  const checkInText = strings('Map.pickupDialog.pickUp');
  const pill = (
    <ButtonTimerReservation
      reservationEndTime={booking.endTime}
      bookingId={booking.id}
      addTimeEnabled={false}
      exitIconColor={Colors.colors.DANGER}
      exitIconSize={26}
      cancelInProgress={cancelInProgress}
      onCancel={cancel}
    />
  );
  return (
    <PickUpSheet animateOpening={false} above={!pickingUp && pill} returnLabel={checkInText}>
      <View style={s.head}>
        <Title accessibilityRole="header" style={s.title}>
          {categoryName(category) || strings('Map.pickupDialog.title')}
        </Title>
        {category && <CachedImage uri={category.appProperties?.image} style={s.picture} />}
      </View>
      <StationCards
        booking={booking}
        pickUp={pickUp}
        end={end}
        showsReturn={Boolean(end)}
        enableGetDirection={!isBusy}
      />
      <CheckInButton text={checkInText} call={checkIn} inProgress={isBusy} station={pickUp} />
    </PickUpSheet>
  );
}

/** True for a moment after a failure, which itself is forgotten at once. */
function useAfterFailure(isFailed: boolean, forget: () => void): boolean {
  const [isAfter, setIsAfter] = useState(false);
  const onFailure = useEffectEvent(forget);
  useEffect(() => {
    if (!isFailed) return;
    onFailure();
    setIsAfter(true);
  }, [isFailed]);
  useEffect(() => {
    if (!isAfter) return;
    const timer = setTimeout(() => setIsAfter(false), AFTER_FAILURE);
    return () => clearTimeout(timer);
  }, [isAfter]);
  return isFailed || isAfter;
}

/** The tutorials that are due, then the check-in or, without return stations, the pick-up. */
function useCheckIn({ id: bookingId, vehicleCategoryId }: Booking) {
  const store = useStore();
  const { setFlag } = useMapScreen();
  const demandsLocation = useLocationDemand();
  const isOnItsWay = useSelector(selectIsPickingUp);
  const isFailed = useSelector(({ map }) => hasFailed(map.pickUp.errors));
  const isAfterFailure = useAfterFailure(isFailed, () => store.dispatch(clearPickupErrors()));

  function pickVehicleUp() {
    if (demandsLocation()) return;
    const { endDestinationEnabled } = selectBooking(store.getState()).properties;
    store.dispatch((endDestinationEnabled ? getPickUpVehicle : pickUpVehicle)({ bookingId }));
  }

  const [checkTutorialAndStartRental] = useOnce(async () => {
    const state = store.getState();
    const tutorials = selectTutorialsList(state);
    const { mandatory } = state.auth.settings.tutorial;
    const { FIRST_RENTAL, START_RENTAL } = TUTORIAL_TYPES;
    if (await navigateToCustomTutorial(tutorials, FIRST_RENTAL, mandatory, pickVehicleUp)) return;
    const tutorial = await findRentalTutorial(tutorials, START_RENTAL, vehicleCategoryId);
    if (tutorial) setFlag('rentalTutorial', { tutorial, callbackFunction: pickVehicleUp });
    else pickVehicleUp();
  });
  return [checkTutorialAndStartRental, isOnItsWay || isAfterFailure] as const;
}

/** Only its own cancellation concerns the dialog: the list of bookings above it shows that of its own. */
function useCancellation({ id: bookingId }: Booking) {
  const dispatch = useDispatch();
  const [isOwn, setIsOwn] = useState(false);
  const { errors, inProgressCancelBooking } = useSelector(selectCancelBooking);
  const hasEnded = isOwn && !inProgressCancelBooking;
  const isAfterFailure = useAfterFailure(hasEnded, () => {
    setIsOwn(false);
    if (errors !== undefined) dispatch(clearCancelBookingErrors());
  });

  function cancel() {
    dispatch(cancelBooking({ bookingId }));
    setIsOwn(true);
  }
  return [cancel, isOwn || isAfterFailure] as const;
}

const s = StyleSheet.create({
  head: { minHeight: 64, marginBottom: 8, flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, fontSize: 22 },
  picture: { width: 120, height: 80 },
});

/*
 * Shows the due booking with its stations, a check-in button and a pill that counts down the
 * reservation and can cancel it. `PickUpDialog` holds the sheet back until the list of bookings
 * has entries or has failed, then mounts one `Dialog` per booking. Checking in and cancelling each
 * report whether they are busy, and either one blocks the check-in button. While the sheet is open
 * it also keeps the route and the camera on the pick-up station.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { cancelBooking, clearCancelBookingErrors } from '@/booking/store/actions';
import { selectCancelBooking } from '@/booking/store/selectors';
import { staticColors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import { categoryName, stationsOf } from '@/core/records/bookingFacts';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { hasFailed } from '@/core/store/operation';
import { strings } from '@/core/texts/strings';
import { selectBranches, selectDueBooking } from '@/map/store/selectors';
import { useCategory } from '@/map/useCategory';
import { ButtonTimerReservation } from '@/map/vehicle/ButtonTimerReservation';
import { CachedImage } from '@/ui/components/CachedImage';
import { Title } from '@/ui/components/Title';
import { textStyles } from '@/ui/theme/textStyles';
import { StationCards } from '../components/StationCards';
import { useRouteTo } from '../useRouteTo';
import { CheckInButton } from './CheckInButton';
import { CHECK_PAUSE } from './gate';
import { PickUpSheet } from './PickUpSheet';
import { useCameraOn } from './useCameraOn';
import { useAfterFailure, useCheckIn } from './useCheckIn';

/** The sheet of a due booking. */
export function PickUpDialog() {
  const booking = useSelector(selectDueBooking);
  // The list tells whether the booking belongs to a group. If it can't be loaded, the sheet opens without it.
  const isListKnown = useSelector(
    ({ bookings: { getBookings: list } }) => list.bookings.length > 0 || hasFailed(list.errors),
  );
  // The key ties the local state to one booking: when the due booking changes from 7 to 8, the
  // dialog is mounted anew, and a cancellation begun for 7 doesn't make 8 look busy.
  return booking && isListKnown ? <Dialog key={booking.id} booking={booking} /> : null;
}

function Dialog({ booking }: { booking: Booking }) {
  const category = useCategory(booking.vehicleCategoryId);
  const { pickUp, end } = stationsOf(booking, useSelector(selectBranches));
  const { checkIn, isBusy: pickingUp, tutorial } = useCheckIn(booking);
  const [cancel, cancelInProgress] = useCancellation(booking);
  // Joined so that neither action can be started from the check-in button while the other runs.
  // Directions are switched off for the same time.
  const isBusy = pickingUp || cancelInProgress;
  // The route is renewed at the pace of `CHECK_PAUSE`, the constant from `gate`.
  useRouteTo(pickUp, { every: CHECK_PAUSE });
  useCameraOn(pickUp);

  const checkInText = strings('Map.pickupDialog.pickUp');
  // The pill gets the cancellation's own flag, not `isBusy`. During a pick-up it is taken away
  // altogether by `above`, so the booking can't be cancelled from here meanwhile.
  const pill = (
    <ButtonTimerReservation
      reservationEndTime={booking.endTime}
      bookingId={booking.id}
      addTimeEnabled={false}
      exitIconColor={staticColors.DANGER}
      exitIconSize={26}
      cancelInProgress={cancelInProgress}
      onCancel={cancel}
    />
  );
  return (
    <PickUpSheet
      animateOpening={false}
      above={!pickingUp && pill}
      returnLabel={checkInText}
      foot={
        <CheckInButton text={checkInText} call={checkIn} inProgress={isBusy} station={pickUp} />
      }
    >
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
      {tutorial}
    </PickUpSheet>
  );
}

/**
 * Busy while this sheet cancels the booking, and for a moment afterwards. Cancellations from the list of bookings don't
 * count, because the list shows their failures itself.
 */
function useCancellation({ id: bookingId }: Booking) {
  // The store's flag covers a cancellation from anywhere, so `isOwn` marks those begun here. After
  // a press `isOwn` and the store's flag are both true and `hasEnded` is false; when the flag
  // falls, `hasEnded` turns true and `useAfterFailure` takes over. Its callback resets `isOwn`,
  // which makes the next attempt start from the beginning.
  const dispatch = useDispatch();
  const [isOwn, setIsOwn] = useState(false);
  const { errors, inProgressCancelBooking } = useSelector(selectCancelBooking);
  const hasEnded = isOwn && !inProgressCancelBooking;
  const isAfterFailure = useAfterFailure(hasEnded, () => {
    setIsOwn(false);
    // Skipped when there are no errors, so the store isn't changed for nothing.
    if (errors !== undefined) dispatch(clearCancelBookingErrors());
  });

  function cancel() {
    // Dispatched before `isOwn` is set. In the other order, a render in between would see `isOwn`
    // without the store's progress and take the cancellation for ended.
    dispatch(cancelBooking({ bookingId }));
    setIsOwn(true);
  }
  // `isAfterFailure` bridges the moment after `isOwn` has been reset, so the sheet doesn't become
  // usable at once.
  return [cancel, isOwn || isAfterFailure] as const;
}

const s = StyleSheet.create({
  head: { minHeight: 64, marginBottom: 8, flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, ...textStyles.title },
  picture: { width: 120, height: 80 },
});

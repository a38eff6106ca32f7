/*
 * Shows what a group of bookings has in common and picks them all up with one action. The due
 * booking supplies the pick-up station and start time, while the vehicles and returns are gathered
 * from the whole group. Several returns are listed one by one with their times; otherwise one pair
 * of dates is enough. The press goes through the location check before the ids of the group are
 * dispatched.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import {
  returnsOf,
  type Station,
  stationsOf,
  streetOf,
  vehiclesText,
} from '@/core/records/bookingFacts';
import { useSelector, useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getFormattedDate } from '@/core/utils/dates';
import { limitTextLength } from '@/core/utils/text';
import { multipleVehiclesPickUps } from '@/map/store/actions';
import { selectBranches, selectCategories, selectDueBooking } from '@/map/store/selectors';
import { BookingDateCard } from '@/ui/booking/BookingDateCard';
import { PickUpReturnInfoCard } from '@/ui/booking/PickUpReturnInfoCard';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { Icon } from '@/ui/icons/Icon';
import { textStyles } from '@/ui/theme/textStyles';
import { stationsStyles } from '../components/styles';
import { selectGroupBookings, selectIsPickingUp } from '../store/selectors';
import { useRouteTo } from '../useRouteTo';
import { CheckInButton } from './CheckInButton';
import { demandsLocation } from './gate';
import { PickUpSheet } from './PickUpSheet';

/** Starts several bookings with one press, without a check-in or other steps. */
export function GroupBookingCheckInModal() {
  const booking = useSelector(selectDueBooking);
  return booking ? <GroupSheet booking={booking} /> : null;
}

/**
 * Rendered just with a due booking, so the hooks below can rely on one.
 */
function GroupSheet({ booking }: { booking: Booking }) {
  const store = useStore();
  const group = useSelector(selectGroupBookings);
  const branches = useSelector(selectBranches);
  // This `end` belongs to the due booking alone. It is used when `returns` has at most one entry;
  // with more, the rows come from `returns` instead.
  const { pickUp, end } = stationsOf(booking, branches);
  const returns = returnsOf(group, branches);
  const vehicles = vehiclesText(group, useSelector(selectCategories));
  // Picking up is read from the store, so the button stays in progress for as long as the store
  // says so, whatever this component does.
  const isPickingUp = useSelector(selectIsPickingUp);
  useRouteTo(pickUp);

  // Reads the state at the moment of the press through the store, which avoids a subscription and
  // a stale value from the last render. When `demandsLocation` answers true, nothing is sent.
  function checkIn() {
    if (demandsLocation(store.getState())) return;
    store.dispatch(multipleVehiclesPickUps(group.map(({ id }) => id)));
  }

  const checkInText = strings('Bookings.groupBooking.checkInModal.submitButton');
  // A booking without a return station counts as returned where it began. With pick-up 4 and end
  // 4, or no end, a single row carries the combined label; with end 9 there are two rows.
  const isSamePlace = !end || end.id === pickUp.id;
  const pickUpLabel = isSamePlace
    ? 'Bookings.groupBooking.checkInModal.pickUpAndReturn'
    : 'Bookings.groupBooking.checkInModal.pickUp';
  // `returnLabel` repeats the button's text, so a closed sheet is reopened by a button with the
  // same words. In the list of returns the key joins station and time, because one station may
  // occur at two different times.
  return (
    <PickUpSheet
      returnLabel={checkInText}
      foot={
        <CheckInButton
          text={checkInText}
          call={checkIn}
          inProgress={isPickingUp}
          station={pickUp}
        />
      }
    >
      <Title accessibilityRole="header" style={s.title}>
        {strings('Bookings.groupBooking.checkInModal.title')}
      </Title>
      <Text style={s.vehicles}>{vehicles}</Text>
      {returns.length > 1 ? (
        <>
          <StationRow
            label="Bookings.groupBooking.checkInModal.pickUp"
            station={pickUp}
            time={booking.startTime}
          />
          {returns.map(({ station, time }) => (
            <StationRow
              key={`${station.id} ${time}`}
              label="Bookings.summary.return"
              station={station}
              time={time}
            />
          ))}
        </>
      ) : (
        <>
          <StationRow label={pickUpLabel} station={pickUp} />
          {!isSamePlace && <StationRow label="Bookings.summary.return" station={end} />}
          <View style={s.dates}>
            <DateCard
              title="Bookings.groupBooking.checkInModal.pickUpDate"
              time={booking.startTime}
            />
            <DateCard
              title="Bookings.groupBooking.checkInModal.returnDate"
              time={booking.endTime}
            />
          </View>
        </>
      )}
    </PickUpSheet>
  );
}

const timeText = (time: string) =>
  getFormattedDate(time, strings('Bookings.groupBooking.checkInModal.timeFormat'));

/**
 * `label` is a key for `strings`, not finished text. `time` is left out where date cards below the
 * rows show it.
 */
interface StationRowProps {
  label: string;
  station?: Station;
  time?: string;
}

/**
 * With a time the title reads like "Return (time)", without one it is the label alone. The street
 * is cut to 50 characters, while the station itself is passed on whole.
 */
function StationRow({ label, station, time }: StationRowProps) {
  const colors = Colors.colors;
  return (
    <>
      <View style={stationsStyles(colors).line} />
      <View style={s.station}>
        <Icon name="map-pin" size={16} color={colors.ACTIVE} />
        <View style={s.fill}>
          <PickUpReturnInfoCard
            dateTitle={time ? `${strings(label)} (${timeText(time)})` : strings(label)}
            street={limitTextLength(streetOf(station), 50)}
            station={station}
            enableGetDirection
          />
        </View>
      </View>
    </>
  );
}

function DateCard({ title, time }: { title: string; time: string }) {
  return (
    <BookingDateCard
      icon="calendar"
      title={strings(title)}
      timeText={timeText(time)}
      customContainerStyles={s.fill}
    />
  );
}

/**
 * The order of the spreads matters: in `title` the margin and alignment override the shared style,
 * whereas in `vehicles` the shared body style comes last and wins wherever both set the same
 * property.
 */
const s = StyleSheet.create({
  title: { ...textStyles.title, marginBottom: 4, alignSelf: 'flex-start' },
  vehicles: { marginBottom: 14, alignSelf: 'flex-start', ...textStyles.body },
  station: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dates: { flexDirection: 'row', gap: 8, marginVertical: 8 },
  fill: { flex: 1 },
});

/*
 * Shows when the booking starts and ends, in one of two layouts. If the tenant's setting asks for
 * stations and the pick-up place has a street, each end gets a card with its time, street and
 * directions. Otherwise two date cards stand side by side. Times come from the draft in both
 * cases, and the stations are worked out from the chosen places and the known branches.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { stationsOf, streetOf } from '@/core/records/bookingFacts';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { bookingTimePattern, getFormattedDate } from '@/core/utils/dates';
import { deepEqual } from '@/core/utils/values';
import { selectBookingData, selectBranches } from '@/map/store/selectors';
import { BookingDateCard } from '@/ui/booking/BookingDateCard';
import { PickUpReturnInfoCard } from '@/ui/booking/PickUpReturnInfoCard';
import { selectPlaces } from '../store/request';
import { stepStyles } from './Step';

/**
 * The pattern is asked for at each call and not once when the module loads.
 */
const timeText = (instant: string) => getFormattedDate(instant, bookingTimePattern());

/** The booking's start and end, with their places if the tenant shows them. */
export function SummaryTimes() {
  const { line } = stepStyles(Colors.colors);
  const { startTime, endTime } = useSelector(selectBookingData);
  // Compares by content, so an equal but newly built object causes no new drawing.
  const places = useSelector(selectPlaces, deepEqual);
  // Without a separate return station the vehicle goes back to where it was picked up, so `end`
  // takes over `pickUp`.
  const { pickUp, end = pickUp } = stationsOf(places, useSelector(selectBranches));
  const { infoSectionDisplayStations } = useSelector(selectBooking).properties;

  // The setting alone is not enough: without a street at the pick-up the cards would have little
  // to show, and the plain dates below are used.
  if (infoSectionDisplayStations && streetOf(pickUp)) {
    // `as const` keeps each entry a fixed triple with literal text keys, so title, time and place
    // have their own types in the loop.
    const ends = [
      ['Bookings.summary.pickUp', startTime, pickUp],
      ['Bookings.summary.return', endTime, end],
    ] as const;
    return (
      <View style={s.stations}>
        {ends.map(([title, time, place]) => (
          <Fragment key={title}>
            <PickUpReturnInfoCard
              dateTitle={`${strings(title)} (${timeText(time)})`}
              street={streetOf(place)}
              station={place}
              enableGetDirection
            />
            <View style={line} />
          </Fragment>
        ))}
      </View>
    );
  }
  const ends = [
    ['Bookings.pickUpDate', startTime],
    ['Bookings.returnDate', endTime],
  ] as const;
  return (
    <>
      <View style={s.dates}>
        {ends.map(([title, time]) => (
          <BookingDateCard
            key={title}
            icon="calendar"
            title={strings(title)}
            timeText={timeText(time)}
            customContainerStyles={s.date}
          />
        ))}
      </View>
      <View style={line} />
    </>
  );
}

/**
 * Equal `flex` gives both date cards half of the row, whatever the length of their texts.
 */
const s = StyleSheet.create({
  stations: { marginTop: -12, gap: 2 },
  dates: { flexDirection: 'row' },
  date: { flex: 1 },
});

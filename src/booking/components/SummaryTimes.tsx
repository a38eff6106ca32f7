import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { bookingTimePattern, getFormattedDate } from '@/core/utils/dates';
import { selectBookingData } from '@/map/store/selectors';
import { BookingDateCard } from '@/ui/booking/BookingDateCard';
import { PickUpReturnInfoCard } from '@/ui/booking/PickUpReturnInfoCard';
import { selectBookingStation, selectReturnStation } from '../store/selectors';
import { stepStyles } from './Step';

const timeText = (instant: string) => getFormattedDate(instant, bookingTimePattern());

/** When the booking begins and ends, and, where the tenant shows it, where. */
export function SummaryTimes() {
  const { line } = stepStyles(Colors.colors);
  const { startTime, endTime } = useSelector(selectBookingData);
  const station = useSelector(selectBookingStation);
  const returnStation = useSelector(selectReturnStation);
  const { infoSectionDisplayStations } = useSelector(selectBooking).properties;

  // The rider's own pin has no street; its times are shown all the same.
  if (infoSectionDisplayStations && station.contactInfo?.address?.street) {
    const ends = [
      ['Bookings.summary.pickUp', startTime, station],
      ['Bookings.summary.return', endTime, returnStation ?? station],
    ] as const;
    return (
      <View style={s.stations}>
        {ends.map(([title, time, place]) => (
          <Fragment key={title}>
            <PickUpReturnInfoCard
              dateTitle={`${strings(title)} (${timeText(time)})`}
              street={place.contactInfo?.address?.street}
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

const s = StyleSheet.create({
  stations: { marginTop: -12, gap: 2 },
  dates: { flexDirection: 'row' },
  date: { flex: 1 },
});

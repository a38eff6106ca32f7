/*
 * Shows a booking's pick-up and, unless showsReturn is off, its return, each as a card under a
 * dividing line. The heading joins a translated title with the time from the booking, and the
 * street comes from the station that the caller passes.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import { type Station, streetOf } from '@/core/records/bookingFacts';
import { strings } from '@/core/texts/strings';
import { windowTexts } from '@/core/utils/dates';
import { PickUpReturnInfoCard } from '@/ui/booking/PickUpReturnInfoCard';
import { stationsStyles } from './styles';

interface StationCardsProps {
  booking: Booking;
  pickUp?: Station;
  end?: Station;
  showsReturn?: boolean;
  enableGetDirection?: boolean;
  /** Replaces a missing street. */
  noStreet?: string;
}

/** Places and times of a booking's start and end. */
export function StationCards({
  booking,
  pickUp,
  end,
  showsReturn = true,
  enableGetDirection = true,
  noStreet = strings('Bookings.noAddress'),
}: StationCardsProps) {
  const times = windowTexts(booking);
  // Called as a plain function, not used as a component: a component type made anew in each render
  // would remount its card each time. The || also replaces an empty street text, which ?? would
  // let through.
  const card = (title: string, time: string, station?: Station) => (
    <>
      <View style={stationsStyles(Colors.colors).line} />
      <PickUpReturnInfoCard
        dateTitle={`${strings(title)} (${time})`}
        street={streetOf(station) || noStreet}
        station={station}
        enableGetDirection={enableGetDirection}
      />
    </>
  );
  return (
    <>
      {card('Bookings.summary.pickUp', times.start, pickUp)}
      {showsReturn && card('Bookings.summary.return', times.end, end)}
    </>
  );
}

import { StyleSheet, View } from 'react-native';
import { now } from '@/core/client/clock';
import { APPROVED, DELIVERED } from '@/core/constants';
import type { Booking } from '@/core/records/booking';
import type { Station } from '@/core/records/bookingFacts';
import { strings } from '@/core/texts/strings';
import { MINUTE } from '@/core/utils/time';
import { CheckInButton } from '@/stations/pickUp/CheckInButton';
import { useCheckIn } from '@/stations/pickUp/useCheckIn';
import { useStart } from '@/stations/pickUp/useStart';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { useByTheClock } from '@/ui/useByTheClock';

/** How long before its start a booking can be checked in. Only the press asks the backend if the vehicle is ready. */
const EARLY = 15 * MINUTE;

interface PickUpProps {
  booking: Booking;
  /** The station of the vehicle. */
  station: Station;
}

/** Starts a due booking from its card, also beside another ride. */
export function PickUp({ booking, station }: PickUpProps) {
  const isNear = useByTheClock(() => Date.parse(booking.startTime) - EARLY <= now());
  if (booking.state === DELIVERED) return <Start booking={booking} />;
  if (booking.state !== APPROVED || !isNear) return null;
  return <CheckIn booking={booking} station={station} />;
}

function CheckIn({ booking, station }: PickUpProps) {
  const { checkIn, isBusy, tutorial } = useCheckIn(booking);
  return (
    <>
      <CheckInButton
        text={strings('Map.pickupDialog.pickUp')}
        call={checkIn}
        inProgress={isBusy}
        station={station}
      />
      {tutorial}
    </>
  );
}

function Start({ booking }: { booking: Booking }) {
  const { start, isBusy } = useStart(booking);
  return (
    <View style={s.start}>
      <ButtonSubmit
        flush
        guarded
        text={strings('Bookings.scanToStart')}
        call={start}
        inProgress={isBusy}
      />
    </View>
  );
}

const s = StyleSheet.create({
  // In the same place as "Check in".
  start: { marginTop: 12 },
});

import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { recordOf } from '@/core/client/answers';
import { now } from '@/core/client/clock';
import { getBookingByIdApi } from '@/core/endpoints/bookings';
import type { Booking } from '@/core/records/booking';
import { strings } from '@/core/texts/strings';
import { getFormattedDate } from '@/core/utils/dates';
import { getPriceWithCurrency } from '@/core/utils/money';
import { showAlert } from '@/platform/alert';
import { PressArea } from '../components/PressArea';
import { useBusyPress } from './useBusyPress';

type Terms = Booking['cancellationInformation'];

function termsText({ freeUntil, estimatedFee }: NonNullable<Terms>): string {
  if (freeUntil && Date.parse(freeUntil) > now()) {
    const time = getFormattedDate(freeUntil, strings('Bookings.freeCancellationTimeFormat'));
    return `${strings('Bookings.freeCancellationUntil')}: ${time}`;
  }
  const fee = getPriceWithCurrency(estimatedFee);
  return fee && strings('Bookings.cancellationFee', { fee });
}

function showCancelBookingDialog(onCancel: () => void, terms: Terms) {
  const words = [strings('Bookings.alertCancelBookingInfo'), terms && termsText(terms)];
  showAlert(strings('Bookings.alertCancelBooking'), words.filter(Boolean).join('\n\n'), [
    { text: strings('Bookings.alertNO'), style: 'cancel' },
    { text: strings('Bookings.alertYES'), style: 'destructive', onPress: onCancel },
  ]);
}

interface CancelBookingTouchableProps {
  /** Without it nothing is asked. */
  bookingId?: number;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  onCancel: () => void;
  /** The cancellation is under way. */
  busy?: boolean;
  accessibilityLabel?: string;
}

/** Says what cancelling costs now, and asks before it does. */
export function CancelBookingTouchable(props: CancelBookingTouchableProps) {
  const { bookingId, onCancel, style, busy, ...press } = props;
  const [isBusy, ask] = useBusyPress(
    async () => recordOf(await getBookingByIdApi(bookingId ?? 0)),
    (booking) => showCancelBookingDialog(onCancel, booking.cancellationInformation),
  );
  return (
    <PressArea
      {...press}
      busy={busy || isBusy}
      onPress={bookingId ? ask : () => onCancel()}
      style={[style, isBusy && waiting]}
    />
  );
}

const waiting = { opacity: 0.4 };

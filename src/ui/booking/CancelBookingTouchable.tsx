import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { recordOf } from '@/core/client/answers';
import { now } from '@/core/client/clock';
import { getBookingByIdApi } from '@/core/endpoints/bookings';
import type { Booking } from '@/core/records/booking';
import { strings } from '@/core/texts/strings';
import { getFormattedDate, windowTexts } from '@/core/utils/dates';
import { getPriceWithCurrency } from '@/core/utils/money';
import { MINUTE } from '@/core/utils/time';
import { showAlert } from '@/platform/alert';
import { PressArea } from '../components/PressArea';
import { useBusyPress } from './useBusyPress';

type Terms = Booking['cancellationInformation'];

const isFree = (terms: Terms) => Date.parse(terms?.freeUntil ?? '') > now();

function termsText(terms: NonNullable<Terms>): string {
  const { freeUntil = '', estimatedFee } = terms;
  if (isFree(terms)) {
    const time = getFormattedDate(freeUntil, strings('Bookings.freeCancellationTimeFormat'));
    return `${strings('Bookings.freeCancellationUntil')}: ${time}`;
  }
  const fee = getPriceWithCurrency(estimatedFee);
  return fee && strings('Bookings.cancellationFee', { fee });
}

/** Bookings of a group have the same time. */
function bookingText(booking: Booking): string {
  const { start, end } = windowTexts(booking);
  return `${strings('Bookings.groupBooking.idPrefix')} ${booking.id}: ${start} – ${end}`;
}

/** So long a fee holds that was named: it may rise until the booking begins. */
const FEE_TIME = 5 * MINUTE;

function showCancelBookingDialog(booking: Booking, onCancel: () => void, askAgain: () => void) {
  const terms = booking.cancellationInformation;
  const wasFree = isFree(terms);
  const askedAt = Date.now();
  // The question may have stood open since yesterday.
  const holds = () => isFree(terms) || (!wasFree && Date.now() - askedAt < FEE_TIME);
  const onPress = () => (holds() ? onCancel() : askAgain());
  const words = [
    strings('Bookings.alertCancelBookingInfo'),
    bookingText(booking),
    terms && termsText(terms),
  ];
  showAlert(strings('Bookings.alertCancelBooking'), words.filter(Boolean).join('\n\n'), [
    { text: strings('Bookings.alertNO'), style: 'cancel' },
    { text: strings('Bookings.alertYES'), style: 'destructive', onPress },
  ]);
}

/** Says what cancelling costs now, and asks before it does. Another try asks only where it is no longer free. */
export function useCancelQuestion(bookingId = 0, onCancel: () => void, { isRetry = false } = {}) {
  const [isAsking, ask] = useBusyPress(
    async () => recordOf(await getBookingByIdApi(bookingId)),
    (booking): void => {
      if (isRetry && isFree(booking.cancellationInformation)) onCancel();
      else showCancelBookingDialog(booking, onCancel, ask);
    },
  );
  return [isAsking, ask] as const;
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

export function CancelBookingTouchable(props: CancelBookingTouchableProps) {
  const { bookingId, onCancel, style, busy, ...press } = props;
  const [isBusy, ask] = useCancelQuestion(bookingId, onCancel);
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

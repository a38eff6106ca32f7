/*
 * Wraps its children in an area that asks before a booking is cancelled. A press loads the
 * booking, and the dialog built from its terms names the end of the free period or the fee. The
 * request to cancel is left to the caller's `onCancel`.
 */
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

/**
 * May be undefined; the dialog then asks without naming a cost.
 */
type Terms = Booking['cancellationInformation'];

/**
 * A date that can't be read parses to NaN, for which the comparison is false, so it counts as not
 * free.
 */
const isFree = (terms: Terms) => Date.parse(terms?.freeUntil ?? '') > now();

function termsText(terms: NonNullable<Terms>): string {
  const { freeUntil = '', estimatedFee } = terms;
  if (isFree(terms)) {
    const time = getFormattedDate(freeUntil, strings('Bookings.freeCancellationTimeFormat'));
    return `${strings('Bookings.freeCancellationUntil')}: ${time}`;
  }
  return strings('Bookings.cancellationFee', { fee: getPriceWithCurrency(estimatedFee) });
}

function showCancelBookingDialog(terms: Terms, onCancel: () => void, askAgain: () => void) {
  // Kept from the moment of asking. If cancelling is free until 12:00, the question opens at 11:59
  // and YES comes at 12:01, `askAgain` runs. A question that already named the fee goes straight
  // to `onCancel`.
  const wasFree = isFree(terms);
  const text = strings('Bookings.alertCancelBookingInfo');
  showAlert(
    strings('Bookings.alertCancelBooking'),
    terms ? `${text}\n\n${termsText(terms)}` : text,
    [
      { text: strings('Bookings.alertNO'), style: 'cancel' },
      {
        text: strings('Bookings.alertYES'),
        style: 'destructive',
        // If cancelling has stopped being free while the question was open, it is asked again with the fee.
        onPress: () => (wasFree && !isFree(terms) ? askAgain() : onCancel()),
      },
    ],
  );
}

interface CancelBookingTouchableProps {
  /** Without it, `onCancel` is called at once, without loading the terms or asking. */
  bookingId?: number;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  onCancel: () => void;
  /** The cancellation is under way. */
  busy?: boolean;
  accessibilityLabel?: string;
}

/** Shows what cancelling costs, and asks before it cancels. */
export function CancelBookingTouchable(props: CancelBookingTouchableProps) {
  const { bookingId, onCancel, style, busy, ...press } = props;
  // `ask` may appear in its own callback because that runs after the hook has returned. The 0 only
  // satisfies the type: without an id, `ask` is not used.
  const [isBusy, ask] = useBusyPress(
    async () => recordOf(await getBookingByIdApi(bookingId ?? 0)),
    ({ cancellationInformation }): void =>
      showCancelBookingDialog(cancellationInformation, onCancel, ask),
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

/**
 * Dims the area while the terms are loading, but not for the caller's `busy`.
 */
const waiting = { opacity: 0.4 };

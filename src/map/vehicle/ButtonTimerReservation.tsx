/*
 * Draws a pill with the time left of a reservation, between an optional plus button and a cross
 * for cancelling. `useCountdown` renders it again at each tick, while the store's settings and
 * flags decide whether the plus shows and whether a spinner replaces the cross. Presses are handed
 * to the caller's callbacks.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { checkIsOnlyTavikUser } from '@/core/utils/tavik';
import { HOUR } from '@/core/utils/time';
import { selectCustomer } from '@/signin/store/selectors';
import { CancelBookingTouchable } from '@/ui/booking/CancelBookingTouchable';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { selectIsCancelling, selectIsOperating } from '../store/selectors';
import { countdownText, useCountdown } from './countdown';
import { pillStyles } from './pillStyles';

interface ButtonTimerReservationProps {
  /**
   * Goes through `Date.parse`. Missing or unreadable, it leaves the pill without a time and
   * without the plus, and `whenTimePass` isn't called.
   */
  reservationEndTime?: string;
  /** The vehicle's code: tells several reservations apart, and stands in place of an unknown time. */
  code?: string;
  /** Called once, when the time has run out. */
  whenTimePass?: () => void;
  /**
   * Belongs to the middle of the pill, which holds the code and the time.
   */
  onClickTimer?: () => void;
  /**
   * Handed on to `CancelBookingTouchable` together with `bookingId`; nothing here calls it
   * directly.
   */
  onCancel: () => void;
  /** Set for a station booking, whose cancellation first names its terms and asks. */
  bookingId?: number;
  /**
   * Adds to the store's own flag: either of the two is enough to count as cancelling.
   */
  cancelInProgress?: boolean;
  openReservationExtensionModal?: () => void;
  /**
   * Can hide the plus but not force it, because the setting must be active and a time known as
   * well.
   */
  addTimeEnabled?: boolean;
  /**
   * Colour and size apply to the cross alone; the spinner keeps its own.
   */
  exitIconColor?: string;
  exitIconSize?: number;
}

/** The time left for a reserved vehicle, with buttons to extend and to cancel. */
export function ButtonTimerReservation({
  reservationEndTime,
  code,
  whenTimePass = () => {},
  onClickTimer,
  onCancel,
  bookingId,
  cancelInProgress = false,
  openReservationExtensionModal,
  addTimeEnabled = true,
  exitIconColor,
  exitIconSize = 20,
}: ButtonTimerReservationProps) {
  // Test this against `undefined`, not for truth: 0 is a valid value and shows as "00:00". An
  // inline `whenTimePass` is fine, as the hook keeps the latest one in a ref and doesn't restart
  // its timer.
  const left = useCountdown(reservationEndTime, whenTimePass);
  const customer = useSelector(selectCustomer);
  const isExtensionActive = useSelector(
    ({ auth }) => auth.settings['reservation.extension'].active,
  );
  // The hook has to stand before `||`. Behind it, a true `cancelInProgress` would skip the call
  // and change the order of hooks between renders.
  const isCancelling = useSelector(selectIsCancelling) || cancelInProgress;
  // Wider than `isCancelling`: another running operation shows the spinner too, but isn't passed
  // on as `busy` to the cancel button.
  const isBusy = useSelector((state) => isCancelling || selectIsOperating(state));

  const colors = Colors.colors;
  const s = pillStyles(colors);
  // Also decides on the layout: without the plus, the time gets a start margin of 16 in its place.
  const hasPlus = isExtensionActive && addTimeEnabled && left !== undefined;
  // Screen readers name the vehicle, too.
  const labelled = (label: string) => [strings(label), code].filter(Boolean).join(' ');
  return (
    <View style={s.pill}>
      {hasPlus && (
        <PressArea
          accessibilityLabel={labelled('Label.addTime')}
          hitSlop={6}
          onPress={() => {
            // For a customer who passes this check the plus stays visible, but a press opens
            // nothing.
            if (!checkIsOnlyTavikUser(customer)) openReservationExtensionModal?.();
          }}
          style={s.plus}
        >
          <View style={s.plusTint} />
          <Icon name="plus" size={22} color={colors.COLORMODE ? s.text.color : colors.ACTIVE} />
        </PressArea>
      )}
      <PressArea
        onPress={onClickTimer}
        style={[
          s.time,
          { minWidth: (left ?? 0) >= HOUR ? 100 : 75 },
          !hasPlus && { marginStart: 16 },
        ]}
      >
        {code && <Text style={s.code}>{code}</Text>}
        {left !== undefined && (
          <Text accessibilityRole="timer" style={s.timeText}>
            {countdownText(left)}
          </Text>
        )}
      </PressArea>
      <CancelBookingTouchable
        accessibilityLabel={labelled(
          bookingId ? 'Bookings.alertCancelBooking' : 'CancelReservation.confirmationModal.title',
        )}
        bookingId={bookingId}
        busy={isCancelling}
        onCancel={onCancel}
        style={s.exit}
      >
        {isBusy ? (
          <Spinner size={20} color={s.text.color} />
        ) : (
          <Icon name="close" size={exitIconSize} color={exitIconColor ?? s.text.color} />
        )}
      </CancelBookingTouchable>
    </View>
  );
}

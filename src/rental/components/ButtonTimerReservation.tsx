/*
 * Counts down a reservation and lets its owner react to three presses: adding time, the time
 * itself and cancelling. The countdown hook drives the redraws and reports the end through
 * whenTimePass, while the store supplies who the customer is, whether extension is active and
 * which requests are running. Leaving the screen closes the extension modal through the store.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { checkIsOnlyTavikUser } from '@/core/utils/tavik';
import { closeReservationExtensionModal } from '@/map/store/actions';
import { selectCustomer } from '@/signin/store/selectors';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { selectIsCancelling, selectIsOperating } from '../store/selectors';
import { countdownText, useCountdown } from './countdown';
import { pillStyles } from './pillStyles';

interface ButtonTimerReservationProps {
  /**
   * A missing or unparsable date gives no countdown, and then nothing is drawn.
   */
  reservationEndTime?: string;
  /** The time has run out; told once. */
  whenTimePass: () => void;
  onClickTimer: () => void;
  onCancel: () => void;
  openReservationExtensionModal?: () => void;
  addTimeEnabled?: boolean;
  exitIconColor?: string;
  exitIconSize?: number;
}

/**
 * From here on countdownText adds hours: 3,599,999 ms reads "59:59" and 3,600,000 reads
 * "01:00:00", so the minimum width grows from 75 to 100.
 */
const HOUR = 3_600_000;

/** How long the vehicle waits, with more time and less. */
export function ButtonTimerReservation({
  reservationEndTime,
  whenTimePass,
  onClickTimer,
  onCancel,
  openReservationExtensionModal,
  addTimeEnabled = true,
  exitIconColor,
  exitIconSize = 20,
}: ButtonTimerReservationProps) {
  const dispatch = useDispatch();
  const left = useCountdown(reservationEndTime, whenTimePass);
  const customer = useSelector(selectCustomer);
  const isExtensionActive = useSelector(
    ({ auth }) => auth.settings['reservation.extension'].active,
  );
  const isCancelling = useSelector(selectIsCancelling);
  // Wider than isCancelling: another running operation also turns the cross into a spinner, but
  // only cancelling sets the button's busy prop.
  const isBusy = useSelector((state) => isCancelling || selectIsOperating(state));
  // The minutes on offer were for this reservation.
  useEffect(() => () => void dispatch(closeReservationExtensionModal()), [dispatch]);

  const colors = Colors.colors;
  const s = pillStyles(colors);
  // Tests for undefined, not for falsy: at 0 the pill stays and reads "00:00" until the owner
  // removes it.
  if (left === undefined) return null;
  const hasPlus = isExtensionActive && addTimeEnabled;
  const text = countdownText(left);
  return (
    <View style={s.pill}>
      {hasPlus && (
        <PressArea
          accessibilityLabel={strings('Label.addTime')}
          hitSlop={6}
          onPress={() => {
            // For customers this check picks out, the press does nothing.
            if (!checkIsOnlyTavikUser(customer)) openReservationExtensionModal?.();
          }}
          style={s.plus}
        >
          <View style={s.plusTint} />
          <Icon name="plus" size={22} color={colors.ACTIVE} />
        </PressArea>
      )}
      <PressArea
        onPress={onClickTimer}
        style={[s.time, { minWidth: left >= HOUR ? 100 : 75 }, !hasPlus && { marginStart: 20 }]}
      >
        <Text accessibilityRole="timer" style={s.timeText}>
          {text}
        </Text>
      </PressArea>
      <PressArea
        accessibilityLabel={strings('CancelReservation.confirmationModal.title')}
        busy={isCancelling}
        guarded
        onPress={onCancel}
        style={s.exit}
      >
        {isBusy ? (
          <Spinner size={20} color={s.text.color} />
        ) : (
          <Icon name="close" size={exitIconSize} color={exitIconColor ?? s.text.color} />
        )}
      </PressArea>
    </View>
  );
}

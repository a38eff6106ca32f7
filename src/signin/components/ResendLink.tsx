/*
 * Offers a link that sends the code again, and keeps two limits: a countdown held in memory and a
 * count stored for each phone number. A press starts the countdown, then reads the count, and only
 * below the limit sends the code and stores the higher count. While the link is disabled, a line
 * below tells why.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { selectMainSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { SECOND } from '@/core/utils/time';
import { usePoll } from '@/core/utils/usePoll';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { useOnce } from '@/ui/components/useOnce';
import { Icon } from '@/ui/icons/Icon';
import { stylesHeadings } from '@/ui/theme/forms';
import { countResends, MOST_RESENDS, noteResends } from '../resends';
import { resendCode } from '../store/actions';
import { styles } from './formStyles';

const PAUSE_SECONDS = 120;

/** Counts down to a fixed time, because timers stop while the rider reads the code in another app. */
function useCountdown() {
  const [deadline, setDeadline] = useState(0);
  const [seconds, setSeconds] = useState(0);
  const isRunning = seconds > 0;
  // Rounds up, so 0.2 seconds left still show as 1. Zero or less ends the countdown, even if the
  // deadline passed long ago.
  const count = () => setSeconds(Math.ceil((deadline - Date.now()) / SECOND));
  usePoll(count, { pause: 250, isOn: isRunning, waitsFirst: true });
  // Sets the seconds as well, because they are what turns the polling on and disables the link
  // without waiting for the first reading.
  const start = () => {
    setDeadline(Date.now() + PAUSE_SECONDS * SECOND);
    setSeconds(PAUSE_SECONDS);
  };
  return { seconds, isRunning, start };
}

/** Resends the code, at most every two minutes and only a few times. */
export function ResendLink({
  phoneNumber,
  onResend,
}: {
  phoneNumber: string;
  onResend?: () => void;
}) {
  const dispatch = useDispatch();
  const { mainBranchId } = useSelector(selectMainSettings);
  const countdown = useCountdown();
  // Learned only at a press and never taken back while the link stays mounted.
  const [isSpent, setIsSpent] = useState(false);
  const colors = Colors.colors;
  const s = styles(colors);

  // The countdown starts before the first wait, so the link is already disabled while the storage
  // is read. With a limit of 3, a count of 2 sends the code and stores 3, whereas a count of 3
  // sends nothing.
  const [resend] = useOnce(async () => {
    countdown.start();
    const count = await countResends(phoneNumber);
    if (count >= MOST_RESENDS) return setIsSpent(true);
    dispatch(resendCode({ phoneNumber, branchId: mainBranchId }));
    onResend?.();
    await noteResends(phoneNumber, count + 1);
  });

  // Both can be true after a press beyond the limit; the text then names the limit, not the
  // seconds.
  const isDisabled = isSpent || countdown.isRunning;
  const color = isDisabled ? colors.GRAY : colors.ACTIVE;
  return (
    <View>
      <PressArea onPress={resend} disabled={isDisabled} style={s.link}>
        <Icon name="rotate-ccw" size={18} color={color} />
        <Text style={[s.linkText, { color }]}>{strings('Login.resendCode')}</Text>
      </PressArea>
      {isDisabled && (
        <Text style={stylesHeadings(colors).paragraph}>
          {isSpent
            ? strings('Login.maxResend', { resendAttempts: MOST_RESENDS })
            : strings('Login.resendTimer', { seconds: countdown.seconds })}
        </Text>
      )}
    </View>
  );
}

/*
 * Asks the phone to recognise its owner and, once that has passed, sends the pick-up and moves on
 * in the chain of steps. The prompt opens by itself after a pause for reading, and from then on
 * the sensor icon can open it again. Any other outcome goes to `tellWhyNot`, which leaves the
 * rider on this screen. The route's params are the chain, passed on unchanged to `sendPickUp` and
 * `handOn`.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import type { AlertButton } from '@/platform/alert/types';
import { biometrics } from '@/platform/biometrics';
import type { BiometricOutcome } from '@/platform/biometrics/types';
import { PressArea } from '@/ui/components/PressArea';
import { pageHeader } from '@/ui/components/pageHeader';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { useOnce } from '@/ui/components/useOnce';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { ink } from '@/ui/theme/ink';
import { NoticeScreen, noticeStyles } from '../components/Notice';
import { handOn, sendPickUp } from './chain';

/** Milliseconds to read the reason before the system's prompt covers it. */
const READING_TIME = 2000;

export const faceTouchIdNavigationOptions = ({ navigation }: ScreenProps<'FaceTouchId'>) =>
  pageHeader({ onClose: () => navigation.goBack() });

/**
 * Only a missing enrolment offers a second button, which leads to the settings, because there the
 * rider can do something about it. Kinds without a branch here bring no alert.
 */
function tellWhyNot(outcome: BiometricOutcome) {
  const text = (key: string) => strings(`Bookings.faceTouchId.authenticateModal.${key}`);
  const cancel: AlertButton = { text: text('cancel'), style: 'cancel' };
  if (outcome.kind === 'notEnrolled') {
    const onPress = () => biometrics.openSettings().catch(console.log);
    showAlert(text('biometryNotEnabledTitle'), text('biometryNotEnabledDescription'), [
      cancel,
      { text: text('ok'), onPress },
    ]);
  } else if (outcome.kind === 'notSupported') {
    showAlert(text('biometryNotAvailableTitle'), text('biometryNotAvailableDescription'), [cancel]);
  } else if (outcome.kind === 'failed') {
    // The title depends on the message: with one, the outcome's own name is shown; with an empty
    // one, the general title replaces it.
    const { name, message } = outcome;
    // iOS gives no message, only a code, which means nothing to riders.
    showAlert(message ? name : text('biometryNotEnabledTitle'), message, [cancel]);
  }
}

/** Lets only the phone's owner start the ride. */
export function FaceTouchId({ navigation, route }: ScreenProps<'FaceTouchId'>) {
  // False during the reading time, which keeps the icon disabled and the spinner visible.
  const [isReady, setIsReady] = useState(false);
  const [openAuthenticationModal] = useOnce(async () => {
    const outcome = await biometrics.authenticate({
      title: strings('Bookings.faceTouchId.modal.title'),
      reason: strings('Stations.verifyReason'),
      sensorDescription: strings('Bookings.faceTouchId.modal.sensorDescription'),
      cancelText: strings('Bookings.faceTouchId.modal.cancelText'),
      fallback: strings('Bookings.faceTouchId.modal.fallback'),
    });
    // The rider may have left meanwhile.
    if (!navigation.isFocused()) return;
    if (outcome.kind === 'passed') {
      // The pick-up is sent before the chain moves on, so the request is already on its way when
      // the next screen opens.
      sendPickUp(route.params);
      handOn(route.params);
    } else tellWhyNot(outcome);
  });
  // An effect event sees the latest `navigation` and `openAuthenticationModal`, though the effect
  // that sets the timer runs just once per mount. The screen becomes ready even if it isn't
  // focused at that moment, so a rider who comes back to it can press the icon.
  const begin = useEffectEvent(() => {
    setIsReady(true);
    if (navigation.isFocused()) openAuthenticationModal();
  });
  useEffect(() => {
    const timer = setTimeout(begin, READING_TIME);
    // Leaving for good within the 2000 ms cancels the timer, so no prompt appears over another
    // screen.
    return () => clearTimeout(timer);
  }, []);

  const colors = Colors.colors;
  const notice = noticeStyles(colors);
  return (
    <NoticeScreen>
      <View style={notice.notice}>
        <PressArea
          accessibilityLabel={strings('Stations.verify')}
          disabled={!isReady}
          onPress={openAuthenticationModal}
          style={[notice.disc, s.sensor]}
        >
          <Icon name="face-id" size={100} color={ink(colors)} />
        </PressArea>
        <View style={s.wait}>{!isReady && <Spinner size={30} color={ink(colors)} />}</View>
        <Text style={notice.text}>{strings('Bookings.faceTouchId.description')}</Text>
      </View>
    </NoticeScreen>
  );
}

const s = StyleSheet.create({
  sensor: { width: 168, height: 168, marginBottom: 0, borderRadius: corners.round },
  wait: { height: 70, justifyContent: 'center' },
});

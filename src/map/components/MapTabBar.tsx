/*
 * Places the scan button at the bottom centre of the map and decides what a press does. MapTabBar
 * checks location first and sign-in second, then opens the camera or LoginOptions. On iOS the
 * button sits in PulsingButton, which cycles through a growing disc, a blinking line and a long
 * rest; elsewhere it stands still.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { height } from '@/core/config';
import { CAMERA_ROUTE } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { device } from '@/platform/device';
import { isAuthorized, selectAppState } from '@/signin/store/selectors';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { ButtonQR } from './ButtonQR';

/**
 * The distance leaves out the system's bottom inset, which is added as a margin when drawing. With
 * a height of 800 it is 16 + 60 - 31 = 45, and SCAN_BUTTON_TOP is 107.
 */
const BOTTOM = 0.02 * height + 60 - 31;
/**
 * The 62 is the height of the round button in ButtonQR.tsx; keep them equal.
 */
export const SCAN_BUTTON_TOP = BOTTOM + 62;

/** The button that opens the scanner. */
export function MapTabBar() {
  const s = styles(Colors.colors);
  const { checkForLocationPermission } = useMapScreen();
  const isSignedIn = useSelector(isAuthorized);
  const isLocated = useSelector(({ map }) => map.isEnabledLocation);
  const { forceGPS } = useSelector(selectRentalSettings);
  const appState = useSelector(selectAppState);
  const marginBottom = useBottomInset();

  // With forceGPS, a rider without location is asked for it before anything else, even when signed
  // out. That press ends there, so the scanner needs another one.
  const press = () => {
    if (!isLocated && forceGPS) checkForLocationPermission(true);
    else NavigationService.navigate(isSignedIn ? CAMERA_ROUTE : 'LoginOptions');
  };

  // Using appState as the key mounts a new PulsingButton whenever that state changes, which
  // restarts the animation at the disc and drops the old timer.
  return (
    <View style={[s.bar, { marginBottom }]}>
      {device.os === 'ios' ? (
        <PulsingButton key={appState} onPress={press} />
      ) : (
        <ButtonQR call={press} icon="qr-code" />
      )}
    </View>
  );
}

/** How long each step of the button's animation takes, in milliseconds. */
const STEPS = { disc: 1500, line: 4 * 1400, rest: 15_000 };
/**
 * One round takes 1.5 + 5.6 + 15 = 22.1 seconds.
 */
const NEXT = { disc: 'line', line: 'rest', rest: 'disc' } as const;

function PulsingButton({ onPress }: { onPress: () => void }) {
  const s = styles(Colors.colors);
  const [step, setStep] = useState<keyof typeof STEPS>('disc');
  useEffect(() => {
    // Each step sets one timer for the next, and the cleanup clears it on unmounting, so no step
    // changes after the button is gone.
    const timer = setTimeout(() => setStep(NEXT[step]), STEPS[step]);
    return () => clearTimeout(timer);
  }, [step]);
  // The order of the children sets the layers: the disc lies behind the button, the line in front
  // of it.
  return (
    <>
      {step === 'disc' && <Animated.View style={[s.disc, growing]} />}
      <ButtonQR call={onPress} icon={step === 'disc' ? 'qr-code' : 'code-scan'} />
      {step === 'line' && <Animated.View style={[s.line, blinking]} />}
    </>
  );
}

/**
 * The delay of 500 ms and the run of 1 s fill the 1500 ms of STEPS.disc. Filling both ways keeps
 * the disc tiny during the delay and faint at the end.
 */
const growing = {
  animationName: {
    from: { transform: [{ scale: 0.01 }], opacity: 1 },
    to: { transform: [{ scale: 1 }], opacity: 0.01 },
  },
  animationDelay: '500ms',
  animationDuration: '1s',
  animationTimingFunction: 'ease',
  animationFillMode: 'both',
} as const;

/**
 * Four runs of 1400 ms match STEPS.line; change both together, or the line is cut short or stays
 * lit. The pause lasts 29% of a run, about 406 ms.
 */
const blinking = {
  // Each blink begins with a pause.
  animationName: { '0%': { opacity: 0.01 }, '29%': { opacity: 0.01 }, '100%': { opacity: 1 } },
  animationDuration: '1400ms',
  animationIterationCount: 4,
} as const;

const styles = createStyles((colors) => ({
  bar: {
    position: 'absolute',
    bottom: BOTTOM,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: {
    position: 'absolute',
    width: 120,
    height: 120,
    borderRadius: corners.round,
    pointerEvents: 'none',
    backgroundColor: colors.ACTIVE,
  },
  line: {
    position: 'absolute',
    width: 16,
    height: 3,
    pointerEvents: 'none',
    backgroundColor: colors.ACTIVE,
  },
}));

import { useEffect, useState } from 'react';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { height, width } from '@/core/config';
import { CAMERA_ROUTE } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { hasFailed } from '@/core/store/operation';
import { strings } from '@/core/texts/strings';
import { device } from '@/platform/device';
import { selectIsListCurrent } from '@/rental/store/selectors';
import { isAuthorized, selectAppState } from '@/signin/store/selectors';
import { Text } from '@/ui/components/Text';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { plainGround } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { softShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { SIDE_BUTTON } from '../mapScreen/sideColumn';
import { getActivebookingVehicle, getActiveRental } from '../store/actions';
import { selectIsDueBookingKnown } from '../store/selectors';
import { ButtonQR } from './ButtonQR';

const BOTTOM = 0.02 * height + 60 - 31;
export const SCAN_BUTTON_TOP = BOTTOM + 62;

/** The way to unlock a vehicle that stands before the rider. */
export function MapTabBar() {
  const s = styles(Colors.colors);
  const { checkForLocationPermission } = useMapScreen();
  const isSignedIn = useSelector(isAuthorized);
  const isLocated = useSelector(({ map }) => map.isEnabledLocation);
  const { forceGPS } = useSelector(selectRentalSettings);
  const appState = useSelector(selectAppState);
  const areRidesUnknown = useSelector(
    (state) =>
      isAuthorized(state) && !(selectIsListCurrent(state) && selectIsDueBookingKnown(state)),
  );
  const marginBottom = useBottomInset();

  const press = () => {
    if (!isLocated && forceGPS) checkForLocationPermission(true);
    else NavigationService.navigate(isSignedIn ? CAMERA_ROUTE : 'LoginOptions');
  };

  return (
    <View style={[s.bar, { marginBottom }]}>
      {areRidesUnknown ? (
        <UnknownRides />
      ) : device.os === 'ios' ? (
        <PulsingButton key={appState} onPress={press} />
      ) : (
        <ButtonQR call={press} icon="qr-code" />
      )}
    </View>
  );
}

/** Whoever may hold a vehicle already has to see that one first. */
function UnknownRides() {
  const s = styles(Colors.colors);
  const dispatch = useDispatch();
  const isFailed = useSelector((state) => {
    const { getActiveRental: rides, activeBooking } = state.map;
    const awaited = selectIsDueBookingKnown(state) ? [rides] : [rides, activeBooking];
    return awaited.some(({ inProgress, errors }) => !inProgress && hasFailed(errors));
  });
  const askAgain = () => {
    dispatch(getActiveRental());
    dispatch(getActivebookingVehicle());
  };
  return (
    <>
      <Animated.View accessibilityLiveRegion="polite" style={[s.reason, !isFailed && late]}>
        <Text style={s.words}>{strings(isFailed ? 'Map.ridesFailed' : 'Map.ridesLoading')}</Text>
      </Animated.View>
      <ButtonQR call={askAgain} icon="qr-code" inProgress={!isFailed} />
    </>
  );
}

/** Milliseconds of the steps by which the button shows what it does; then it begins anew. */
const STEPS = { disc: 1500, line: 4 * 1400, rest: 15_000 };
const NEXT = { disc: 'line', line: 'rest', rest: 'disc' } as const;

function PulsingButton({ onPress }: { onPress: () => void }) {
  const s = styles(Colors.colors);
  const [step, setStep] = useState<keyof typeof STEPS>('disc');
  useEffect(() => {
    const timer = setTimeout(() => setStep(NEXT[step]), STEPS[step]);
    return () => clearTimeout(timer);
  }, [step]);
  return (
    <>
      {step === 'disc' && <Animated.View style={[s.disc, growing]} />}
      <ButtonQR call={onPress} icon={step === 'disc' ? 'qr-code' : 'code-scan'} />
      {step === 'line' && <Animated.View style={[s.line, blinking]} />}
    </>
  );
}

/** A list that comes at once needs no words. */
const late = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDelay: '1s',
  animationDuration: '200ms',
  animationFillMode: 'both',
} as const;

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

const blinking = {
  // Each turn begins with a pause.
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
  reason: {
    position: 'absolute',
    bottom: '100%',
    // Leaves the side buttons free, and stays in the middle.
    width: Math.min(240, width - 2 * (GUTTER + SIDE_BUTTON.across + 10)),
    marginBottom: 10,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderRadius: corners.card,
    pointerEvents: 'none',
    backgroundColor: plainGround(colors),
    ...softShadow,
  },
  words: { ...textStyles.note, textAlign: 'center' },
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

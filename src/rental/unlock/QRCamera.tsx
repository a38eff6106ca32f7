/*
 * Shows the camera's picture and passes scanned and typed codes to the flow of useUnlock. That
 * flow decides whether codes are read, which animation runs and whether a tutorial covers the
 * screen. The screen itself keeps only whether the camera runs, the rider types and the torch is
 * on. A refused permission leads to the page that explains it, while typing a code remains
 * possible here.
 */
import { useIsFocused } from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { height } from '@/core/config';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { staticColors } from '@/core/palette';
import { setIsAlertOpen } from '@/core/store/actions';
import { useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { CameraView } from '@/platform/camera';
import { setStatePermission } from '@/signin/store/actions';
import type { PickUpStepChain } from '@/stations/pickUp/chain';
import { RentalTutorialModal } from '@/tutorials/sheets/RentalTutorialModal';
import { HeaderBackButton, HeaderCloseButton } from '@/ui/components/HeaderButtons';
import { HeaderTitle } from '@/ui/components/pageHeader';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
import { textStyles } from '@/ui/theme/textStyles';
import { useCameraAccess } from '../components/useCameraAccess';
import { CodeInputArea } from './CodeInputArea';
import { UnlockAnimation } from './UnlockAnimation';
import { useUnlock } from './useUnlock';

/**
 * Adds the screen's parameters to the shared route types. They are undefined when the scanner is
 * opened outside a pick-up.
 */
declare module '@/core/navigation/params' {
  interface RouteParams {
    Camera: PickUpStepChain | undefined;
  }
}

const { WHITE } = staticColors;

export const cameraNavigationOptions = (): NativeStackNavigationOptions => ({
  headerTransparent: true,
  statusBarStyle: 'light',
  headerShadowVisible: false,
  // The text is looked up when the header is drawn, not when the module loads.
  headerTitle: () => <HeaderTitle text={strings('Camera.headerTitle')} color={WHITE} />,
  headerRight: () => <HeaderCloseButton color={WHITE} onPress={NavigationService.back} />,
});

/** Unlocks the vehicle whose code is scanned or typed. */
export function QRCamera({ navigation, route }: ScreenProps<'Camera'>) {
  const store = useStore();
  const isFocused = useIsFocused();
  const { bottom } = useSafeAreaInsets();
  const { ref: screen, overlap } = useKeyboardOverlap();
  const isAllowed = useCameraAccess();
  // Undefined while the camera starts.
  const [isRunning, setIsRunning] = useState<boolean>();
  // Has three values: false without permission or a working camera, true while it runs, and
  // undefined as long as either is unknown. The code below treats undefined differently from
  // false.
  const hasCamera = isAllowed && isRunning;
  const [isTyping, setIsTyping] = useState(false);
  const [isTorchOn, setIsTorchOn] = useState(false);
  const flow = useUnlock(route.params, hasCamera === true);
  const isScanning = flow.rentState === 'scanning';
  // Keeps its identity between renders, because two effects below depend on it and would otherwise
  // run after each render.
  const stopTyping = useCallback(() => {
    Keyboard.dismiss();
    setIsTyping(false);
  }, []);

  useEffect(() => {
    // The client shows no alert while it believes that one is open. Those of this screen must always show.
    const { alertErrorStatus } = store.getState().auth;
    // Passes the stored status back, so that only isOpen changes. Reading it with getState instead
    // of a selector keeps later changes from running this effect again.
    store.dispatch(setIsAlertOpen({ isOpen: false, alertErrorStatus }));
  }, [store]);

  useEffect(() => {
    // Undefined means that the permission isn't known yet. Only a definite refusal may open the
    // page.
    if (isAllowed !== false) return;
    const headerTitle = 'PermissionManagement.headerCamera';
    store.dispatch(setStatePermission({ headerTitle, type: 'camera', routeName: 'Camera' }));
    NavigationService.navigate('PermissionManagement');
  }, [isAllowed, store]);

  useEffect(() => {
    // Keyboard events reach every listener, whichever screen has the field. Without this check,
    // typing on a page above would open the code field here.
    if (!isFocused) return undefined;
    const keyboard = Keyboard.addListener('keyboardDidShow', () => setIsTyping(true));
    return () => keyboard.remove();
  }, [isFocused]);
  // Leads to the map, whereas the header's close button goes back one screen.
  useHardwareBack(() => NavigationService.navigate('Map'));

  // The camera may read the code while the rider types.
  useEffect(() => {
    // Once a code is accepted the footer disappears, so the keyboard must go with it.
    if (!isScanning) stopTyping();
  }, [isScanning, stopTyping]);

  useLayoutEffect(() => {
    // While the rider types, the header's back button closes only the field and stays on this
    // screen. A layout effect sets it before the change is painted.
    navigation.setOptions({
      headerLeft: () => (isTyping ? <HeaderBackButton color={WHITE} onPress={stopTyping} /> : null),
    });
  }, [navigation, isTyping, stopTyping]);

  // A refused camera gives false, not undefined, so the screen is ready: it shows the note and the
  // code field instead of waiting for a picture.
  const isReady = hasCamera !== undefined && !flow.isAsking;
  // Later elements lie over earlier ones: picture, shade, animation, controls. The footer stays 15
  // above the keyboard, or 30 above the safe area: an overlap of 300 gives 315, and no overlap
  // with an inset of 34 gives 64.
  return (
    <View ref={screen} style={s.screen}>
      {isAllowed && isFocused && (
        <CameraView
          torch={isTorchOn}
          paused={!flow.isReading}
          onCode={flow.onRead}
          onReady={setIsRunning}
          style={StyleSheet.absoluteFill}
        />
      )}
      <Shade />
      <View style={s.middle}>
        {isReady &&
          !isTyping &&
          (hasCamera || !isScanning ? (
            <UnlockAnimation rentState={flow.rentState} />
          ) : (
            <Text style={s.note}>{strings('Camera.noCameraForCode')}</Text>
          ))}
      </View>
      {isReady && isScanning && (
        <View style={[s.footer, { bottom: overlap ? overlap + 15 : bottom + 30 }]}>
          <CodeInputArea
            keyboardOpened={isTyping}
            isTorchOn={isTorchOn}
            onPressTorch={() => setIsTorchOn(!isTorchOn)}
            onPressType={() => setIsTyping(true)}
            // Closes the field here, too: the check of a booked vehicle may refuse at once, and scanning never stops.
            onChangeText={(text) => flow.onType(text) && stopTyping()}
          />
        </View>
      )}
      {flow.tutorial && (
        <RentalTutorialModal
          rentalTutorialData={flow.tutorial}
          onClose={flow.closeTutorial}
          displayPreRentalTutorial
        />
      )}
    </View>
  );
}

/** Keeps the white title and buttons readable before a bright picture. */
function Shade() {
  // At a height of 800 the shade is darkest down to 80, fades out by 240, stays clear until 576
  // and darkens again to the bottom edge.
  return (
    <View style={s.shade}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id="cameraShade" x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0.1" stopColor="#000000" stopOpacity={0.65} />
            <Stop offset="0.3" stopColor="#000000" stopOpacity={0} />
            <Stop offset="0.72" stopColor="#000000" stopOpacity={0} />
            <Stop offset="1" stopColor="#000000" stopOpacity={0.65} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill="url(#cameraShade)" />
      </Svg>
    </View>
  );
}

/**
 * The shade and the middle ignore touches, so they can't block what lies beneath them. The start
 * and end offsets follow the writing direction.
 */
const s = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#10151b' },
  // Of fixed height, so that the keyboard doesn't shrink it.
  shade: { position: 'absolute', top: 0, start: 0, end: 0, height, pointerEvents: 'none' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  note: { paddingHorizontal: 40, ...textStyles.body, textAlign: 'center', color: WHITE },
  footer: { position: 'absolute', start: 0, end: 0 },
});

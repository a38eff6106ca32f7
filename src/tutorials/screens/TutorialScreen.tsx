/*
 * Shows the tutorial slides as a screen and decides what follows them. Closing leads to the map
 * and leaves a waiting step unrun. Finishing leads to the map too, unless the route says that a
 * step is awaited: then that step runs and this screen is taken off the stack.
 */
import { StackActions } from '@react-navigation/native';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { HeaderCloseButton } from '@/ui/components/HeaderButtons';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { TutorialSlides } from '../components/TutorialSlides';
import { runWaitingStep } from '../opening';

const showMap = () => NavigationService.navigate('Map');

export function tutorialNavigationOptions({
  route,
}: ScreenProps<'Tutorial'>): NativeStackNavigationOptions {
  const colors = Colors.colors;
  return {
    headerTitle: '',
    headerTransparent: true,
    headerStyle: { backgroundColor: 'transparent' },
    headerShadowVisible: false,
    headerTintColor: colors.COLORMODE ? colors.BACKGROUND : colors.BLACK,
    gestureEnabled: false,
    // A route opened without params gets the close button.
    headerRight: () =>
      route.params?.hideCloseButton ? null : <HeaderCloseButton onPress={showMap} />,
  };
}

export function Tutorial({ navigation, route }: ScreenProps<'Tutorial'>) {
  const { customTutorialSlides, hideCloseButton, isAwaited } = route.params ?? {};
  // Like the close button: a mandatory tutorial can't be closed.
  useHardwareBack(() => {
    if (!hideCloseButton) showMap();
  });
  // `runWaitingStep` forgets the step before it calls it, so a second press while the screen
  // slides out doesn't run it again.
  const finish = () => {
    if (!isAwaited) {
      showMap();
      return;
    }
    runWaitingStep();
    // Removes only this screen, because the step may have opened another one above it.
    navigation.dispatch({
      ...StackActions.pop(),
      source: route.key,
      target: navigation.getState().key,
    });
  };
  return <TutorialSlides customSlides={customTutorialSlides} onClose={finish} />;
}

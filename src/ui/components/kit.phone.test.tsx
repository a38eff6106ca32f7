/*
 * Renders the shared components together with real navigators and overlay hosts, and checks what
 * only shows when they are combined: which layer is visible, which screen gets the back key, and
 * how the system's bar and the keyboard move a sheet or a form's foot. Most assertions go through
 * text, role or label, and these queries skip what is hidden from screen readers. A null result
 * therefore means hidden or gone, not necessarily unmounted.
 */
import {
  createNavigationContainerRef,
  NavigationContainer,
  StackActions,
  useNavigation,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import { type ComponentRef, type ReactNode, useState } from 'react';
import { DeviceEventEmitter, Keyboard, Platform, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { press } from '@/testing/press';
import { Button } from './Button';
import { ModalBottom } from './ModalBottom';
import { Overlay, OverlayHost } from './Overlay';
import { ProgressBar } from './ProgressBar';
import { Sheet } from './Sheet';
import { StatusBar } from './StatusBar';
import { Text } from './Text';
import { TextScreen } from './TextScreen';
import { useHardwareBack } from './useHardwareBack';

/**
 * Holds the open state itself, as a real caller would, so that closing runs its full course: the
 * icon calls close, the state changes, and the sheet then reports that it has closed. With a fixed
 * isOpen the body would never disappear.
 */
function Dialog({ coverScreen, onClosed }: { coverScreen: boolean; onClosed: () => void }) {
  const [isOpen, setIsOpen] = useState(true);
  const close = () => {
    onClosed();
    setIsOpen(false);
  };
  return (
    <ModalBottom isOpen={isOpen} coverScreen={coverScreen} closeModal={close} useCloseIcon>
      <Text>{'Body'}</Text>
    </ModalBottom>
  );
}

test.each([true, false])(
  'a sheet closes when its close icon is pressed (covers the screen: %s)',
  async (coverScreen) => {
    const onClosed = jest.fn();
    await render(
      <GestureHandlerRootView>
        <OverlayHost>
          <Dialog coverScreen={coverScreen} onClosed={onClosed} />
        </OverlayHost>
      </GestureHandlerRootView>,
    );
    expect(screen.getByText('Body')).toBeTruthy();
    await press('Close');
    expect(screen.queryByText('Body')).toBeNull();
    // Once for the icon, and once because the sheet has closed.
    expect(onClosed).toHaveBeenCalledTimes(2);
  },
);

/**
 * Lets a test push a screen from outside the rendered tree, where no hook can reach the navigator.
 */
const navigationRef = createNavigationContainerRef();

const Stack = createNativeStackNavigator<{
  Start: undefined;
  Home: undefined;
  TextScreen: { title: string; text: string };
}>();

/**
 * Needs the navigation context of the screen it belongs to. Inside an Overlay, the press only
 * works if the layer still gets that context, although OverlayHost stands outside the
 * NavigationContainer.
 */
function Guide() {
  const { navigate } = useNavigation<{ navigate: (name: string, params: object) => void }>();
  const open = () => navigate('TextScreen', { title: 'Guidelines', text: 'Park with care' });
  return <Button title="Read more" onPress={open} />;
}

const Home = () => (
  <Overlay>
    <Guide />
  </Overlay>
);

test('a layer belongs to its screen: it can navigate, and is hidden while another screen is open', async () => {
  await render(
    <OverlayHost>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Home" component={Home} />
          <Stack.Screen name="TextScreen" component={TextScreen} />
        </Stack.Navigator>
      </NavigationContainer>
    </OverlayHost>,
  );
  await press('Read more');
  expect(screen.getByText('Park with care')).toBeTruthy();
  // The layer's owner is still in the stack below, so its text must be hidden here and be back
  // after "Back", without being opened again.
  expect(screen.queryByText('Read more')).toBeNull();
  await press('Back');
  expect(screen.getByText('Read more')).toBeTruthy();
});

test('a layer that opens below another screen is hidden until its own screen is in front', async () => {
  // Home's content is a render callback, so a rerender with another isUp reaches the screen that
  // is already mounted. That way the layer can open while TextScreen covers Home.
  const app = (isUp: boolean) => (
    <OverlayHost>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Home">
            {() => (
              <>
                <Guide />
                {isUp && (
                  <Overlay>
                    <Text>No connection</Text>
                  </Overlay>
                )}
              </>
            )}
          </Stack.Screen>
          <Stack.Screen name="TextScreen" component={TextScreen} />
        </Stack.Navigator>
      </NavigationContainer>
    </OverlayHost>
  );
  const { rerender } = await render(app(false));
  await press('Read more');
  await rerender(app(true));
  expect(screen.queryByText('No connection')).toBeNull();
  await press('Back');
  expect(screen.getByText('No connection')).toBeTruthy();
});

test('a modal layer hides everything below it from screen readers, a plain one nothing', async () => {
  const app = (isModal: boolean) => (
    <OverlayHost>
      <Text>Map</Text>
      <Overlay>
        <Text>Sheet</Text>
      </Overlay>
      <Overlay isModal={isModal}>
        <Text>Question</Text>
      </Overlay>
    </OverlayHost>
  );
  const { rerender } = await render(app(true));
  expect(screen.getByText('Question')).toBeTruthy();
  // Both the page and the plain layer opened earlier are below the modal one, so neither may be
  // found. After the rerender all three are, which shows that they had stayed mounted.
  for (const text of ['Map', 'Sheet']) expect(screen.queryByText(text)).toBeNull();
  await rerender(app(false));
  for (const text of ['Map', 'Sheet', 'Question']) expect(screen.getByText(text)).toBeTruthy();
});

/**
 * Shared by the whole file and never cleared. The counts below hold because Page is rendered in
 * one test only.
 */
const leavePage = jest.fn();

function Page() {
  useHardwareBack(leavePage);
  return <Guide />;
}

// iPhones have no such key.
const testOnAndroid = Platform.OS === 'android' ? test : test.skip;

testOnAndroid('the back key belongs to the screen in front, not to one below it', async () => {
  await render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="Start">{() => null}</Stack.Screen>
        <Stack.Screen name="Home" component={Page} />
        <Stack.Screen name="TextScreen" component={TextScreen} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  // Emits the event that BackHandler listens to on Android, so the navigator and the hook compete
  // for it as they do for a real key.
  const pressBack = () => act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
  // Home is pushed over Start, so the navigator could go back from it as well. Page has to claim
  // the second key press for itself.
  await act(async () => navigationRef.dispatch(StackActions.push('Home')));
  await press('Read more');
  await pressBack();
  expect(screen.queryByText('Park with care')).toBeNull();
  // Page stays mounted below TextScreen and still hears the key, but its screen isn't focused, so
  // it declines and the navigator closes TextScreen. The second press finds Page in front.
  expect(leavePage).not.toHaveBeenCalled();
  await pressBack();
  expect(leavePage).toHaveBeenCalledTimes(1);
});

/**
 * Sets a bottom inset of 34, the number that the expected sizes below are built on.
 */
const aboveSystemBar = (children: ReactNode) => (
  <GestureHandlerRootView>
    <SafeAreaInsetsContext value={{ top: 0, left: 0, right: 0, bottom: 34 }}>
      {children}
    </SafeAreaInsetsContext>
  </GestureHandlerRootView>
);

test('a sheet that doesn’t slide in is in place in its first frame, before it is measured', async () => {
  // Stop 1 is the taller of the two, so an offset of 0 means fully in place. No layout event is
  // fired before the check.
  const sheet = { isOpen: true, stops: [200, 300], initialStop: 1, accessibilityLabel: 'Ride' };
  await render(aboveSystemBar(<Sheet {...sheet} animateOpening={false} />));
  expect(screen.getByLabelText('Ride')).toHaveStyle({ transform: [{ translateY: 0 }] });
});

test('the system’s bar takes no space from a sheet', async () => {
  await render(aboveSystemBar(<Sheet isOpen stops={[200, 300]} accessibilityLabel="Ride" />));
  // The taller stop plus the inset: 300 + 34 = 334. The content keeps its 300 points above the
  // bar.
  expect(screen.getByLabelText('Ride')).toHaveStyle({ height: 334 });
});

test('the foot of a form is above the system’s bar, and above a keyboard that is already open', async () => {
  const keyboard = { screenX: 0, screenY: 500, width: 390, height: 344 };
  const spies = [
    jest.spyOn(Keyboard, 'isVisible').mockReturnValue(true),
    jest.spyOn(Keyboard, 'metrics').mockReturnValue(keyboard),
  ];
  // Nothing is laid out in a test, so the first measurement is supplied: the view reaches from 730
  // to 730 + 80 = 810. The keyboard begins at 500 and covers 810 - 500 = 310 of it, which is the
  // expected bottom.
  jest
    .mocked<ComponentRef<typeof View>['measureInWindow']>(Object(View).prototype.measureInWindow)
    .mockImplementationOnce((tell) => tell(0, 730, 390, 80));
  await render(aboveSystemBar(<StatusBar />));
  const row = screen.getByRole('button', { name: 'Next' }).parent;
  expect(row).toHaveStyle({ bottom: 310 });
  expect(row?.parent).toHaveStyle({ marginBottom: 34 });
  // Keyboard is shared by all tests of the file. Without this, the StatusBar in the last test
  // would also find a keyboard open.
  for (const spy of spies) spy.mockRestore();
});

test('the progress bar’s colour follows the fraction, and stays if the next fraction has none', async () => {
  const colors = ['#ff0000', '#ffaa00', '#00ff00'];
  const bar = (state: number) => (
    <ProgressBar state={state} length={30} progressBarColors={colors} />
  );
  const { rerender } = await render(bar(0));
  // Three colours over a length of 30 give 10 steps each, and a boundary still belongs to the
  // colour before it: 10 is red, 11 orange. 31 is past the last colour and keeps the green of 21,
  // so the order of the rows matters.
  for (const [state, color] of [
    [10, '#ff0000'],
    [11, '#ffaa00'],
    [20, '#ffaa00'],
    [21, '#00ff00'],
    [31, '#00ff00'],
  ] as const) {
    await rerender(bar(state));
    expect(screen.getByRole('progressbar').children[0]).toHaveStyle({ backgroundColor: color });
  }
});

test('the button at the foot of a form works as soon as it is enabled', async () => {
  const goOn = jest.fn();
  const foot = (disabled?: boolean) => (
    <StatusBar lengthDots={2} active={1} press={goOn} disabled={disabled} />
  );
  // Without a value for disabled the button is expected to be disabled; only an explicit false
  // enables it. The press follows at once, so a guard period after enabling would fail the test.
  const { rerender } = await render(foot());
  expect(screen.getByRole('button', { name: 'Next' })).toBeDisabled();
  await rerender(foot(false));
  await press('Next');
  expect(goOn).toHaveBeenCalledTimes(1);
});

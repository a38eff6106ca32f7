/*
 * Tests the menu inside a real drawer and stack, with the app's own store and NavigationService.
 * openMenu signs a rider in, renders the navigators and opens the drawer; each test then acts and
 * looks for the rider's name as the sign that the menu is there.
 */
import { createDrawerNavigator } from '@react-navigation/drawer';
import { DrawerActions, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { NavigationService, navigationRef } from '@/core/navigation';
import { links } from '@/platform/links';
import { configureStore } from '@/shell/store';
import { getCustomerSuccess, isSignedInSuccess } from '@/signin/store/actions';
import { press } from '@/testing/press';
import operator from '../../../operator/operator.json';
import { Profile } from './Profile';

const Drawer = createDrawerNavigator();
const Stack = createNativeStackNavigator();
/**
 * The screens behind the menu matter by name alone, as targets for navigate.
 */
const Nothing = () => null;
const Screens = () => (
  <Stack.Navigator>
    <Stack.Screen name="Map" component={Nothing} />
    <Stack.Screen name="FAQ" component={Nothing} />
  </Stack.Navigator>
);

async function openMenu() {
  const store = configureStore();
  // The menu draws its content only for an authorized rider, and the name looked for later comes
  // from this customer, so both are in the store before rendering.
  store.dispatch(isSignedInSuccess());
  store.dispatch(getCustomerSuccess({ firstName: 'Mia', lastName: 'Lindner' }));
  await render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Drawer.Navigator drawerContent={(props) => <Profile {...props} />}>
          <Drawer.Screen name="SignedIn" component={Screens} />
        </Drawer.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  // The container attaches the ref when it renders, so the drawer can't be opened earlier.
  await act(() => navigationRef.dispatch(DrawerActions.openDrawer()));
  return store;
}

test('the menu stays open when the app navigates to the map behind it', async () => {
  await openMenu();
  await act(() => NavigationService.navigate('Map'));
  expect(screen.getByText('Mia Lindner')).toBeOnTheScreen();
  await act(() => NavigationService.navigate('FAQ'));
  // queryByText gives null where getByText would throw, which a check for absence needs.
  expect(screen.queryByText('Mia Lindner')).toBeNull();
});

test('the menu opens a mail to the support, and signs out', async () => {
  // Both calls are stubbed, so the test needs no mail app and can read the address that is passed
  // to `open`.
  const open = jest.spyOn(links, 'open').mockResolvedValue();
  jest.spyOn(links, 'canOpen').mockResolvedValue(true);
  const store = await openMenu();
  await press('Support email');
  expect(open).toHaveBeenCalledWith(`mailto:${operator.supportEmail}`);
  await press('Sign Out');
  expect(store.getState().auth.isAuthorized).toBe(false);
  expect(screen.queryByText('Mia Lindner')).toBeNull();
});

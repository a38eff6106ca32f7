/*
 * Checks when a link that needs a sign-in is followed: after the rider has reached the map, and
 * not after a sign-out or the choice of another vehicle. No real screen opens. `navigate` only
 * records where the app wants to go, while `lookAt` sets the current screen and wakes the code
 * that waits for a move. `follow` hands a link to the router while the rider is signed out, so
 * that it is kept, and the tests then sign in and let time pass.
 */
import type { Action } from '@reduxjs/toolkit';
import { currentScreen, NavigationService, navigationRef, type RouteName } from '@/core/navigation';
import type { Vehicle } from '@/core/records/vehicle';
import { getAllVehiclesSuccess, selectSharingVehicleSuccess } from '@/map/store/actions';
import {
  appLoaded,
  getCustomer,
  getTermsAndConditionsByVehicle,
  logoutUser,
  setInitialRoute,
} from '@/signin/store/actions';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import { beginAnew } from '@/wallet/store/wallet.fixture';

const app = setUpApp({ rider: false });

let navigate: jest.SpyInstance;

beforeEach(async () => {
  // Signing out also drops a link that the test before has left waiting.
  await signOut();
  navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  navigate.mockClear();
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  // Spied on but not replaced, so that `lookAt` can find the registered listeners in the recorded
  // calls.
  jest.spyOn(navigationRef, 'addListener');
});

async function signOut() {
  app.store.dispatch(logoutUser());
  // After a sign-out, the app starts again from its splash screen.
  app.store.dispatch(appLoaded());
  await pass(1000);
}

/**
 * Changing the current route alone would wake nobody, so each recorded listener is called as well,
 * whatever event it was registered for.
 */
function lookAt(name: RouteName) {
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: name, name } as never);
  for (const [, hear] of jest.mocked(navigationRef.addListener).mock.calls) hear({} as never);
}

/**
 * Goes straight to the router, past `setInitialRoute`, so the link isn't noted as the newest one
 * that may be repeated after a session ends.
 */
function follow(path = 'promotions?code=GIFT') {
  const { profileConfig } = require('@/core/config') as typeof import('@/core/config');
  const { LinkingService } = require('./linkingService') as typeof import('./linkingService');
  LinkingService.linkRoute(`${profileConfig.deepLinkUrl}${path}`);
}

const isFollowed = () => navigate.mock.calls.some(([name]) => name === 'Promotions');

test('a link waits until the rider who has followed it is on the map, and is not kept for the next rider', async () => {
  async function signIn(index: number, stopsAt: RouteName) {
    lookAt(stopsAt);
    await app.signIn(app.world.sampleRiders[index] ?? { email: '', password: '' });
    await pass(4000);
    return isFollowed();
  }

  follow();
  expect(await signIn(0, 'EditProfile')).toBe(false);
  // The first rider stopped short of the map, so the link is still waiting here. The sign-out must
  // drop it, or the second rider would be led to the promotions.
  await signOut();
  expect(await signIn(1, 'Map')).toBe(false);
  await signOut();
  follow();
  // The map first opens the page that asks for the exact position.
  expect(await signIn(0, 'PermissionManagement')).toBe(false);
  lookAt('Map');
  await pass(2000);
  expect(isFollowed()).toBe(true);

  await signOut();
  // Without this, the link followed above would still count for `isFollowed`.
  navigate.mockClear();
  // If the request for the rider's record fails, the link must not be followed, even on the map.
  app.world.answers.arrange({ method: 'GET', path: '/customers', status: 500, times: 0 });
  follow();
  expect(await signIn(0, 'Map')).toBe(false);
});

test('a link is followed again if the rider had to sign in again right after it', async () => {
  const [rider = { email: '', password: '' }] = app.world.sampleRiders;
  lookAt('Map');
  await app.signIn(rider);
  await pass(4000);
  app.world.sessions.revokeAll();
  const { profileConfig } = require('@/core/config') as typeof import('@/core/config');
  // Dispatched instead of calling `follow`, because the saga notes the link and its time from this
  // action. When the reload below finds the session revoked, the link is less than a minute old
  // and is put back to wait for the next `appLoaded`.
  app.store.dispatch(setInitialRoute(`${profileConfig.deepLinkUrl}promotions?code=GIFT`));
  app.store.dispatch(getCustomer({ forceReload: true }));
  await pass(3000);
  expect([isFollowed(), dismissAlerts().length]).toEqual([true, 1]);
  // The session has ended, so the app starts again from its splash screen.
  app.store.dispatch(appLoaded());
  // Only what is opened after the second sign-in may count from here.
  navigate.mockClear();
  await app.signIn(rider);
  await pass(4000);
  expect(isFollowed()).toBe(true);
});

test('a link waits for the map, even if the bank that takes the sign-up fee leads back to the wallet', async () => {
  // Here the app's own navigation moves the current screen, so the sign-up can really lead away
  // from the map.
  navigate.mockImplementation(lookAt);
  follow();
  await pass(1000);
  // The sign-in ends on the map.
  lookAt('Map');
  await beginAnew(app, { signupFeeSettled: false, paymentState: 'NONE' });
  expect(currentScreen()).toBe('SignUpAllPayment');
  // The bank leads back to the wallet. That isn't the map, so the link has to go on waiting.
  lookAt('Payment');
  await pass(2000);
  expect(isFollowed()).toBe(false);
  lookAt('Map');
  await pass(2000);
  expect(isFollowed()).toBe(true);
});

test('a waiting link to a vehicle is dropped once the rider chooses another one', async () => {
  const [linked, other] = [{ id: 1, code: 'AB12' } as Vehicle, { id: 2, code: 'CD34' } as Vehicle];
  async function opensAfter(choice: Action) {
    follow(`vehicle/${linked.code}`);
    lookAt('EditProfile');
    await app.signIn(app.world.sampleRiders[0] ?? { email: '', password: '' });
    await pass(4000);
    navigate.mockClear();
    // The vehicles must be known before the choice. The saga looks up the pressed id and compares
    // that vehicle with the link: id 1 is AB12 and keeps the link, id 2 is CD34 and drops it. An
    // unknown vehicle would leave the link waiting.
    app.store.dispatch(getAllVehiclesSuccess([linked, other]));
    app.store.dispatch(choice);
    lookAt('Map');
    await pass(2000);
    const isOpened = navigate.mock.calls.some(([, params]) => params?.link?.vehicleCode);
    await signOut();
    return isOpened;
  }
  // Pressing a vehicle loads its terms, even if the rider has to complete their profile first.
  expect(await opensAfter(getTermsAndConditionsByVehicle({ vehicleId: linked.id }))).toBe(true);
  expect(await opensAfter(getTermsAndConditionsByVehicle({ vehicleId: other.id }))).toBe(false);
  expect(await opensAfter(selectSharingVehicleSuccess(other))).toBe(false);
});

test('if the phone ends the app while a link waits, the link opens at the next start, and only then', async () => {
  follow();
  // Any screen but the map will do; the link must still be waiting when the app ends.
  lookAt('PaymentWebView');
  await app.signIn(app.world.sampleRiders[0] ?? { email: '', password: '' });
  await pass(4000);
  const opensAtStart = async () => {
    await app.reopen();
    // The restarted app has its own navigation module, so the spies from `beforeEach` don't reach
    // it and are set up again.
    const anew = require('@/core/navigation') as typeof import('@/core/navigation');
    const opened = jest.spyOn(anew.NavigationService, 'navigate').mockImplementation();
    jest.spyOn(anew.navigationRef, 'isReady').mockReturnValue(true);
    jest.spyOn(anew.navigationRef, 'getCurrentRoute').mockReturnValue({ key: '', name: 'Map' });
    // Stands in for the navigator's `onReady`, which the kept link waits for before it is
    // followed.
    anew.navigatorMounted();
    await pass(2000);
    return opened.mock.calls.some(([name]) => name === 'Promotions');
  };
  expect(await opensAtStart()).toBe(true);
  // The kept link is cleared just before it is followed, so the second start finds none.
  expect(await opensAtStart()).toBe(false);
});

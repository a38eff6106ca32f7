import { currentScreen, NavigationService, navigationRef, type RouteName } from '@/core/navigation';
import { appLoaded, logoutUser } from '@/signin/store/actions';
import { pass, setUpApp } from '@/testing/app';
import { beginAnew } from '@/wallet/store/wallet.fixture';

const app = setUpApp({ rider: false });

let navigate: jest.SpyInstance;

beforeEach(() => {
  navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  navigate.mockClear();
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'addListener');
});

async function signOut() {
  app.store.dispatch(logoutUser());
  // The splash screen starts anew.
  app.store.dispatch(appLoaded());
  await pass(1000);
}

afterEach(async () => {
  app.world.answers.clear();
  await signOut();
});

function lookAt(name: RouteName) {
  jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue({ key: name, name } as never);
  for (const [, hear] of jest.mocked(navigationRef.addListener).mock.calls) hear({} as never);
}

function follow() {
  const { profileConfig } = require('@/core/config') as typeof import('@/core/config');
  const { LinkingService } = require('./linkingService') as typeof import('./linkingService');
  LinkingService.linkRoute(`${profileConfig.deepLinkUrl}promotions?code=GIFT`);
}

const isFollowed = () => navigate.mock.calls.some(([name]) => name === 'Promotions');

test('a link waits for the rider who has followed it, and not for the next', async () => {
  async function signIn(index: number, stopsAt: RouteName) {
    lookAt(stopsAt);
    await app.signIn(app.world.sampleRiders[index] ?? { email: '', password: '' });
    await pass(4000);
    return isFollowed();
  }

  follow();
  expect(await signIn(0, 'EditProfile')).toBe(false);
  await signOut();
  expect(await signIn(1, 'Map')).toBe(false);
  await signOut();
  follow();
  // The new map asks for the exact place first, by itself.
  expect(await signIn(0, 'PermissionManagement')).toBe(false);
  lookAt('Map');
  await pass(2000);
  expect(isFollowed()).toBe(true);

  await signOut();
  navigate.mockClear();
  app.world.answers.arrange({ method: 'GET', path: '/customers', status: 500, times: 0 });
  follow();
  expect(await signIn(0, 'Map')).toBe(false);
});

test('a link waits for the map where the sign-up fee is confirmed at a bank, whose way back is the wallet', async () => {
  navigate.mockImplementation(lookAt);
  follow();
  await pass(1000);
  // The sign-in ends there.
  lookAt('Map');
  await beginAnew(app, { signupFeeSettled: false, paymentState: 'NONE' });
  expect(currentScreen()).toBe('SignUpAllPayment');
  lookAt('Payment');
  await pass(2000);
  expect(isFollowed()).toBe(false);
  lookAt('Map');
  await pass(2000);
  expect(isFollowed()).toBe(true);
});

/*
 * Checks that the account a rider chooses ends up in the request that starts the ride, whichever
 * way it starts. The sheet's way takes the account from the balance in the store, while the code's
 * way types the vehicle's code and then answers with an account. Both run after the ride fixture
 * has begun and the groups are loaded, and the body sent to the backend shows who pays.
 */
import { renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { MapScreenContext, type MapScreenValue } from '@/map/mapScreen/MapScreenContext';
import { selectSharingVehicleSuccess } from '@/map/store/actions';
import { setSelectedBalance } from '@/payments/store/actions';
import { answer, groupsOf } from '@/profile/business/store/business.fixture';
import { pass } from '@/testing/app';
import { begin, sent, setUpRide, store, VEHICLE } from './store/ride.fixture';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // The hooks are rendered without a navigator, so the focus is reported by this stub.
  useIsFocused: () => true,
}));
jest.mock('./unlock/UnlockAnimation', () => ({ SCANNED_DURATION: 0 }));

const app = setUpRide();
const groups = groupsOf(app);

function wrapper({ children }: { children: ReactNode }) {
  // The hooks get a context with just this one member, hence the cast.
  const mapScreen = { getDeepLinkRef() {} } as unknown as MapScreenValue;
  return (
    <Provider store={store}>
      <MapScreenContext value={mapScreen}>{children}</MapScreenContext>
    </Provider>
  );
}

async function press(account: string) {
  // Required here rather than imported at the top, so this line runs after begin().
  const { useRideStart } =
    require('./sheets/useRideStart') as typeof import('./sheets/useRideStart');
  const { result } = await renderHook(useRideStart, { wrapper });
  store.dispatch(selectSharingVehicleSuccess({ id: VEHICLE }));
  store.dispatch(setSelectedBalance(account));
  result.current.rent();
}

async function typeCode(account: string) {
  const { useUnlock } = require('./unlock/useUnlock') as typeof import('./unlock/useUnlock');
  const { result } = await renderHook(() => useUnlock(undefined, false), { wrapper });
  result.current.onType(String(VEHICLE));
  // The typed code gets two seconds to take effect before the account is answered.
  await pass(2000);
  answer(account);
}

const company = { type: 'BUSINESS', userGroupCode: 'LANG42' };
const rider = { type: 'PERSONAL', userGroupCode: null };

test.each([
  ["the vehicle's sheet", 'company', () => press('business'), company],
  ["the vehicle's sheet", 'rider', () => press('default'), rider],
  ["the vehicle's code", 'company', () => typeCode('Business'), company],
  ["the vehicle's code", 'rider', () => typeCode('Personal'), rider],
])('a ride from %s is paid by the %s that was chosen', async (_way, _payer, ask, payer) => {
  await begin();
  // The rider joins before the load, so that the loaded groups can reflect it.
  groups.others().members.add(app.rider);
  await groups.load();
  await ask();
  await pass(3000);
  // Matching against an array also checks its length, so a second request would fail the test.
  expect(sent('/rentals')).toMatchObject([{ body: payer }]);
});

/*
 * Renders the network notices over the map and checks when their texts come and go. The tests
 * drive them through the store, with connection changes and a request error, and read only what is
 * on the screen. show has to run first in each test, because the dispatching helpers use the store
 * that it assigns.
 */
import { act, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import {
  getAppSettingsByKeySuccess,
  setNetInfo,
  setNetworkRequestError,
} from '@/signin/store/actions';
import { press } from '@/testing/press';
import { show as showOverMap } from '@/testing/show';
import { NetworkTimeout } from './NetworkTimeout';
import { NoConnection } from './NoConnection';
import { SlowNetwork } from './SlowNetwork';

let store: Awaited<ReturnType<typeof showOverMap>>;

async function show(overlays: ReactElement) {
  store = await showOverMap(overlays);
}

/**
 * The async act lets the updates that follow an action finish before the next expectation reads
 * the screen.
 */
const dispatch = (action: Parameters<typeof store.dispatch>[0]) =>
  act(async () => {
    store.dispatch(action);
  });
const connection = (type: string, effectiveType = 'unknown') =>
  dispatch(setNetInfo({ type, effectiveType }));
const pass = (milliseconds: number) => act(async () => jest.advanceTimersByTime(milliseconds));

const panel = () => screen.queryByText("We're unable to load");
const sheet = () => screen.queryByText("We're unable to connect");

describe('a lost connection', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('covers the map after five seconds, and no longer than it lasts', async () => {
    await show(<NoConnection />);
    await connection('none');
    await pass(4000);
    await connection('wifi');
    // The wait begun by the first loss would end within these five seconds, so a timer that
    // survived the return of wifi would show the panel.
    await pass(5000);
    expect(panel()).toBeNull();
    await connection('none');
    await pass(4000);
    // A repeated report of the same loss must not restart the wait: 4000 ms before it and 1000 ms
    // after it make up the five seconds.
    await connection('none');
    expect(panel()).toBeNull();
    await pass(1000);
    expect(panel()).toBeOnTheScreen();
    await connection('wifi');
    expect(panel()).toBeNull();
  });

  test('makes room for the notice about a request without an answer', async () => {
    await show(
      <>
        <NoConnection />
        <NetworkTimeout />
      </>,
    );
    // No connection is reported here, so the state that show leaves has to count as lost already.
    await pass(5000);
    expect(panel()).toBeOnTheScreen();
    await dispatch(setNetworkRequestError(true));
    expect(panel()).toBeNull();
    expect(sheet()).toBeOnTheScreen();
  });
});

test('support can be called only where the tenant has a number', async () => {
  await show(<NetworkTimeout />);
  await dispatch(setNetworkRequestError(true));
  const call = () => screen.queryByRole('button', { name: 'Call Support' });
  expect(call()).toBeNull();
  await dispatch(
    getAppSettingsByKeySuccess([{ key: 'support.methods', value: { phone: '+43155' } }]),
  );
  await press('Call Support');
  expect(screen.getByText('Call +43155')).toBeOnTheScreen();
  await press('Cancel');
  expect(screen.queryByText('Call +43155')).toBeNull();
});

test('the notice about a slow connection stays away once it is closed', async () => {
  await show(<SlowNetwork />);
  const notice = () => screen.queryByText('Slow internet connection');
  expect(notice()).toBeNull();
  await connection('cellular', '2g');
  expect(notice()).toBeOnTheScreen();
  await press('Close');
  // Going to 4g and back makes the connection slow anew, and even that must not bring back a
  // closed notice.
  await connection('cellular', '4g');
  await connection('cellular', '2g');
  expect(notice()).toBeNull();
});

/*
 * Checks when requests give up and when they aren't sent at all. `fetch` never answers and only
 * rejects when its signal is aborted, so a request that has gone out can end only through its own
 * limit. The timers are fake, and each test moves them to just before and just after the moment in
 * question.
 */
import { buildValues } from '@/platform/buildValues';
import { connectivity } from '@/platform/connectivity';
import { device } from '@/platform/device';
import { location } from '@/platform/location';
import { rootReducer } from '@/shell/rootReducer';
import { dismissAlerts } from '@/testing/app';
import { TENANT_BASIC_INFO } from '../constants';
import { connectStore } from '../store/access';
import { network } from './network';
import { checkIfUrlResponseIsValid, resolveTenant } from './tenant';
import { currentToken } from './tokens';

/** A network that takes every request and answers none. */
const silence = jest
  .spyOn(globalThis, 'fetch')
  .mockImplementation(
    (_url, options) =>
      new Promise((_resolve, reject) => options?.signal?.addEventListener('abort', reject)),
  );

const state = rootReducer(undefined, { type: 'start' });

/**
 * With a stored tenant no look-up is needed, so the request under test is the only call of
 * `fetch`.
 */
function knowTenant() {
  const tenant = {
    uuid: buildValues.TENANT,
    authUrl: 'https://auth.example',
    coreUrl: 'https://core.example',
  };
  localStorage.setItem(TENANT_BASIC_INFO, JSON.stringify(tenant));
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation();
  localStorage.clear();
  silence.mockClear();
  connectStore({ getState: () => state, dispatch: (action) => action });
});
afterEach(() => jest.useRealTimers());

test.each([
  [
    'a GET',
    () => {
      knowTenant();
      return network.get('/branches');
    },
  ],
  ['the tenant’s look-up', resolveTenant],
  ['a probe', () => checkIfUrlResponseIsValid('https://core.example')],
  [
    'the renewal of the token',
    () => {
      // The access token expired long ago but the refresh token is still good, so `currentToken`
      // has to ask the backend.
      const stored = {
        TOKEN: 'old',
        EXPIRES: '1',
        REFRESHTOKEN: 'r',
        EXPIRESREFRESH: '9999999999',
      };
      for (const [key, value] of Object.entries(stored))
        localStorage.setItem(`secure:${key}`, value);
      return currentToken('https://auth.example');
    },
  ],
])('%s ends after 20 s of silence', async (_, request: () => Promise<unknown>) => {
  const ended = jest.fn();
  // Only the time matters here, so `ended` takes both outcomes.
  request().then(ended, ended);
  await jest.advanceTimersByTimeAsync(19_900);
  // At 19.9 s the single call shows that the request really went out and was not repeated; at 20.1
  // s it must be over.
  expect(silence).toHaveBeenCalledTimes(1);
  expect(ended).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(200);
  expect(ended).toHaveBeenCalled();
});

function limitRentals(requestTimeout: number) {
  // The copy keeps the short limit out of `state`, which the other tests share.
  const impatient = structuredClone(state);
  const handling = { additionalNetworkHandling: true, requestTimeout };
  impatient.auth.settings['network.handling'] = handling;
  connectStore({ getState: () => impatient, dispatch: (action) => action });
}

test.each([
  ['/rentals/7/operation', 8000],
  ['/rentals/7/requirements/end', 20_000],
])('where a tenant gives rental requests 8 s, %s has %i ms', async (path, limit) => {
  knowTenant();
  limitRentals(8000);
  const ended = jest.fn();
  network.post(path).catch(ended);
  await jest.advanceTimersByTimeAsync(limit - 100);
  expect(ended).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(200);
  expect(ended).toHaveBeenCalled();
});

test('an iPhone that finds no position sends the end of a ride in time, however short the limit is', async () => {
  knowTenant();
  limitRentals(4000);
  const phone = jest.replaceProperty(device, 'os', 'ios');
  jest.spyOn(location, 'requestPermission').mockResolvedValueOnce(true);
  // This position never arrives. The request must go out without it by 2.1 s, well within the
  // limit of 4 s.
  jest.spyOn(location, 'getFix').mockReturnValueOnce(new Promise(() => {}));
  network.post('/rentals/7/operation').catch(() => undefined);
  await jest.advanceTimersByTimeAsync(2100);
  // Restored before the check, so that a failure doesn't leave later tests on an iPhone.
  phone.restore();
  expect(silence).toHaveBeenCalledTimes(1);
});

test('without a connection a POST is not sent, and the rider is told if they have asked for it', async () => {
  knowTenant();
  const offline = { type: 'none', effectiveType: 'unknown' } as const;
  jest.spyOn(connectivity, 'fetch').mockResolvedValue(offline);
  const failed = jest.fn();
  network.post('/rentals').catch(failed);
  await jest.advanceTimersByTimeAsync(100);
  expect(failed).toHaveBeenCalledWith(expect.objectContaining({ name: 'NotSent' }));
  expect(silence).not.toHaveBeenCalled();
  expect(dismissAlerts()).toEqual([expect.stringContaining('check your network connection')]);
  // An app event fails in the same way, but the rider hasn't asked for it, so no alert appears.
  network.post('/userevents?type=APP_ACTIVATE').catch(failed);
  await jest.advanceTimersByTimeAsync(100);
  expect(failed).toHaveBeenCalledTimes(2);
  expect(dismissAlerts()).toEqual([]);
});

test('a POST goes out over whatever connection there is', async () => {
  knowTenant();
  // An unusual type of connection must not be mistaken for none.
  jest
    .spyOn(connectivity, 'fetch')
    .mockResolvedValue({ type: 'bluetooth', effectiveType: 'unknown' });
  network.post('/rentals').catch(() => undefined);
  await jest.advanceTimersByTimeAsync(100);
  expect(silence).toHaveBeenCalled();
});

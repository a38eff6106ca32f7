import { connectStore } from '@/core/store/access';
import { arriveFromOutside } from '@/platform/appState/index.web';
import { isSignedIn } from '@/signin/store/actions';
import { watchAppState } from './watchAppState';

test.each([
  ['in the app the start chain runs again', { appLoaded: true }, [isSignedIn()]],
  ['a running start is left alone', { isInitialIsSignedInProgress: true }, []],
  ['the splash screen that waits for a connection begins by itself', {}, []],
  [
    'a demanded update is looked at again',
    { updateAppVersion: true },
    [isSignedIn({ firstOpen: true })],
  ],
])('%s', async (_, auth, expected) => {
  const dispatch = jest.fn();
  const store = { dispatch, getState: () => ({ auth }) } as never;
  connectStore(store);
  const stop = watchAppState(store);
  arriveFromOutside(() => undefined);
  // The start comes last, after two looks at the device.
  await new Promise(setImmediate);
  stop();
  expect(dispatch.mock.calls.length).toBeGreaterThan(3);
  expect(dispatch.mock.calls.flat().filter(isSignedIn.match)).toEqual(expected);
});

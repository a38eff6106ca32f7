/*
 * Checks phone code against the mocked kits: opening outside addresses, hiding the app in the app
 * switcher, and values that are fixed when the app is built. Expected calls depend on
 * `Platform.OS`, so the same tests serve both systems. The build tests load modules afresh under
 * temporary environment variables.
 */
import { Linking, Platform } from 'react-native';
import { openExternalURL } from '@/core/utils/addresses';
import operator from '../../operator/operator.json';
import { hideFromAppSwitcher } from './appSwitcher';

test('an address is opened even if the app has not declared its scheme', async () => {
  // The mocked `canOpenURL` answers false or rejects for `mailto:`, so this passes only if the
  // address is opened regardless of that answer.
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  expect(await openExternalURL('mailto:help@velmora.example')).toBeUndefined();
  expect(open).toHaveBeenCalledWith('mailto:help@velmora.example');
});

test('the app switcher can show the app again, and an iPhone still allows screenshots', () => {
  const kit: Record<string, jest.Mock> = jest.requireMock('expo-screen-capture');
  // Lists the functions called so far in the order in which the mock defines them, not in the
  // order of the calls. Hiding is defined before showing on both systems.
  const calls = () => Object.keys(kit).filter((name) => Number(kit[name]?.mock.calls.length) > 0);
  const show = hideFromAppSwitcher();
  const isIos = Platform.OS === 'ios';
  const hidden = isIos ? 'enableAppSwitcherProtectionAsync' : 'preventScreenCaptureAsync';
  expect(calls()).toEqual([hidden]);
  show();
  const shown = isIos ? 'disableAppSwitcherProtectionAsync' : 'allowScreenCaptureAsync';
  expect(calls()).toEqual([hidden, shown]);
});

describe('build values', () => {
  // The variables are set before the modules are loaded again, because values read at loading
  // would otherwise be old. Afterwards they are deleted, not restored, so the next test starts
  // without them.
  function built(values: Record<string, string>) {
    Object.assign(process.env, values);
    jest.resetModules();
    const { buildValues }: typeof import('./buildValues') = require('./buildValues');
    const { servedStyle }: typeof import('./map/servedStyle') = require('./map/servedStyle');
    const style = servedStyle('mapbox://styles/own/day');
    for (const name of Object.keys(values)) delete process.env[name];
    return { ...buildValues, style };
  }

  test('a tenant’s build has the provider’s map style, and links begin with the operator’s scheme', () => {
    expect(built({ EXPO_PUBLIC_DEEP_LINK_URL: '' })).toMatchObject({
      SANDBOX_CITY: undefined,
      DEEP_LINK_URL: `${operator.scheme}://`,
      style: 'mapbox://styles/own/day',
    });
  });

  test('a build for the sandbox has the sandbox’s map style, even with a real token', () => {
    // `own/day` from the style's address becomes the query value `own%2Fday`, with its slash
    // encoded.
    expect(
      built({
        EXPO_PUBLIC_SANDBOX_URL: 'http://10.0.0.2:8081',
        EXPO_PUBLIC_MAPBOX_PUBLIC_ACCESS_TOKEN: 'own',
      }),
    ).toMatchObject({
      MAPBOX_PUBLIC_ACCESS_TOKEN: 'own',
      style: 'http://10.0.0.2:8081/map/style.json?style=own%2Fday',
    });
  });
});

// What the generated Android and iOS projects will hold, asked of Expo without generating them.
import assert from 'node:assert/strict';
import { existsSync, globSync, readFileSync } from 'node:fs';
import { expoWith } from './expo.ts';

interface Entry {
  $: Record<string, string>;
}

interface Introspected {
  icon?: string;
  plugins: (string | [string, Record<string, unknown>])[];
  ios: { appleTeamId?: string };
  android: { adaptiveIcon?: { foregroundImage?: string } };
  _internal: {
    modResults: {
      android: {
        manifest: {
          manifest: { 'uses-permission': Entry[]; application: { 'meta-data': Entry[] }[] };
        };
      };
      ios: { infoPlist: Record<string, unknown>; podfileProperties: Record<string, string> };
    };
  };
}

async function introspect(values: Record<string, string>) {
  const output = await expoWith(values, 'config', '--type', 'introspect', '--json');
  const config: Introspected = JSON.parse(output);
  const options = new Map(config.plugins.filter((plugin) => typeof plugin !== 'string'));
  const optionsOf = (name: string) => options.get(name) ?? {};
  return { config, optionsOf, ...config._internal.modResults };
}

/** What Android's Gradle plugin refuses in a kit: then no app can be built at all (scripts/patchKits.js). */
const REFUSED = /getDefaultProguardFile\(['"]proguard-android\.txt['"]\)|jcenter\(\)/;

function checkBuildFiles() {
  const files = globSync('node_modules/{*,@*/*}/android/**/*.gradle{,.kts}');
  assert(files.length > 30, 'The build files of the kits are not where they were');
  const refused = files.filter((file) => REFUSED.test(readFileSync(file, 'utf8')));
  assert.deepEqual(refused, [], 'Gradle refuses these build files');
}

const isFile = (path: unknown) => typeof path === 'string' && existsSync(path);

export async function checkNativeConfig() {
  checkBuildFiles();
  const [bare, keyed] = await Promise.all([
    introspect({ SENTRY_AUTH_TOKEN: '' }),
    introspect({ SENTRY_AUTH_TOKEN: 'any', APPLE_TEAM_ID: 'TEAM123456' }),
  ]);
  const { config, optionsOf, android, ios } = bare;
  const { manifest } = android.manifest;

  assert(isFile(config.icon), 'The app has no icon');
  assert(isFile(config.android.adaptiveIcon?.foregroundImage), 'Android has no adaptive icon');
  assert(isFile(optionsOf('expo-splash-screen').image), 'The native splash has no picture');
  assert([optionsOf('expo-font').fonts].flat().some(isFile), 'The icon font is not in the build');

  const asked = manifest['uses-permission']
    .filter(({ $ }) => $['tools:node'] !== 'remove')
    .map(({ $ }) => $['android:name']?.replace('android.permission.', ''));
  for (const name of ['INTERNET', 'CAMERA', 'ACCESS_FINE_LOCATION']) {
    assert(asked.includes(name), `Android does not ask for ${name}`);
  }
  for (const name of ['SYSTEM_ALERT_WINDOW', 'ACCESS_BACKGROUND_LOCATION']) {
    assert(!asked.includes(name), `Android asks for ${name}, which nothing uses`);
  }
  // iOS ends an app that uses one of these without saying what for.
  for (const use of ['Camera', 'PhotoLibrary', 'LocationWhenInUse']) {
    assert(ios.infoPlist[`NS${use}UsageDescription`], `iOS has no reason for ${use}`);
  }

  const suppressed = manifest.application[0]?.['meta-data'].find(
    ({ $ }) => $['android:name'] === 'com.onesignal.suppressLaunchURLs',
  );
  assert(suppressed?.$['android:value'] === 'true', 'Android opens a notice’s address twice');
  assert(ios.infoPlist.OneSignal_suppress_launch_urls, 'iOS opens a notice’s address twice');
  const target = optionsOf('onesignal-expo-plugin').iPhoneDeploymentTarget;
  assert(
    target && target === ios.podfileProperties['ios.deploymentTarget'],
    'The notification extension targets another iOS than the app',
  );
  assert(keyed.config.ios.appleTeamId === 'TEAM123456', 'The notification extension has no team');

  const uploads = [bare, keyed].map(
    (build) => !build.optionsOf('@sentry/react-native').disableAutoUpload,
  );
  assert.deepEqual(
    uploads,
    [false, true],
    'Source maps are uploaded exactly when there is a token',
  );
}

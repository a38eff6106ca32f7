// Checks that the Android and iOS projects can be generated, and that they have what the app needs.
import assert from 'node:assert/strict';
import {
  copyFileSync,
  existsSync,
  globSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
} from 'node:fs';
import { resolve } from 'node:path';
import permissions from '../native/permissions.json' with { type: 'json' };
import { expoWith } from './expo.ts';

/**
 * An XML element as the parsed manifest holds it: its attributes lie under `$`, with their
 * prefixes, as in `android:name` or `tools:node`.
 */
interface Entry {
  $: Record<string, string>;
}

/**
 * Covers just the fields that the checks read. `JSON.parse` doesn't verify them, so if Expo's
 * output changes its shape, the compiler stays silent and the checks fail at run time.
 */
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
  // A plugin is listed as a bare name or as a pair of name and options. Just the pairs enter the
  // map, so `optionsOf` gives an empty object for a plugin without options, and a check of one of
  // its options then fails with its own message.
  const options = new Map(config.plugins.filter((plugin) => typeof plugin !== 'string'));
  const optionsOf = (name: string) => options.get(name) ?? {};
  // `android` and `ios` beside `config` are the generated native files, not the sections of the
  // same names within `config`.
  return { config, optionsOf, ...config._internal.modResults };
}

/** Gradle refuses to build an app with these lines in a kit (scripts/patchKits.js). */
const REFUSED = /getDefaultProguardFile\(['"]proguard-android\.txt['"]\)|jcenter\(\)/;

function checkBuildFiles() {
  // The braces cover packages with and without a scope, and build files in Groovy as well as in
  // Kotlin.
  const files = globSync('node_modules/{*,@*/*}/android/**/*.gradle{,.kts}');
  // A pattern that matches nothing would leave `refused` empty and let the check pass, hence the
  // lower bound.
  assert(files.length > 30, 'The build files of the kits are not where they were');
  const refused = files.filter((file) => REFUSED.test(readFileSync(file, 'utf8')));
  assert.deepEqual(refused, [], 'Gradle refuses these build files');
}

const folder = '.build/native';

/** Generates both projects in a folder of their own. Returns a function that reads their files. */
async function generate(values: Record<string, string>) {
  // Files left by a failed run could otherwise satisfy the reads below.
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  // These names get no link. `.build` contains the target folder itself, and links to `android` or
  // `ios` would lead the generated files into the checkout. `package.json` is copied instead,
  // because prebuild may rewrite it.
  const own = ['.build', '.git', 'android', 'ios', 'package.json'];
  for (const name of readdirSync('.').filter((each) => !own.includes(each))) {
    symlinkSync(resolve(name), `${folder}/${name}`);
  }
  copyFileSync('package.json', `${folder}/package.json`);
  const template = resolve('node_modules/expo/template.tgz');
  await expoWith(values, 'prebuild', folder, '--no-install', '--template', template);
  return (pattern: string) => {
    // Patterns may hold wildcards, but just the first match is read, so a pattern should fit one
    // file.
    const [file] = globSync(`${folder}/${pattern}`);
    assert(file, `The generated project has no ${pattern}`);
    return readFileSync(file, 'utf8');
  };
}

/**
 * Passes the values of a release and looks for them in the generated files: `BUILD_NUMBER` 42 has
 * to arrive as `versionCode 42` in Gradle and as `CFBundleVersion` 42 in the plist.
 */
async function checkRelease() {
  const read = await generate({
    BUILD_NUMBER: '42',
    ANDROID_KEYSTORE: 'release.keystore',
    ANDROID_KEY: 'upload',
  });
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  // Collects the names of the activities that have a launcher icon. Exactly one is accepted: none
  // means no icon, and a second one fails as well.
  const started = [...manifest.matchAll(/<activity android:name="([^"]+)"[\s\S]*?<\/activity>/g)]
    .filter(([activity]) => activity.includes('android.intent.category.LAUNCHER'))
    .map(([, name]) => name);
  assert.deepEqual(
    started,
    ['.LauncherActivity'],
    'The icon is missing, or closes what lies over the app',
  );
  // The text isn't used: `read` itself fails if the file is missing.
  read('android/app/src/main/java/**/LauncherActivity.kt');
  const gradle = read('android/app/build.gradle');
  assert(gradle.includes('versionCode 42'), 'Android releases have no number');
  // `[^}]*?` stops at the first closing brace, so a `signingConfig` that follows the release block
  // isn't taken for its own. Without a match, `key` is null and the comparison fails.
  const key = /buildTypes \{[\s\S]*?release \{[^}]*?signingConfig signingConfigs\.(\w+)/.exec(
    gradle,
  );
  assert.equal(key?.[1], 'release', 'A release is signed with the debug key');
  read('android/app/src/main/res/drawable-mdpi/ic_stat_onesignal_default.png');

  const plist = read('ios/*/Info.plist');
  assert(/CFBundleVersion<\/key>\s*<string>42</.test(plist), 'iOS releases have no number');
  assert(!plist.includes('Allow $(PRODUCT_NAME)'), 'iOS asks in the words of a kit');
  // The pattern passes over entitlements whose file name begins with OneSignal.
  assert(
    read('ios/*/!(OneSignal*).entitlements').includes('<string>production</string>'),
    'A release is told nothing by push',
  );
  // The English keys are the measure for each language. A key that exists only in another language
  // isn't looked for.
  const reasons = Object.keys(permissions.en);
  for (const language of Object.keys(permissions)) {
    const texts = read(`ios/*/Supporting/${language}.lproj/InfoPlist.strings`);
    const missing = reasons.filter((reason) => !texts.includes(`"${reason}" = `));
    assert.deepEqual(missing, [], `iOS does not say in "${language}" why it asks`);
  }
  // After a failure the folder stays, so that one can look at it.
  rmSync(folder, { recursive: true });
}

/**
 * Takes `unknown` because plugin options have no types. Relative paths count from the working
 * directory.
 */
const isFile = (path: unknown) => typeof path === 'string' && existsSync(path);

export async function checkNativeConfig() {
  checkBuildFiles();
  await checkRelease();
  // The two configurations differ in the upload token and the team, so the last checks can compare
  // a build that has them with one that doesn't.
  const [bare, keyed] = await Promise.all([
    introspect({ SENTRY_AUTH_TOKEN: '' }),
    introspect({ SENTRY_AUTH_TOKEN: 'any', APPLE_TEAM_ID: 'TEAM123456' }),
  ]);
  const { config, optionsOf, android, ios } = bare;
  const { manifest } = android.manifest;

  assert(isFile(config.icon), 'The app has no icon');
  assert(isFile(config.android.adaptiveIcon?.foregroundImage), 'Android has no adaptive icon');
  assert(isFile(optionsOf('expo-splash-screen').image), 'The native splash has no picture');
  // `fonts` may be one path or a list, and `flat` makes a list of either. A missing option becomes
  // `[undefined]`, which `isFile` rejects.
  assert([optionsOf('expo-font').fonts].flat().some(isFile), 'The icon font is not in the build');

  // An entry marked `remove` tells Android's manifest merger to drop the permission, so it doesn't
  // count as asked for.
  const asked = manifest['uses-permission']
    .filter(({ $ }) => $['tools:node'] !== 'remove')
    .map(({ $ }) => $['android:name']?.replace('android.permission.', ''));
  for (const name of ['INTERNET', 'CAMERA', 'ACCESS_FINE_LOCATION']) {
    assert(asked.includes(name), `Android does not ask for ${name}`);
  }
  for (const name of ['SYSTEM_ALERT_WINDOW', 'ACCESS_BACKGROUND_LOCATION', 'READ_MEDIA_IMAGES']) {
    assert(!asked.includes(name), `Android asks for ${name}, which nothing uses`);
  }
  // iOS ends an app that uses one of these without giving a reason.
  for (const use of ['Camera', 'PhotoLibrary', 'LocationWhenInUse']) {
    assert(ios.infoPlist[`NS${use}UsageDescription`], `iOS has no reason for ${use}`);
  }

  const suppressed = manifest.application[0]?.['meta-data'].find(
    ({ $ }) => $['android:name'] === 'com.onesignal.suppressLaunchURLs',
  );
  assert(suppressed?.$['android:value'] === 'true', 'Android opens a notice’s address twice');
  assert(ios.infoPlist.OneSignal_suppress_launch_urls, 'iOS opens a notice’s address twice');
  // The first half of the condition matters: two missing targets would be equal too.
  const target = optionsOf('onesignal-expo-plugin').iPhoneDeploymentTarget;
  assert(
    target && target === ios.podfileProperties['ios.deploymentTarget'],
    'The notification extension targets another iOS than the app',
  );
  assert(keyed.config.ios.appleTeamId === 'TEAM123456', 'The notification extension has no team');

  // A missing option counts as uploading, so the build without a token must switch it off
  // explicitly. The order is that of `[false, true]` below.
  const uploads = [bare, keyed].map(
    (build) => !build.optionsOf('@sentry/react-native').disableAutoUpload,
  );
  assert.deepEqual(
    uploads,
    [false, true],
    'Source maps are uploaded exactly when there is a token',
  );
}

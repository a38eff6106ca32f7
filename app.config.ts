import type { ExpoConfig } from 'expo/config';
import { withAppDelegate, withMainActivity } from 'expo/config-plugins';

const development = process.env.NODE_ENV !== 'production';

/** Links that open the app begin with this; an https address also needs the two files that its server shows to the phones. */
const deepLinks = new URL(process.env.EXPO_PUBLIC_DEEP_LINK_URL || 'velmora://');
const ownWebsite = deepLinks.protocol === 'https:';

const cameraPermission = 'The camera scans the code on a vehicle and takes photos of it.';
const photosPermission = 'Photos that you choose are sent with your report or profile.';
const locationPermission = 'Your position shows vehicles near you and the way to them.';

const config: ExpoConfig = {
  name: 'Velmora',
  slug: 'velmora',
  scheme: ownWebsite ? 'velmora' : deepLinks.protocol.slice(0, -1),
  version: '1.0.0',
  orientation: 'portrait',
  ios: {
    bundleIdentifier: 'app.velmora.rider',
    supportsTablet: false,
    associatedDomains: ownWebsite ? [`applinks:${deepLinks.host}`] : [],
  },
  android: {
    package: 'app.velmora.rider',
    intentFilters: ownWebsite
      ? [
          {
            action: 'VIEW',
            autoVerify: true,
            data: [{ scheme: 'https', host: deepLinks.host, pathPrefix: deepLinks.pathname }],
            category: ['BROWSABLE', 'DEFAULT'],
          },
        ]
      : [],
  },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    ['onesignal-expo-plugin', { mode: development ? 'development' : 'production' }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: locationPermission,
        locationAlwaysAndWhenInUsePermission: false,
        locationAlwaysPermission: false,
        motionUsagePermission: false,
      },
    ],
    ['expo-camera', { cameraPermission, microphonePermission: false, recordAudioAndroid: false }],
    ['expo-image-picker', { cameraPermission, photosPermission, microphonePermission: false }],
    ['expo-secure-store', { faceIDPermission: false }],
    '@rnmapbox/maps',
    [
      '@sentry/react-native',
      { organization: process.env.SENTRY_ORG, project: process.env.SENTRY_PROJECT },
    ],
    'expo-localization',
    'expo-splash-screen',
  ],
};

/** The generated projects start the app under the name that its entry registers (src/shell/entry.ts). */
const registeredName = 'VelmoraApp';

function replaceOnce(code: string, old: string, replacement: string) {
  if (!code.includes(old)) throw new Error(`The generated project has no ${old} any more`);
  return code.replace(old, replacement);
}

const onAndroid = withMainActivity(config, (project) => {
  const { modResults } = project;
  modResults.contents = replaceOnce(modResults.contents, '"main"', `"${registeredName}"`);
  return project;
});

export default withAppDelegate(onAndroid, (project) => {
  const { modResults } = project;
  const window = 'var window: UIWindow?';
  const name = `let reactNativeFactoryModuleName = "${registeredName}"`;
  modResults.contents = replaceOnce(modResults.contents, window, `${window}\n  ${name}`);
  return project;
});

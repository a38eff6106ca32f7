import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  withAndroidManifest,
  withAppDelegate,
  withMainActivity,
  withPodfile,
} from 'expo/config-plugins';
import { kitsOfBuild } from './kits';
import operator from './operator/operator.json';

const development = process.env.NODE_ENV !== 'production';

/** Links that open the app begin with this; an https address also needs the two files that its server shows to the phones. */
const deepLinks = new URL(process.env.EXPO_PUBLIC_DEEP_LINK_URL || `${operator.scheme}://`);
const ownWebsite = deepLinks.protocol === 'https:';

const faceIDPermission = 'Face ID confirms that it is you who starts a booked vehicle.';
const cameraPermission =
  'The camera scans the code on a vehicle and takes photos of it, and of you and your licence.';
const microphonePermission = 'The check of your identity may record a short video with sound.';
const photosPermission = 'Photos that you choose are sent with your report or profile.';
const calendarPermission = 'A booking that you choose is added to your calendar.';
const locationPermission = 'Your position shows vehicles near you and the way to them.';

/** The oldest iOS that the app runs on, and with it the extension that receives its notices. */
const oldestIos = '16.4';

const kits = kitsOfBuild(process.env);
const linkedOn = (os: 'android' | 'ios') => kits.filter((kit) => kit[os]).map(({ name }) => name);

const config: ExpoConfig = {
  name: operator.name,
  slug: operator.scheme,
  scheme: ownWebsite ? operator.scheme : deepLinks.protocol.slice(0, -1),
  version: operator.version,
  orientation: 'portrait',
  icon: './operator/images/icon.png',
  ios: {
    appleTeamId: process.env.APPLE_TEAM_ID || undefined,
    infoPlist: {
      // The app opens a notice's address itself, and only one that it trusts.
      OneSignal_suppress_launch_urls: true,
      // Each screen says whether clock and battery are dark or light.
      UIViewControllerBasedStatusBarAppearance: true,
    },
    bundleIdentifier: operator.iosBundleIdentifier,
    // Only until the tenant's colours are known: then they decide (src/platform/appearance).
    userInterfaceStyle: 'automatic',
    supportsTablet: false,
    associatedDomains: ownWebsite ? [`applinks:${deepLinks.host}`] : [],
  },
  android: {
    package: operator.androidPackage,
    adaptiveIcon: {
      foregroundImage: './operator/images/adaptiveForeground.png',
      backgroundColor: operator.iconBackground,
    },
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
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
  web: { bundler: 'metro', output: 'single', favicon: './operator/images/favicon.png' },
  extra: { linkedKits: { android: linkedOn('android'), ios: linkedOn('ios') } },
  plugins: [
    ...kits.flatMap(({ name, pluginOptions }): [string, object][] =>
      pluginOptions ? [[name, pluginOptions]] : [],
    ),
    [
      'expo-build-properties',
      {
        android: {
          // The identity check runs on nothing older.
          minSdkVersion: 26,
          extraMavenRepos: kits.flatMap((kit) => kit.mavenRepository ?? []),
        },
        ios: { useFrameworks: 'dynamic', deploymentTarget: oldestIos },
      },
    ],
    // Its merchant also entitles the app to Apple Pay.
    [
      '@stripe/stripe-react-native',
      {
        merchantIdentifier: process.env.EXPO_PUBLIC_APPLE_MERCHANT_ID ?? '',
        enableGooglePay: false,
      },
    ],
    [
      'onesignal-expo-plugin',
      { mode: development ? 'development' : 'production', iPhoneDeploymentTarget: oldestIos },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: locationPermission,
        locationAlwaysAndWhenInUsePermission: false,
        locationAlwaysPermission: false,
        motionUsagePermission: false,
      },
    ],
    ['expo-camera', { cameraPermission, microphonePermission }],
    ['expo-image-picker', { cameraPermission, photosPermission, microphonePermission }],
    '@veriff/react-native-sdk',
    // Both write the same entry: the one that leaves it out would remove it.
    ['expo-secure-store', { faceIDPermission }],
    ['expo-local-authentication', { faceIDPermission }],
    '@rnmapbox/maps',
    [
      '@sentry/react-native',
      {
        organization: process.env.SENTRY_ORG,
        project: process.env.SENTRY_PROJECT,
        // Without the token the upload of source maps would stop a release build.
        disableAutoUpload: !process.env.SENTRY_AUTH_TOKEN,
      },
    ],
    'expo-apple-authentication',
    [
      'expo-calendar',
      {
        writeOnlyAccess: true,
        calendarPermission,
        writeOnlyCalendarPermission: calendarPermission,
        remindersPermission: false,
      },
    ],
    'expo-localization',
    ['expo-font', { fonts: ['./assets/fonts/RiderIcons.ttf'] }],
    [
      'expo-splash-screen',
      {
        // As the app's own splash screen, which follows it (SPLASH_SCREEN in src/ui/theme/theme.ts).
        image: './operator/images/splashscreen.png',
        backgroundColor: operator.splashBackground,
        imageWidth: 270,
        // Android shows only what lies within a circle of 192 points.
        android: { imageWidth: 150 },
      },
    ],
  ],
};

/** The generated projects start the app under the name that its entry registers (src/shell/entry.ts). */
const registeredName = 'VelmoraApp';

/** Android starts a task that it brings back with the link that once opened it: the rider has followed that one. */
const withoutFollowedLink = `
    val isBroughtBack = savedInstanceState != null ||
      (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (isBroughtBack) intent.data = null
    super.onCreate(null)`.trimStart();

function replaceOnce(code: string, old: string | RegExp, replacement: string) {
  const isThere = typeof old === 'string' ? code.includes(old) : old.test(code);
  if (!isThere) throw new Error(`The generated project has no ${old} any more`);
  return code.replace(old, replacement);
}

const withoutLaunchUrls = withAndroidManifest(config, (project) => {
  const { addMetaDataItemToMainApplication, getMainApplicationOrThrow } = AndroidConfig.Manifest;
  const application = getMainApplicationOrThrow(project.modResults);
  addMetaDataItemToMainApplication(application, 'com.onesignal.suppressLaunchURLs', 'true');
  return project;
});

const onAndroid = withMainActivity(withoutLaunchUrls, (project) => {
  const { modResults } = project;
  const code = replaceOnce(modResults.contents, '"main"', `"${registeredName}"`);
  modResults.contents = replaceOnce(code, 'super.onCreate(null)', withoutFollowedLink);
  return project;
});

// Some kits bring an Expo module as well, which react-native.config.js does not keep out.
const withoutUnlinkedKits = withPodfile(onAndroid, (project) => {
  const unlinked = kits.filter((kit) => !kit.ios).map(({ name }) => name);
  project.modResults.contents = replaceOnce(
    project.modResults.contents,
    /use_expo_modules!.*/,
    `use_expo_modules!(exclude: ${JSON.stringify(unlinked)})`,
  );
  return project;
});

export default withAppDelegate(withoutUnlinkedKits, (project) => {
  const { modResults } = project;
  const window = 'var window: UIWindow?';
  const name = `let reactNativeFactoryModuleName = "${registeredName}"`;
  modResults.contents = replaceOnce(modResults.contents, window, `${window}\n  ${name}`);
  return project;
});

import type { ExpoConfig } from 'expo/config';
import { kitsOfBuild } from './kits';
import permissions from './native/permissions.json';
import operator from './operator/operator.json';
import { faultsOfBuild } from './scripts/checkBuild';

/** Set only for store releases; each one needs a higher number than the last. */
const buildNumber = process.env.BUILD_NUMBER;

/** Every other build is for the sandbox. */
const isForOwnBackend =
  Boolean(process.env.EXPO_PUBLIC_TENANT) && !process.env.EXPO_PUBLIC_SANDBOX_URL;
const faults = isForOwnBackend ? faultsOfBuild(process.env) : [];
if (faults.length > 0)
  throw new Error(`This is not the operator's own app yet.\n${faults.join('\n')}`);

/**
 * Links that open the app begin with this. The server of an https address also has to publish `assetlinks.json` and
 * `apple-app-site-association`.
 */
const deepLinks = new URL(process.env.EXPO_PUBLIC_DEEP_LINK_URL || `${operator.scheme}://`);
const ownWebsite = deepLinks.protocol === 'https:';

/** What iOS shows when it asks for a permission, in each language that the app has dates for. */
const reasons: typeof permissions = JSON.parse(
  JSON.stringify(permissions).replaceAll('{name}', operator.name),
);
const { ExpoLocationFullAccuracy: exactPlace, ...reasonsInEnglish } = reasons.en;

/** The oldest iOS that the app and its notification extension run on. */
const oldestIos = '16.4';

const kits = kitsOfBuild(process.env);
const linkedOn = (os: 'android' | 'ios') => kits.filter((kit) => kit[os]).map(({ name }) => name);

const config: ExpoConfig = {
  name: operator.name,
  slug: operator.scheme,
  scheme: ownWebsite ? operator.scheme : deepLinks.protocol.slice(0, -1),
  version: operator.version,
  orientation: 'portrait',
  // Not for browsers: other scripts could read a rider's tokens there.
  ...(isForOwnBackend && { platforms: ['android', 'ios'] }),
  icon: './operator/images/icon.png',
  locales: Object.fromEntries(
    Object.entries(reasons).map(([language, ios]) => [language, { ios }]),
  ),
  ios: {
    buildNumber: buildNumber || '1',
    appleTeamId: process.env.APPLE_TEAM_ID || undefined,
    // Apart from the system's own encryption, only cards are encrypted, for their provider: that is exempt.
    config: { usesNonExemptEncryption: false },
    infoPlist: {
      ...reasonsInEnglish,
      // The app opens a notice's address itself, after checking it.
      OneSignal_suppress_launch_urls: true,
      // Each screen says whether clock and battery are dark or light.
      UIViewControllerBasedStatusBarAppearance: true,
    },
    bundleIdentifier: operator.iosBundleIdentifier,
    // Applies until the tenant's colours are known (src/platform/appearance).
    userInterfaceStyle: 'automatic',
    supportsTablet: false,
    associatedDomains: ownWebsite ? [`applinks:${deepLinks.host}`] : [],
  },
  android: {
    versionCode: Number(buildNumber || 1),
    package: operator.androidPackage,
    adaptiveIcon: {
      foregroundImage: './operator/images/adaptiveForeground.png',
      backgroundColor: operator.iconBackground,
    },
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      // A kit asks for it to detect screenshots, which the app doesn't do.
      'android.permission.READ_MEDIA_IMAGES',
    ],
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
          // The oldest version that the identity check's kit supports.
          minSdkVersion: 26,
          extraMavenRepos: kits.flatMap((kit) => kit.mavenRepository ?? []),
        },
        ios: { useFrameworks: 'dynamic', deploymentTarget: oldestIos },
      },
    ],
    // The merchant id also gives the app the entitlement for Apple Pay.
    [
      '@stripe/stripe-react-native',
      {
        merchantIdentifier: process.env.EXPO_PUBLIC_APPLE_MERCHANT_ID ?? '',
        enableGooglePay: false,
      },
    ],
    [
      'onesignal-expo-plugin',
      {
        mode: buildNumber ? 'production' : 'development',
        iPhoneDeploymentTarget: oldestIos,
        // Android shows only the picture's shape, in one colour.
        smallIcons: ['./operator/images/notice.png'],
      },
    ],
    [
      'expo-location',
      {
        locationFullAccuracyPermission: exactPlace,
        locationAlwaysAndWhenInUsePermission: false,
        locationAlwaysPermission: false,
        motionUsagePermission: false,
      },
    ],
    'expo-camera',
    'expo-image-picker',
    '@veriff/react-native-sdk',
    'expo-secure-store',
    'expo-local-authentication',
    '@rnmapbox/maps',
    [
      '@sentry/react-native',
      {
        organization: process.env.SENTRY_ORG,
        project: process.env.SENTRY_PROJECT,
        // Without a token, the upload of source maps would fail a release build. The upload reads ".env" by itself, also
        // when Gradle or Xcode is started by hand.
        disableAutoUpload: !process.env.SENTRY_AUTH_TOKEN,
      },
    ],
    'expo-apple-authentication',
    ['expo-calendar', { writeOnlyAccess: true, remindersPermission: false }],
    'expo-localization',
    ['expo-font', { fonts: ['./assets/fonts/RiderIcons.ttf'] }],
    [
      'expo-splash-screen',
      {
        // The same look as the app's own splash screen, which follows (SPLASH_SCREEN in src/ui/theme/theme.ts).
        image: './operator/images/splashscreen.png',
        backgroundColor: operator.splashBackground,
        imageWidth: 270,
        // Android shows only what lies within a circle of 192 points.
        android: { imageWidth: 150 },
      },
    ],
    ['./native/projects', { unlinked: kits.filter((kit) => !kit.ios).map(({ name }) => name) }],
  ],
};

export default config;

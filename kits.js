// Kits that are not in every phone app. Read by react-native.config.js, which keeps the others out of the native
// projects, and by app.config.ts, which runs the plugins of those that are in. Their phone forms: src/platform/kits.

/**
 * @typedef {object} Kit
 * @property {string} name The package.
 * @property {string[]} [needs] Build values, without "EXPO_PUBLIC_": it is linked only when all are set.
 * @property {'android' | 'ios'} [onlyOn]
 * @property {(values: Record<string, string>) => object} [plugin] The options of the package's config plugin.
 * @property {string} [mavenRepository] Where Android finds the kit's own libraries.
 */

/** @type {Kit[]} */
const kits = [
  {
    name: '@react-native-google-signin/google-signin',
    needs: ['GOOGLE_IOS_CLIENT_ID'],
    plugin: (values) => ({
      iosUrlScheme: values.GOOGLE_IOS_CLIENT_ID.split('.').reverse().join('.'),
    }),
  },
  {
    name: 'react-native-fbsdk-next',
    needs: ['FACEBOOK_APP_ID', 'FACEBOOK_CLIENT_TOKEN', 'FACEBOOK_DISPLAY_NAME'],
    plugin: (values) => ({
      appID: values.FACEBOOK_APP_ID,
      clientToken: values.FACEBOOK_CLIENT_TOKEN,
      displayName: values.FACEBOOK_DISPLAY_NAME,
      scheme: `fb${values.FACEBOOK_APP_ID}`,
      autoLogAppEventsEnabled: false,
      advertiserIDCollectionEnabled: false,
      iosUserTrackingPermission: false,
    }),
  },
  {
    name: 'react-native-zendesk-chat',
    needs: ['SUPPORT_CHAT'],
    mavenRepository: 'https://zendesk.jfrog.io/zendesk/repo',
  },
  { name: '@rnw-community/react-native-payments', onlyOn: 'ios' },
];

/**
 * For each kit: on which phones a build with these values links it, and what that takes.
 * @param {Record<string, string | undefined>} environment
 */
function kitsOfBuild(environment) {
  return kits.map(({ name, needs = [], onlyOn, plugin, mavenRepository }) => {
    const values = Object.fromEntries(
      needs.map((need) => [need, environment[`EXPO_PUBLIC_${need}`] ?? '']),
    );
    const isSet = Object.values(values).every(Boolean);
    const android = isSet && onlyOn !== 'ios';
    return {
      name,
      android,
      ios: isSet && onlyOn !== 'android',
      pluginOptions: isSet ? plugin?.(values) : undefined,
      mavenRepository: android ? mavenRepository : undefined,
    };
  });
}

module.exports = { kitsOfBuild };

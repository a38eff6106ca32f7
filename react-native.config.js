const { kitsOfBuild } = require('./kits');

// Gradle and CocoaPods run this without Expo's command line, which would have read ".env".
require('@expo/env').loadProjectEnv(__dirname, { silent: true });

module.exports = {
  dependencies: Object.fromEntries(
    kitsOfBuild(process.env).map(({ name, android, ios }) => [
      name,
      { platforms: { ...(!android && { android: null }), ...(!ios && { ios: null }) } },
    ]),
  ),
};

import type { ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Velmora',
  slug: 'velmora',
  scheme: 'velmora',
  version: '1.0.0',
  orientation: 'portrait',
  ios: { bundleIdentifier: 'app.velmora.rider', supportsTablet: false },
  android: { package: 'app.velmora.rider' },
  web: { bundler: 'metro', output: 'single' },
};

export default config;

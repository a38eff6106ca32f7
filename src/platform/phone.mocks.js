// The phones' kits without a phone: memory for storage, a connection, no permission, silent services.
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

jest.mock('expo-secure-store', () => {
  const entries = new Map();
  return {
    getItemAsync: async (key) => entries.get(key) ?? null,
    setItemAsync: async (key, value) => void entries.set(key, value),
    deleteItemAsync: async (key) => void entries.delete(key),
  };
});

jest.mock('@react-native-community/netinfo', () => {
  const state = { type: 'wifi', isConnected: true, details: {} };
  return {
    configure: () => {},
    fetch: async () => state,
    addEventListener: (listener) => {
      listener(state);
      return () => {};
    },
  };
});

jest.mock('expo-location', () => {
  const refused = { status: 'denied', granted: false, canAskAgain: false };
  const fails = async () => {
    throw new Error('Location permission is missing');
  };
  return {
    Accuracy: {},
    getForegroundPermissionsAsync: async () => refused,
    requestForegroundPermissionsAsync: async () => refused,
    getLastKnownPositionAsync: fails,
    getCurrentPositionAsync: fails,
    watchPositionAsync: fails,
    watchHeadingAsync: fails,
  };
});

jest.mock('react-native-onesignal', () => {
  const events = { addEventListener: () => {}, removeEventListener: () => {} };
  return {
    OneSignal: {
      initialize: () => {},
      Notifications: {
        ...events,
        requestPermission: async () => false,
        getPermissionAsync: async () => false,
      },
      User: {
        pushSubscription: {
          ...events,
          getIdAsync: async () => null,
          getOptedInAsync: async () => false,
        },
      },
    },
  };
});

jest.mock('@sentry/react-native', () => ({
  init: () => {},
  setTag: () => {},
  captureException: () => {},
  captureMessage: () => {},
  reactNativeTracingIntegration: () => ({}),
}));

jest.mock('react-native-webview', () => ({ WebView: require('react-native').View }));

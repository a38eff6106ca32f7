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
  const allowed = async () => ({
    status: 'granted',
    granted: true,
    canAskAgain: true,
    android: { accuracy: 'fine' },
  });
  // In the middle of the sandbox's city, and staying there.
  const here = async () => ({
    coords: { latitude: 48.2067034, longitude: 16.3701653 },
    timestamp: Date.now(),
  });
  const watch = async () => ({ remove: () => {} });
  return {
    Accuracy: {},
    getForegroundPermissionsAsync: allowed,
    requestForegroundPermissionsAsync: allowed,
    getLastKnownPositionAsync: here,
    getCurrentPositionAsync: here,
    watchPositionAsync: watch,
    watchHeadingAsync: watch,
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

jest.mock('expo-crypto', () => ({
  getRandomValues: (array) => require('node:crypto').randomFillSync(array),
}));

jest.mock('@stripe/stripe-react-native', () => require('@stripe/stripe-react-native/jest/mock.js'));

jest.mock('expo-calendar', () => {
  const calendar = { allowsModifications: true, addEventWithForm: jest.fn(async () => ({})) };
  const only = (os, answer) => {
    if (require('react-native').Platform.OS !== os) throw new Error(`Only for ${os}`);
    return answer;
  };
  return {
    requestCalendarPermissions: jest.fn(async () => ({ granted: true })),
    getDefaultCalendarSync: () => only('ios', calendar),
    getCalendars: async () => only('android', [{ allowsModifications: false }, calendar]),
    calendar,
  };
});

jest.mock('@veriff/react-native-sdk', () => ({
  __esModule: true,
  default: {
    statusDone: 'STATUS_DONE',
    statusCanceled: 'STATUS_CANCELED',
    statusError: 'STATUS_ERROR',
    launchVeriff: jest.fn(async () => ({ status: 'STATUS_CANCELED' })),
  },
}));

// Simulates the phones' kits: storage in memory, a connection, a position, and services that do nothing. Each mock
// refuses what its kit refuses, and sends only events that the kit sends. The map kit's own JavaScript runs.
jest.mock('@react-native-async-storage/async-storage', () => {
  // `setItem` is taken from the library's own mock before the copy below replaces it, so the
  // replacement can still store the value in the same memory.
  const memory = require('@react-native-async-storage/async-storage/jest/async-storage-mock');
  const { setItem } = memory;
  return {
    ...memory,
    // Rejects before anything is stored: `setItem('a', 5)` fails with `The value for "a" is no
    // string`, and the earlier value of `a` stays.
    setItem: async (key, value) => {
      if (typeof value !== 'string') throw new Error(`The value for "${key}" is no string`);
      await setItem(key, value);
    },
  };
});

jest.mock('expo-secure-store', () => {
  const entries = new Map();
  // Returns the key, so that it can wrap an argument. `push.id` passes, but `push/id` and an empty
  // key throw, which the async functions below turn into a rejection.
  const valid = (key) => {
    if (typeof key === 'string' && /^[\w.-]+$/.test(key)) return key;
    throw new Error('Invalid key provided to SecureStore');
  };
  return {
    // A key without an entry gives null, not the `undefined` of a Map.
    getItemAsync: async (key) => entries.get(valid(key)) ?? null,
    setItemAsync: async (key, value) => {
      if (typeof value !== 'string') throw new Error('Invalid value provided to SecureStore');
      entries.set(valid(key), value);
    },
    deleteItemAsync: async (key) => void entries.delete(valid(key)),
  };
});

// The two loaders answer in different forms: Android's with an object, the one for iOS with a pair
// of width and height. Both describe the same size.
jest.mock('react-native/Libraries/Image/NativeImageLoaderAndroid', () => ({
  __esModule: true,
  default: { getSize: async () => ({ width: 120, height: 138 }) },
}));
jest.mock('react-native/Libraries/Image/NativeImageLoaderIOS', () => ({
  __esModule: true,
  default: { getSize: async () => [120, 138] },
}));

// `arrive(url)` simulates a link from outside. The last link is kept on the native side, so it survives a restart.
jest.mock('expo-linking', () => {
  const { Linking, Platform } = require('react-native');
  const listeners = new Set();
  const valid = (url) => {
    if (typeof url !== 'string' || !url) throw new Error('Invalid URL');
    return url;
  };
  return {
    arrive: (url) => {
      // Stored before the listeners run, so a listener that calls `getLinkingURL` already gets the
      // new address. The loop runs over a copy, so listeners may add or remove others meanwhile.
      globalThis.nativeLinkingUrl = url;
      for (const listener of [...listeners]) listener({ url });
    },
    getLinkingURL: () => globalThis.nativeLinkingUrl ?? null,
    clearInitialURL: () => {
      globalThis.nativeLinkingUrl = null;
    },
    // The event's name is ignored. The listeners are a set, so a function added twice is called
    // once, and the first `remove` ends both.
    addEventListener: (_name, listener) => {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
    canOpenURL: async (url) => {
      // A web page gives true on both systems. For `mailto:a` Android answers false, while iOS
      // rejects, as for a scheme that the app hasn't declared.
      const isWebPage = /^https?:/i.test(valid(url));
      if (isWebPage || Platform.OS === 'android') return isWebPage;
      throw new Error(`Unable to open URL: ${url}. Add it to LSApplicationQueriesSchemes`);
    },
    // Passes the address on to React Native's `Linking`, where a test can spy on it.
    openURL: async (url) => Linking.openURL(valid(url)),
    openSettings: async () => Linking.openSettings(),
  };
});

jest.mock('@react-native-community/netinfo', () => {
  const state = { type: 'wifi', isConnected: true, details: {} };
  return {
    configure: () => {},
    fetch: async () => state,
    // The listener hears the state at once, before this call returns, and never again, so there is
    // nothing to unsubscribe.
    addEventListener: (listener) => {
      listener(state);
      return () => {};
    },
  };
});

jest.mock('expo-location', () => {
  const { Platform } = require('react-native');
  const allowed = async () => ({
    status: 'granted',
    granted: true,
    canAskAgain: true,
    ...(Platform.OS === 'android'
      ? { android: { accuracy: 'fine' } }
      : { ios: { scope: 'whenInUse', accuracy: 'full' } }),
  });
  // The rider stands still in the centre of the sandbox's city.
  const here = async () => ({
    coords: { latitude: 48.2067034, longitude: 16.3701653 },
    timestamp: Date.now(),
  });
  // Resolves to a subscription but never calls the watcher, so a position comes only from the two
  // functions above.
  const watch = async () => ({ remove: () => {} });
  return {
    Accuracy: { Lowest: 1, Low: 2, Balanced: 3, High: 4, Highest: 5, BestForNavigation: 6 },
    getForegroundPermissionsAsync: allowed,
    requestForegroundPermissionsAsync: allowed,
    getLastKnownPositionAsync: here,
    getCurrentPositionAsync: here,
    watchPositionAsync: watch,
    watchHeadingAsync: watch,
  };
});

// `send(name, event)` simulates an event from the service.
jest.mock('react-native-onesignal', () => {
  const { AppState, Platform } = require('react-native');
  const listeners = new Map();
  let isStarted = false;
  // Checks at each call, not when the function is wrapped, so `initialize` may come later. On
  // Android an early call throws at once, even where the wrapped function is async: the caller
  // gets no promise to catch.
  const started =
    (work) =>
    (...parameters) => {
      if (!isStarted && Platform.OS === 'android')
        throw new Error("Must call 'initWithContext' before use");
      return work(...parameters);
    };
  // A listener for a name outside the group is silently dropped, so a misspelt event never
  // arrives. The groups share one map of listeners.
  const events = (...names) => ({
    addEventListener: started((name, listener) => {
      if (names.includes(name)) listeners.set(name, [...(listeners.get(name) ?? []), listener]);
    }),
    // Makes a new list, so a listener that removes itself during `send` doesn't disturb the loop.
    // It works before the start too.
    removeEventListener: (name, listener) =>
      listeners.set(
        name,
        listeners.get(name)?.filter((other) => other !== listener),
      ),
  });
  return {
    send: (name, event) => {
      for (const listener of listeners.get(name) ?? []) listener(event);
    },
    OneSignal: {
      initialize: () => {
        isStarted = true;
      },
      Notifications: {
        ...events('click', 'foregroundWillDisplay', 'permissionChange'),
        // Android asks in a screen of its own, which opens and closes even when Android no longer asks.
        requestPermission: started(async () => {
          const states = Platform.OS === 'android' ? ['background', 'active'] : [];
          for (const state of states) {
            // Replays to every listener ever registered, since Jest's record of calls keeps
            // removed ones too. On Android each hears `background`, then `active`, before the
            // answer false; on iOS none is called. This needs `AppState.addEventListener` to be a
            // Jest mock.
            for (const [, listener] of [...AppState.addEventListener.mock.calls]) listener(state);
          }
          return false;
        }),
        getPermissionAsync: started(async () => false),
      },
      User: {
        pushSubscription: {
          ...events('change'),
          getIdAsync: started(async () => null),
          getOptedInAsync: started(async () => false),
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
  // Fills the given array in place and returns that same array.
  getRandomValues: (array) => require('node:crypto').randomFillSync(array),
}));

jest.mock('@stripe/stripe-react-native', () => require('@stripe/stripe-react-native/jest/mock.js'));

jest.mock('expo-calendar', () => {
  // Both systems' functions lead to this one object, so a test can check `addEventWithForm` on
  // `calendar` whichever system it runs for.
  const calendar = { allowsModifications: true, addEventWithForm: jest.fn(async () => ({})) };
  const only = (os, answer) => {
    if (require('react-native').Platform.OS !== os) throw new Error(`Only for ${os}`);
    return answer;
  };
  return {
    requestCalendarPermissions: jest.fn(async () => ({ granted: true })),
    // Throws directly on Android, while `getCalendars` on iOS rejects its promise.
    getDefaultCalendarSync: () => only('ios', calendar),
    // The first calendar is read-only, so code that simply takes the first one gets a calendar
    // without `addEventWithForm`.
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

jest.mock('expo-screen-capture', () => {
  const { Platform } = require('react-native');
  // Each use makes a separate mock function, so calls are counted for each name. Without a system
  // it works on both; with `ios` it rejects on Android, but the call is still counted.
  const only = (os) =>
    jest.fn(async () => {
      if (os && Platform.OS !== os) throw new Error(`Only for ${os}`);
    });
  return {
    preventScreenCaptureAsync: only(),
    allowScreenCaptureAsync: only(),
    enableAppSwitcherProtectionAsync: only('ios'),
    disableAppSwitcherProtectionAsync: only('ios'),
  };
});

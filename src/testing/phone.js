// Simulates the phone's own side for tests that mount the app.
require('@rnmapbox/maps/setup-jest');
// The map's mock lacks this event, and would warn of it at every update.
require('react-native').NativeModules.RNMBXModule.EventTypes.CameraChanged = 'CameraChanged';
require('react-native-gesture-handler/jestSetup');
jest.mock(
  'react-native-gesture-handler/lib/module/handlers/gestures/installUIRuntimeBindings',
  () => ({
    installUIRuntimeBindings: () => {},
  }),
);

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

// The real drawer slides in with an animation, which never runs here.
jest.mock('react-native-drawer-layout', () => {
  const { createElement, Fragment } = require('react');
  return {
    ...jest.requireActual('react-native-drawer-layout'),
    Drawer: ({ open, renderDrawerContent, children }) =>
      createElement(Fragment, null, children, open && renderDrawerContent()),
  };
});

jest.mock('expo-application', () => ({
  nativeApplicationVersion: require('../../package.json').version,
  nativeBuildVersion: '1',
}));

// The app is in the foreground.
require('react-native').AppState.currentState = 'active';

// What a phone's own side does for the app, played for tests that mount it without a phone.
require('@rnmapbox/maps/setup-jest');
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

// The real drawer slides in by an animation that never runs here.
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

// The app is in front, as it is when a rider looks at it.
require('react-native').AppState.currentState = 'active';

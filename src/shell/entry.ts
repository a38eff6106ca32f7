// Brings what loading parts of the app on demand needs.
import 'expo';
import { AppRegistry } from 'react-native';
import { App } from './App';

/** The name under which the phones' native projects start the app. */
const APP_NAME = 'VelmoraApp';

AppRegistry.registerComponent(APP_NAME, () => App);

// A page has no native project that starts it.
const rootTag: unknown = globalThis.document?.getElementById('root');
if (rootTag) AppRegistry.runApplication(APP_NAME, { rootTag: rootTag as never, initialProps: {} });

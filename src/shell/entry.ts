import { AppRegistry } from 'react-native';
import { App } from './App';

/** The name under which the phones' native projects start the app. */
const APP_NAME = 'VelmoraApp';

AppRegistry.registerComponent(APP_NAME, () => App);

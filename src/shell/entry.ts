// Brings what loading parts of the app on demand needs.
import 'expo';
import { AppRegistry } from 'react-native';
import { launch } from '@/platform/launch';
import { links } from '@/platform/links';
import { App } from './App';
import { isReturnLink } from './links/returns';

/** The name under which the phones' native projects start the app. */
const APP_NAME = 'VelmoraApp';

AppRegistry.registerComponent(APP_NAME, () => App);

const rootTag = launch.pageRoot?.();
if (rootTag) {
  void links.handOver?.(isReturnLink).then((isHandedOver) => {
    if (isHandedOver) return;
    AppRegistry.runApplication(APP_NAME, { rootTag: rootTag as never, initialProps: {} });
  });
}

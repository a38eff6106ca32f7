// Sets up `import()`, with which browsers load the map and the code reader on demand.
import 'expo';
import { AppRegistry } from 'react-native';
import { launch } from '@/platform/launch';
import { links } from '@/platform/links';
import operator from '../../operator/operator.json';
import { App } from './App';
import { isReturnLink } from './links/returns';

/** The name under which the phones' native projects start the app (native/projects.ts). */
const APP_NAME = `${operator.name.replace(/\W/g, '')}App`;

const register = () => AppRegistry.registerComponent(APP_NAME, () => App);

async function startInPage(rootTag: unknown) {
  if (await links.handOver?.(isReturnLink)) return;
  register();
  AppRegistry.runApplication(APP_NAME, { rootTag: rootTag as never, initialProps: {} });
}

const rootTag = launch.pageRoot?.();
if (rootTag) void startInPage(rootTag);
else register();

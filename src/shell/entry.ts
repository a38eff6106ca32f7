// Brings what loading parts of the app on demand needs.
import 'expo';
import { AppRegistry } from 'react-native';
import { launch } from '@/platform/launch';
import { links } from '@/platform/links';
import operator from '../../operator/operator.json';
import { App } from './App';
import { isReturnLink } from './links/returns';
import { rootReducer } from './rootReducer';

/** The name under which the phones' native projects start the app (native/projects.ts). */
const APP_NAME = `${operator.name.replace(/\W/g, '')}App`;

const register = () => AppRegistry.registerComponent(APP_NAME, () => App);

const nextTask = () => new Promise((resolve) => setTimeout(resolve));

/** In several tasks: an old phone's browser would be deaf for a second. */
async function startInPage(rootTag: unknown) {
  await nextTask();
  if (await links.handOver?.(isReturnLink)) return;
  register();
  await nextTask();
  // Modules load where they are first named: this one with the state of all domains, a third of the first step.
  void rootReducer;
  await nextTask();
  AppRegistry.runApplication(APP_NAME, { rootTag: rootTag as never, initialProps: {} });
}

const rootTag = launch.pageRoot?.();
if (rootTag) void startInPage(rootTag);
else register();

import type { PostHog } from 'posthog-react-native';
import { buildValues } from '../buildValues';
import { storage } from '../storage';
import { createTurns } from '../turns';
import type { Analytics } from './types';

// The kit is JavaScript only: this form serves phones and browsers alike.

type EventProperties = Parameters<PostHog['capture']>[1];

let kit: PostHog | undefined;
let userProperties: Record<string, string | undefined> = {};

/** Events and resets keep their order while the kit loads. */
const inTurn = createTurns();

async function load(): Promise<PostHog> {
  const { PostHog }: typeof import('posthog-react-native') = require('posthog-react-native');
  const loaded = new PostHog(buildValues.ANALYTICS_KEY, {
    host: buildValues.ANALYTICS_HOST || undefined,
    // Among the app's own entries, so that a change of tenant clears them too.
    customStorage: storage,
    // Riders stay anonymous, and the service keeps properties of those only when told to.
    personProfiles: 'always',
    captureAppLifecycleEvents: false,
    capturePushNotificationOpened: false,
    capturePushNotificationSubscriptions: false,
    disableRemoteFeatureFlags: true,
    disableSurveys: true,
    disableCompression: true,
  });
  await loaded.ready();
  return loaded;
}

export const analytics: Analytics = {
  async logEvent(name, parameters) {
    if (!buildValues.ANALYTICS_KEY) return;
    const entries = Object.entries(userProperties);
    const properties = {
      ...parameters,
      $set: Object.fromEntries(entries.filter(([, value]) => value)),
      $unset: entries.filter(([, value]) => !value).map(([property]) => property),
    };
    await inTurn(async () => {
      kit ??= await load();
      kit.capture(name, properties as EventProperties);
    });
  },

  async setUserProperties(properties) {
    userProperties = { ...userProperties, ...properties };
  },

  async reset() {
    userProperties = {};
    if (!buildValues.ANALYTICS_KEY) return;
    await inTurn(async () => {
      kit ??= await load();
      // Without the list the kit would keep the device's id, which is the first rider's.
      kit.reset([]);
    });
  },
};

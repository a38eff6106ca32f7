import type { PostHog } from 'posthog-react-native';
import { buildValues } from '../buildValues';
import { storage } from '../storage';
import { createTurns } from '../turns';
import type { Analytics } from './types';

// Also for browsers, because the kit is plain JavaScript.

type EventProperties = Parameters<PostHog['capture']>[1];

let kit: PostHog | undefined;
let userProperties: Record<string, string | undefined> = {};

/** Keeps events and resets in order while the kit loads. */
const inTurn = createTurns();

async function load(): Promise<PostHog> {
  const { PostHog }: typeof import('posthog-react-native') = require('posthog-react-native');
  const loaded = new PostHog(buildValues.ANALYTICS_KEY, {
    host: buildValues.ANALYTICS_HOST || undefined,
    // The app's own storage, so that a change of tenant also clears the kit's entries.
    customStorage: storage,
    // The app never identifies riders, and the service keeps properties of anonymous ones only with this setting.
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
      // The list says what to keep. Without one the kit keeps the device's id, which would lead to the previous rider.
      kit.reset([]);
    });
  },
};

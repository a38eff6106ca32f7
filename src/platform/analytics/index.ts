import type { Analytics, AnalyticsRecord } from './types';

export const analyticsRecord: AnalyticsRecord = { events: [], userProperties: {} };
Object.assign(globalThis, { analyticsRecord });

export const analytics: Analytics = {
  logEvent: async (name, parameters) => {
    analyticsRecord.events.push({ name, parameters });
    if (analyticsRecord.events.length > 100) analyticsRecord.events.shift();
  },
  setUserProperties: async (properties) => {
    for (const [name, value] of Object.entries(properties)) {
      if (value === undefined) delete analyticsRecord.userProperties[name];
      else analyticsRecord.userProperties[name] = value;
    }
  },
};

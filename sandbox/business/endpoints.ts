import { riderOf } from '../server/server.ts';
import type { Family } from '../world.ts';

export const business: Family = (app) => {
  for (const path of ['/groups', '/groups/requests', '/groups-management']) {
    app.get(path, async (request) => {
      riderOf(request);
      return [];
    });
  }
};

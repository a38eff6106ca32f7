/*
 * Serves a light and a dark map style, each made for the address at which the request arrived, and
 * the tiles cut from the city's drawing. Tiles may be kept by browsers for an hour.
 */
import { cityTiles } from '../city/drawing.ts';
import { mapStyle as styleFor } from '../city/style.ts';
import { notFound } from '../refusal.ts';
import { originOf } from '../server.ts';
import type { Family } from '../world.ts';

/** The map of the city for browsers: a style and the vector tiles behind it. */
export const mapStyle: Family = (app) => {
  app.get('/map/style.json', async (request) => styleFor(originOf(request), false));
  app.get('/map/dark/style.json', async (request) => styleFor(originOf(request), true));

  app.get<{ Params: { z: string; x: string; name: string } }>(
    '/map/tiles/:z/:x/:name',
    async (request, reply) => {
      const { z, x, name } = request.params;
      // The row comes with its file ending: 12.pbf becomes 12. Words become NaN and fail the test
      // for whole numbers.
      const [zoom, column, row] = [z, x, name.replace(/\.pbf$/, '')].map(Number);
      const isTile = [zoom, column, row].every((value) => Number.isInteger(value));
      if (!isTile || zoom === undefined || zoom > 15) return notFound('map tile');
      return reply
        .headers({
          'content-type': 'application/x-protobuf',
          'cache-control': 'public, max-age=3600',
        })
        .send(cityTiles().tile(zoom, column ?? 0, row ?? 0));
    },
  );
};

import type { FastifyReply } from 'fastify';
import { cityTiles } from '../city/drawing.ts';
import { toPoint } from '../city/geometry.ts';
import { decodeLine } from '../city/line.ts';
import { placePicture, ridePicture } from '../city/pictures.ts';
import { pointsOfInterest } from '../city/places.ts';
import { mapStyle as styleFor } from '../city/style.ts';
import { notFound } from '../server/refusal.ts';
import { originOf } from '../server/server.ts';
import type { Family } from '../world.ts';

/** The map of the city for browsers (a style and the vector tiles behind it), and pictures of it. */
export const mapStyle: Family = (app) => {
  // The settings name a style of the phones' map service. Here it is either light or dark.
  app.get<{ Querystring: { style?: string } }>('/map/style.json', async (request) =>
    styleFor(originOf(request), /dark|night/.test(request.query.style ?? '')),
  );

  app.get<{ Params: { z: string; x: string; name: string } }>(
    '/map/tiles/:z/:x/:name',
    async (request, reply) => {
      const { z, x, name } = request.params;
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

  const picture = (reply: FastifyReply, png: Buffer) =>
    reply
      .headers({ 'content-type': 'image/png', 'cache-control': 'public, max-age=3600' })
      .send(png);

  app.get<{ Params: { name: string }; Querystring: { view?: string } }>(
    '/map/pictures/places/:name',
    async (request, reply) => {
      const id = Number.parseInt(request.params.name, 10);
      const found = pointsOfInterest().find(({ record }) => record.id === id);
      const side = (Number(request.query.view) || 0) % 3;
      return found ? picture(reply, placePicture(id, found.place, side)) : notFound('picture');
    },
  );

  // `line` is an encoded line, as the routing service writes it.
  app.get<{ Querystring: { line?: string } }>('/map/pictures/ride.png', async (request, reply) => {
    const track = decodeLine(request.query.line ?? '').slice(0, 2000);
    if (!track.length) return notFound('picture');
    return picture(
      reply,
      ridePicture(track.map(([longitude, latitude]) => toPoint(longitude, latitude))),
    );
  });
};

/*
 * Answers a route request in the shape that the routing service uses: distance in metres, time in
 * milliseconds and an encoded line. The two points are turned into city points, joined by the
 * network's way, and turned back into longitude and latitude for the line.
 */
import { toLngLat, toPoint } from '../city/geometry.ts';
import { encodeLine } from '../city/line.ts';
import { network } from '../city/network.ts';
import type { Family } from '../world.ts';

/** Metres a second. */
const speeds: Record<string, number> = { foot: 1.3, bike: 4.2, car: 7.5 };

/** Plays the public routing service, over the city's own streets. */
export const route: Family = (app) => {
  app.get<{ Querystring: Record<string, string | string[] | undefined> }>(
    '/api/1/route',
    async ({ query }, reply) => {
      if (query.key !== 'sandbox') return reply.code(401).send({ message: 'Wrong credentials' });
      const profile = String(query.vehicle ?? 'foot');
      // One point arrives as a string and several as an array; flat makes both a list. Latitude
      // comes first in the query but second in toPoint. A missing second point leaves `to`
      // undefined, which is refused below.
      const [from, to] = [query.point].flat().map((text) => {
        const [latitude, longitude] = String(text).split(',').map(Number);
        return toPoint(longitude ?? Number.NaN, latitude ?? Number.NaN);
      });
      if (!from?.every(Number.isFinite) || !to?.every(Number.isFinite) || !speeds[profile]) {
        return reply.code(400).send({ message: 'Two points and a known vehicle are needed' });
      }
      const way = network().way(from, to, profile !== 'foot');
      if (!way) return reply.code(400).send({ message: 'Connection between locations not found' });
      return {
        paths: [
          {
            distance: Math.round(way.metres),
            time: Math.round((way.metres / speeds[profile]) * 1000),
            points_encoded: true,
            points: encodeLine([from, ...way.points, to].map(toLngLat)),
          },
        ],
      };
    },
  );
};

import type { Rider } from '../riders/riders.ts';
import { notFound, refuse } from '../server/refusal.ts';
import { riderOf } from '../server/server.ts';
import type { Family, World } from '../world.ts';

interface Point {
  type: 'Point';
  /** Longitude first. */
  coordinates: [number, number];
}

interface Radar {
  id: number;
  startTime: string;
  endTime: string;
  /** Metres. */
  radius: number;
  position: Point;
  address: string;
}

const longestWait = 2 * 3600_000;

/** A rider who finds no vehicle asks to be told when one frees up nearby; one request each. */
export function createRadars(world: World) {
  const radars = new Map<number, Radar>();
  let lastId = 0;
  return {
    of: (rider: Rider) => radars.get(rider.id),
    open(rider: Rider, fields: Pick<Radar, 'startTime' | 'radius' | 'position'>): Radar {
      lastId += 1;
      const endTime = new Date(world.clock.now() + longestWait).toISOString();
      const radar = { id: lastId, endTime, address: 'Your position', ...fields };
      radars.set(rider.id, radar);
      return radar;
    },
    close: (rider: Rider) => radars.delete(rider.id),
    /** Tells the riders who wait around this place, longitude first. */
    vehicleFreed(place: readonly [number, number], vehicleCode: string) {
      for (const [riderId, { position, radius }] of radars) {
        if (metresBetween(position.coordinates, place) > radius) continue;
        radars.delete(riderId);
        world.push.send({
          riderId,
          title: 'A vehicle is free',
          body: 'One has just become free near you.',
          launchURL: `{origin}/vehicle/${vehicleCode}`,
        });
      }
    },
  };
}

function metresBetween(one: readonly [number, number], other: readonly [number, number]) {
  const radians = Math.PI / 180;
  const x = (other[0] - one[0]) * radians * Math.cos(((one[1] + other[1]) / 2) * radians);
  const y = (other[1] - one[1]) * radians;
  return Math.hypot(x, y) * 6_371_000;
}

type Body = Record<string, unknown> | undefined;

function timeAndRadius(body: Body) {
  const { startTime, radius } = body ?? {};
  if (
    typeof startTime !== 'string' ||
    Number.isNaN(Date.parse(startTime)) ||
    !(Number(radius) > 0)
  ) {
    return refuse(400, 'R400', '', 'A radar needs a time and a radius');
  }
  return { startTime, radius: Number(radius) };
}

export const radars: Family = (app, world) => {
  const held = world.use(createRadars);

  app.get('/radars', async (request) => {
    const radar = held.of(riderOf(request));
    return radar ? [radar] : [];
  });

  app.post<{ Body: Body }>('/radars', async (request) => {
    const rider = riderOf(request);
    if (held.of(rider)) refuse(409, 'R409', 'You already have an active radar.');
    const position = request.body?.position as Point | undefined;
    if (!position?.coordinates?.slice(0, 2).every(Number.isFinite)) {
      return refuse(400, 'R401', 'We do not know where you are. Please allow the location.');
    }
    return held.open(rider, { ...timeAndRadius(request.body), position });
  });

  app.patch<{ Params: { id: string }; Body: Body }>('/radars/:id', async (request) => {
    const radar = held.of(riderOf(request));
    if (radar?.id !== Number(request.params.id)) return notFound('radar');
    return Object.assign(radar, timeAndRadius(request.body));
  });

  app.delete<{ Params: { id: string } }>('/radars/:id', async (request) => {
    const rider = riderOf(request);
    if (held.of(rider)?.id !== Number(request.params.id)) return notFound('radar');
    held.close(rider);
    return {};
  });
};

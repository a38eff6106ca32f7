/*
 * Keeps the radars of waiting riders in memory and sends a push when a vehicle is freed within
 * reach. The routes check the rider and the body before they touch the store, while vehicleFreed
 * works on the same store from the side of the vehicles. No timer ends a radar: living drops the
 * expired ones whenever somebody looks.
 */
import { gap, toPoint } from '../city/geometry.ts';
import { network } from '../city/network.ts';
import type { Rider } from '../riders/riders.ts';
import { iso } from '../server/clock.ts';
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
const LARGEST_RADIUS = 1000;

type Watch = Pick<Radar, 'startTime' | 'radius'>;

/**
 * The end is counted from the start of the watch, not from the moment of the request, so a new
 * start also moves the end.
 */
const withEnd = (watch: Watch) => ({
  ...watch,
  endTime: iso(Date.parse(watch.startTime) + longestWait),
});

/**
 * Tells a rider who finds no vehicle when one becomes free nearby. Each rider has one radar at most.
 * It ends with its first find, or two hours after its start.
 */
export function createRadars(world: World) {
  // By rider id, which is what limits a rider to one radar.
  const radars = new Map<number, Radar>();
  let lastId = 0;

  // Every read must come through here, or an expired radar would still count. A radar is over at
  // the very moment of its end. Deleting from a Map while iterating over it is allowed.
  const living = () => {
    for (const [riderId, { endTime }] of radars) {
      if (Date.parse(endTime) <= world.clock.now()) radars.delete(riderId);
    }
    return radars;
  };

  return {
    of: (rider: Rider) => living().get(rider.id),
    // Replaces a radar that the rider already has, so the caller has to check for one first.
    open(rider: Rider, watch: Watch, position: Point): Radar {
      lastId += 1;
      const { street } = network().nearest(toPoint(...position.coordinates), true);
      const radar = { id: lastId, ...withEnd(watch), position, address: street };
      radars.set(rider.id, radar);
      return radar;
    },
    close: (rider: Rider) => radars.delete(rider.id),
    /** Tells the riders who wait around this place, longitude first. */
    vehicleFreed(place: readonly [number, number], vehicleCode: string) {
      for (const [riderId, { position, radius, startTime }] of living()) {
        // A radar that hasn't started is skipped but kept, and can still find a later vehicle.
        if (Date.parse(startTime) > world.clock.now()) continue;
        if (gap(toPoint(...position.coordinates), toPoint(...place)) > radius) continue;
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

type Body = Record<string, unknown> | undefined;

/**
 * Text such as "350" is accepted as a radius and becomes a number. A missing radius becomes NaN,
 * which fails both comparisons, hence the negated condition.
 */
function timeAndRadius(body: Body): Watch {
  const { startTime, radius } = body ?? {};
  if (
    typeof startTime !== 'string' ||
    Number.isNaN(Date.parse(startTime)) ||
    !(Number(radius) >= 1 && Number(radius) <= LARGEST_RADIUS)
  ) {
    return refuse(400, 'R400', '', 'A radar needs a time and a radius from 1 to 1000');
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
    // Number.isFinite converts nothing, so null is refused here instead of passing as 0.
    if (position?.coordinates?.length !== 2 || !position.coordinates.every(Number.isFinite)) {
      return refuse(400, 'R401', 'We do not know where you are. Please allow the location.');
    }
    return held.open(rider, timeAndRadius(request.body), position);
  });

  app.patch<{ Params: { id: string }; Body: Body }>('/radars/:id', async (request) => {
    const radar = held.of(riderOf(request));
    // Without a radar the left side is undefined, which equals no number, so this covers both a
    // missing radar and a wrong id.
    if (radar?.id !== Number(request.params.id)) return notFound('radar');
    // Changes the held radar in place. The body is checked before anything is assigned, so a
    // refused one leaves the radar as it was; position and address stay.
    return Object.assign(radar, withEnd(timeAndRadius(request.body)));
  });

  app.delete<{ Params: { id: string } }>('/radars/:id', async (request) => {
    const rider = riderOf(request);
    if (held.of(rider)?.id !== Number(request.params.id)) return notFound('radar');
    held.close(rider);
    return {};
  });
};

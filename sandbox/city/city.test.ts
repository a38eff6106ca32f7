/*
 * Checks the generated streets, the paths through them and the fleet that moves on them, directly
 * and without a server. Seeded random numbers and a clock that is moved by hand make each run the
 * same. Time passes only when a test advances the clock, and the fleet catches up at the next call
 * that looks at it. Plane positions are in metres around the city's centre at [0, 0].
 */
import { groundAt } from './areas.ts';
import { createFleet } from './fleet.ts';
import { createRandom, gap, gapToLine, type Point, ringArea, toPoint } from './geometry.ts';
import { createLayout, layout } from './layout.ts';
import { network } from './network.ts';
import { cityLimit, isWater, towns } from './plan.ts';

function makeClock() {
  let time = Date.parse('2030-05-04T10:00:00Z');
  return {
    now: () => time,
    advance: (milliseconds: number) => {
      time += milliseconds;
    },
    // Nothing to stop or resume, because this clock never runs by itself.
    stop() {},
    resume() {},
  };
}

const CENTRE = { latitude: 48.2067034, longitude: 16.3701653 };
/**
 * In statute miles, about 97 km, so the distance leaves out no vehicle of the city or its towns.
 */
const everywhere = 60;

function makeFleet(count = 300) {
  const clock = makeClock();
  const fleet = createFleet(clock, createRandom(5), count);
  // A function, because each call first moves the fleet to the clock's time. Vehicles that
  // somebody has and those in a station's bay are not in the result.
  const all = () => fleet.near(CENTRE.latitude, CENTRE.longitude, everywhere);
  return { clock, fleet, all };
}

test('the same seed gives the same streets, blocks without gaps or overlaps', () => {
  // Holds only as long as `layout()` gives the same city as seed 7.
  const again = createLayout(7);
  expect(again.corners).toEqual(layout().corners);
  expect(again.blocks).toHaveLength(layout().blocks.length);

  const area = (ring: number[]) => ringArea(ring.map((corner) => again.corners[corner] as Point));
  const inCity = again.blocks.filter(({ ring }) => {
    const [x, y] = again.corners[ring[0] ?? 0] as Point;
    return Math.hypot(x, y) < 5000;
  });
  expect(inCity.every(({ ring }) => area(ring) > 0)).toBe(true);
  // Each side is shared by the two blocks beside it; only the city's limit has one.
  const sides = new Map<string, { count: number; place: Point }>();
  for (const { ring } of inCity) {
    ring.forEach((corner, i) => {
      // Sorted, so that a side gets the same key from both blocks, whichever way round their rings
      // run. The order as text is good enough, since it only has to be the same each time.
      const key = [corner, ring[(i + 1) % ring.length]].sort().join();
      const count = (sides.get(key)?.count ?? 0) + 1;
      sides.set(key, { count, place: again.corners[corner] as Point });
    });
  }
  // A third block at one side would mean that blocks overlap.
  expect([...sides.values()].filter(({ count }) => count > 2)).toEqual([]);
  const loose = [...sides.values()].filter(({ count }) => count === 1);
  // A side with a single block is fine along the city's limit; anywhere else there is a hole
  // beside it.
  expect(loose.filter(({ place }) => gapToLine(place, cityLimit) > 12)).toEqual([]);
});

test('vehicles stand at the kerb, on dry land, where a ride may end', () => {
  const { all } = makeFleet(1500);
  for (const { position } of all()) {
    const place = toPoint(...position.coordinates);
    expect(network().nearest(place, true).gap).toBeLessThan(14);
    expect(isWater(place)).toBe(false);
    expect(groundAt(place)).toMatchObject({ isProhibited: false, branchId: expect.any(Number) });
  }
  expect(all().length).toBe(1500);
  // The fleet lists vehicles in the order they were added, so this is 1001, which is put at the
  // kerb nearest to the centre.
  const first = toPoint(...(all()[0]?.position.coordinates ?? [0, 0]));
  expect(gap(first, [0, 0])).toBeLessThan(15);
});

test('every corner of the city, and each town, can be reached on foot and by vehicle', () => {
  const random = createRandom(11);
  const { corners } = layout();
  const goals = Array.from({ length: 60 }, () => corners[Math.floor(random() * corners.length)]);
  for (const goal of [...goals, ...towns.map(({ centre }) => centre)] as Point[]) {
    for (const forVehicles of [false, true]) {
      const way = network().way([0, 0], goal, forVehicles);
      // The slack allows for the way between a place and the street. For a goal 2000 m off, the
      // path must have from 1750 m to less than 4900 m. Without any path the value is undefined,
      // which fails as well.
      expect(way?.metres).toBeGreaterThanOrEqual(gap([0, 0], goal) * 0.95 - 150);
      expect(way?.metres).toBeLessThan(gap([0, 0], goal) * 2.2 + 500);
    }
  }
});

test('traffic takes vehicles away and leaves them elsewhere with less charge', () => {
  const { clock, fleet, all } = makeFleet();
  const before = new Map(all().map((vehicle) => [vehicle.id, vehicle]));
  const freed: number[] = [];
  fleet.onFreed(({ id }) => freed.push(id));
  // Minute by minute, since after a pause of more than ten minutes the fleet makes up for only
  // part of the traffic.
  for (let minute = 0; minute < 15; minute++) {
    clock.advance(60_000);
    fleet.advance();
  }
  expect(all().length).toBeLessThan(300);
  expect(freed.length).toBeGreaterThan(5);
  const moved = all().filter(({ id, position }) => {
    const old = before.get(id)?.position.coordinates ?? [0, 0];
    return gap(toPoint(...old), toPoint(...position.coordinates)) > 100;
  });
  expect(moved.length).toBeGreaterThan(5);
  // One is enough: a vehicle that arrives with a low battery gets a fresh one and may have more
  // charge than before.
  expect(
    moved.some(
      ({ id, stateOfCharge }) => (stateOfCharge ?? 0) < (before.get(id)?.stateOfCharge ?? 0),
    ),
  ).toBe(true);

  // Frees the vehicles that are on their way, so all 300 are back in the list.
  fleet.setTraffic(false);
  const still = all();
  clock.advance(3_600_000);
  expect(all()).toEqual(still);
  expect(still).toHaveLength(300);
});

test('a rider has a vehicle alone, drives it along the streets and frees it where it stands', () => {
  const { clock, fleet, all } = makeFleet();
  fleet.setTraffic(false);
  expect(fleet.take(1001)).toBe(true);
  expect(fleet.take(1001)).toBe(false);
  expect(all().some(({ id }) => id === 1001)).toBe(false);

  const start = fleet.find(1001);
  fleet.drive(1001, true);
  // Five minutes in all. At the 27 km/h of the first model that is about 2.25 km, in the middle of
  // the limits below.
  for (let i = 0; i < 20; i++) {
    clock.advance(15_000);
    const place = toPoint(...(fleet.find(1001)?.position.coordinates ?? [0, 0]));
    expect(network().nearest(place, true).gap).toBeLessThan(10);
  }
  const driven = fleet.ride(1001).kilometers;
  expect(driven).toBeGreaterThan(1.5);
  expect(driven).toBeLessThan(3);
  fleet.drive(1001, false);
  clock.advance(60_000);
  expect(fleet.ride(1001).kilometers).toBe(driven);
  expect(fleet.find(1001)?.stateOfCharge).toBeLessThan(start?.stateOfCharge ?? 0);

  const freed: string[] = [];
  fleet.onFreed(({ code }) => freed.push(code));
  fleet.putBack(1001);
  expect(freed).toEqual(['1001']);
  expect(all().find(({ id }) => id === 1001)?.position).not.toEqual(start?.position);
});

import type { Coordinates } from '../../src/core/records/geometry.ts';
import type { Vehicle, VehiclePricing } from '../../src/core/records/vehicle.ts';
import type { Clock } from '../server/clock.ts';
import { groundAt, MAIN_BRANCH } from './areas.ts';
import { CURRENCY, type Model, models, pricingOf } from './catalogue.ts';
import { at, gap, type Point, pick, type Random, toLngLat, toPoint } from './geometry.ts';
import { layout } from './layout.ts';
import { along, kerbNear, network, type Way } from './network.ts';
import { docks, rewardStations } from './places.ts';
import { isWater, railStations, reserves, towns } from './plan.ts';
import { type StationVehicle, stationVehicles } from './stationVehicles.ts';

interface Unit {
  id: number;
  model: Model;
  branchId: number;
  name: string;
  licensePlate: string;
  place: Point;
  /** Percent. */
  charge: number;
  benefit?: 'DISCOUNTED' | 'REWARDED';
  rewardStationIds: number[];
  /** Who has it: nobody, a rider of this world, or the city's own traffic. */
  holder: 'nobody' | 'rider' | 'traffic';
  /** Where it is going: `done` metres were covered at the time `from`; null while it stands. */
  trip?: { way: Way; from: number | null; done: number; speed?: number };
  /** The places that a guided vehicle still has to reach. Then it waits. */
  stops?: Point[];
  /** The docking station that it belongs to. */
  dockId?: number;
  /** A station vehicle's own bay. Only a booking can take such a vehicle. */
  bay?: Point;
  /** Where it has been since a rider took it. */
  track: Point[];
  kilometres: number;
}

/** What a rider has driven since taking the vehicle. */
export interface Ride {
  kilometers: number;
  track: Coordinates[];
}

export interface Fleet {
  /** Free vehicles within so many statute miles; only these categories when any are given. */
  near(latitude: number, longitude: number, miles: number, categoryIds?: number[]): Vehicle[];
  /** Any vehicle by id, with all its prices; also one that somebody rides. */
  find(id: number): Vehicle | undefined;
  findByCode(code: string): Vehicle | undefined;
  isFree(id: number): boolean;
  /** Gives a free vehicle to a rider, a station's only with `isBooked`; false when it can't. */
  take(id: number, isBooked?: boolean): boolean;
  /** Puts a station's vehicle back into its bay, charged; false while somebody has it. */
  sendHome(id: number): boolean;
  /** Moves a taken vehicle along the streets from now on, or stops it. */
  drive(id: number, isDriving: boolean): void;
  /** Instead of wandering, a taken vehicle drives to this place within two minutes and waits there. */
  guide(id: number, goal: Coordinates): void;
  ride(id: number): Ride;
  /** Frees a vehicle where it stands, or at another place (longitude first). */
  putBack(id: number, place?: Coordinates): void;
  /** Sets a vehicle down elsewhere, e.g. in a no-ride zone. */
  place(id: number, place: Coordinates): void;
  /** The docking station to which this vehicle returns. */
  dockOf(id: number): number | undefined;
  /** The free vehicles at a docking station. */
  docked(dockId: number): number[];
  /** Calls `tell` with each street vehicle that becomes free. */
  onFreed(tell: (vehicle: Vehicle) => void): void;
  count(): number;
  /** Replaces all street vehicles by so many new ones. */
  fill(count: number): void;
  /** Whether the city's own traffic moves. */
  setTraffic(isMoving: boolean): void;
  /** Moves all vehicles to where they are by now. Looking for vehicles does so, too. */
  advance(): void;
}

const FIRST_ID = 1001;
/** Share of the price that a discounted vehicle saves. */
const DISCOUNT = 0.25;
/** Milliseconds between two places of a ride's track. */
const TRACK_STEP = 3000;
/** After a longer pause only this much of the traffic is made up for. */
const MEMORY = 10 * 60_000;
/** The most milliseconds that a guided vehicle takes to its next stop, however far that is. */
const LONGEST_LEG = 50_000;
/** In all docks together. */
const MOST_IN_DOCKS = 20;
const letters = 'ABCDEFGHKLMNPRSTUVWX';

export function createFleet(clock: Clock, random: Random, count: number): Fleet {
  const units = new Map<number, Unit>();
  const listeners: ((vehicle: Vehicle) => void)[] = [];
  let isMoving = true;
  let present = clock.now();
  let nextTrip = present;

  const spots = createSpots(random);

  const anyModel = () => {
    let draw = random() * 100;
    const found = models.find(({ share }) => {
      draw -= share;
      return draw < 0;
    });
    return found ?? at(models, 0);
  };

  const addUnit = (id: number, place: Point, branchId: number, own = anyModel()) => {
    const luck = random();
    const benefit = luck < 0.1 ? 'DISCOUNTED' : luck < 0.19 ? 'REWARDED' : undefined;
    const isRewarded = benefit === 'REWARDED' && branchId === MAIN_BRANCH;
    const unit: Unit = {
      id,
      model: own,
      branchId,
      name: `${own.name} ${id}`,
      licensePlate: `AV ${100 + Math.floor(random() * 900)} ${pick(random, [...letters])}${pick(random, [...letters])}`,
      place,
      charge: Math.round(isRewarded ? 12 + random() * 14 : 24 + random() * 76),
      benefit: isRewarded || benefit === 'DISCOUNTED' ? benefit : undefined,
      rewardStationIds: isRewarded ? rewardStations().map((station) => station.id) : [],
      holder: 'nobody',
      track: [],
      kilometres: 0,
    };
    units.set(id, unit);
    return unit;
  };

  /** Draws no random numbers: the street vehicles are the same however many there are. */
  const addStationUnit = ({ id, stationId, categoryId, place }: StationVehicle) => {
    const model = models.find((model) => model.categoryId === categoryId) ?? at(models, 0);
    units.set(id, {
      id,
      model,
      branchId: stationId,
      name: `${model.name} ${id}`,
      licensePlate: `AV ${id} ST`,
      place,
      bay: place,
      charge: 100,
      rewardStationIds: [],
      holder: 'nobody',
      track: [],
      kilometres: 0,
    });
  };
  const onStreet = () => units.size - stationVehicles().length;

  const fill = (wanted: number) => {
    for (const { id, bay } of units.values()) if (!bay) units.delete(id);
    // The first one stands where a new rider's map opens. Traffic never takes it.
    const first = addUnit(FIRST_ID, kerbNear([0, 0]), MAIN_BRANCH, at(models, 0));
    Object.assign(first, { charge: 86, benefit: undefined, rewardStationIds: [] });
    const inTowns = Math.min(24, Math.floor(wanted / 12));
    const bike = models.find(({ name }) => name === 'Finch');
    const inDocks = Math.min(MOST_IN_DOCKS, Math.floor(wanted / 12));
    for (let i = wanted - inDocks; i < wanted; i++) {
      const dock = at(docks(), i);
      const place = slotAt(dock.place, Math.floor((wanted - 1 - i) / docks().length));
      const unit = addUnit(FIRST_ID + i, place, MAIN_BRANCH, bike);
      Object.assign(unit, { dockId: dock.id, benefit: undefined, rewardStationIds: [] });
    }
    for (let i = 1; i < wanted - inDocks; i++) {
      const town = i <= inTowns ? i % towns.length : -1;
      const place = town < 0 ? spots.inCity() : spots.near(at(towns, town).centre, 420);
      addUnit(FIRST_ID + i, place, town < 0 ? MAIN_BRANCH : MAIN_BRANCH + 1 + town);
    }
  };

  const pricings = new Map<string, VehiclePricing>();
  const pricingFor = ({ model, benefit }: Unit) => {
    const key = `${model.categoryId} ${benefit}`;
    const pricing =
      pricings.get(key) ?? pricingOf(model.categoryId, benefit === 'DISCOUNTED' ? DISCOUNT : 0);
    pricings.set(key, pricing);
    return pricing;
  };

  const describe = (unit: Unit, isWhole: boolean): Vehicle => {
    const pricing = pricingFor(unit);
    return {
      id: unit.id,
      code: String(unit.id).padStart(4, '0'),
      name: unit.name,
      licensePlate: unit.licensePlate,
      categoryId: unit.model.categoryId,
      branchId: unit.branchId,
      position: { type: 'Point', coordinates: toLngLat(unit.place) },
      benefits: unit.benefit ? [unit.benefit] : [],
      rewardStationIds: unit.rewardStationIds,
      // The list is long, so only a single vehicle comes with all its prices.
      pricing: isWhole ? pricing : { unlock: pricing.unlock, driving: pricing.driving },
      currency: CURRENCY,
      stateOfCharge: Math.round(unit.charge),
      remainingKilometers: Math.round((unit.charge / 100) * unit.model.range),
    };
  };

  const free = (unit: Unit) => {
    unit.holder = 'nobody';
    unit.trip = undefined;
    unit.stops = undefined;
    if (!unit.bay) for (const tell of listeners) tell(describe(unit, true));
  };

  const move = (unit: Unit, metres: number) => {
    unit.kilometres += metres / 1000;
    unit.charge = Math.max(1, unit.charge - (metres / 1000 / unit.model.range) * 100);
  };

  /** Moves a driving vehicle to where it is at `now`; true when it has arrived. */
  const follow = (unit: Unit, now: number): boolean => {
    const { trip } = unit;
    if (!trip || trip.from === null) return false;
    const metres = Math.min(
      trip.way.metres,
      trip.done + ((now - trip.from) / 3600) * (trip.speed ?? unit.model.speed),
    );
    move(unit, metres - trip.done);
    trip.done = metres;
    trip.from = now;
    unit.place = along(trip.way, metres);
    return metres >= trip.way.metres;
  };

  const headFor = (unit: Unit, goal: Point, now: number) => {
    const way = network().way(unit.place, goal, true);
    if (way) unit.trip = { way, from: now, done: 0 };
    return way !== undefined;
  };

  /** Sends a rider's vehicle to its next stop, or somewhere at random. */
  const driveOn = (unit: Unit, now: number) => {
    if (!unit.stops) {
      headFor(unit, spots.near(unit.place, 1400), now);
      return;
    }
    const [stop] = unit.stops;
    const way = stop && network().way(unit.place, stop, true);
    const speed = Math.max(unit.model.speed, ((way?.metres ?? 0) * 3600) / LONGEST_LEG);
    unit.trip = way && { way, from: now, done: 0, speed };
  };

  const runTraffic = (until: number) => {
    for (const unit of units.values()) {
      if (unit.holder !== 'traffic' || !follow(unit, until)) continue;
      unit.place = kerbNear(unit.place);
      // The service team changes low batteries where the vehicle stands.
      if (unit.charge < 12) unit.charge = 92 + Math.floor(random() * 9);
      free(unit);
    }
    // About one vehicle in fifteen is on the road.
    const interval = 4_200_000 / Math.max(1, onStreet());
    for (; nextTrip <= until; nextTrip += interval * (0.5 + random())) {
      const unit = units.get(FIRST_ID + 1 + Math.floor(random() * (onStreet() - 1)));
      if (unit?.holder !== 'nobody' || unit.benefit === 'REWARDED' || unit.dockId) {
        continue;
      }
      const goal = spots.near(unit.place, 900);
      if (groundAt(goal).branchId === unit.branchId && headFor(unit, goal, nextTrip)) {
        unit.holder = 'traffic';
      }
    }
  };

  const runRiders = (until: number) => {
    for (const unit of units.values()) {
      if (unit.holder !== 'rider') continue;
      // In small steps, so that the track has every corner even after a long pause.
      while (unit.trip && unit.trip.from !== null && unit.trip.from < until) {
        const moment = Math.min(until, unit.trip.from + TRACK_STEP);
        const hasArrived = follow(unit, moment);
        const last = unit.track.at(-1);
        if (!last || gap(last, unit.place) > 15) unit.track.push(unit.place);
        if (!hasArrived) continue;
        unit.place = unit.stops?.shift() ?? unit.place;
        driveOn(unit, moment);
      }
    }
  };

  const advance = () => {
    const now = clock.now();
    if (now <= present) return;
    runRiders(now);
    if (isMoving) {
      if (now - present > MEMORY) nextTrip = Math.max(nextTrip, now - MEMORY);
      runTraffic(now);
    }
    present = now;
  };

  const taken = (id: number): Unit => {
    const unit = units.get(id);
    if (unit?.holder !== 'rider') throw new Error(`No rider has vehicle ${id}`);
    return unit;
  };

  stationVehicles().forEach(addStationUnit);
  fill(count);

  return {
    near(latitude, longitude, miles, categoryIds = []) {
      advance();
      const centre = toPoint(longitude, latitude);
      const metres = miles * 1609.344;
      const found: Vehicle[] = [];
      for (const unit of units.values()) {
        if (unit.holder !== 'nobody' || unit.bay || gap(unit.place, centre) > metres) continue;
        if (categoryIds.length && !categoryIds.includes(unit.model.categoryId)) continue;
        found.push(describe(unit, false));
      }
      return found;
    },
    find(id) {
      advance();
      const unit = units.get(id);
      return unit && describe(unit, true);
    },
    findByCode(code) {
      const id = /^\d+$/.test(code) ? Number(code) : 0;
      advance();
      const unit = units.get(id);
      return unit && describe(unit, true);
    },
    isFree: (id) => units.get(id)?.holder === 'nobody',
    sendHome(id) {
      const unit = units.get(id);
      if (unit?.holder !== 'nobody' || !unit.bay) return false;
      Object.assign(unit, { place: unit.bay, charge: 100 });
      return true;
    },
    take(id, isBooked = false) {
      advance();
      const unit = units.get(id);
      if (unit?.holder !== 'nobody' || (unit.bay && !isBooked)) return false;
      Object.assign(unit, { holder: 'rider', trip: undefined, kilometres: 0, track: [unit.place] });
      return true;
    },
    drive(id, isDriving) {
      advance();
      const unit = taken(id);
      if (!isDriving) {
        if (unit.trip) unit.trip.from = null;
        return;
      }
      if (unit.trip) unit.trip.from ??= clock.now();
      else driveOn(unit, clock.now());
    },
    guide(id, goal) {
      const unit = taken(id);
      const stop = toPoint(...goal);
      // If it is there already, it goes round the block first.
      unit.stops = gap(stop, unit.place) < 100 ? [spots.near(stop, 200), stop] : [stop];
    },
    ride(id) {
      advance();
      const { kilometres, track, place } = taken(id);
      return {
        kilometers: Math.round(kilometres * 100) / 100,
        track: [...track, place].map(toLngLat),
      };
    },
    putBack(id, place) {
      advance();
      const unit = taken(id);
      unit.place = place ? toPoint(...place) : unit.trip ? kerbNear(unit.place) : unit.place;
      free(unit);
    },
    place(id, place) {
      advance();
      const unit = units.get(id);
      if (!unit) throw new Error(`There is no vehicle ${id}`);
      unit.place = toPoint(...place);
      if (unit.trip) {
        const isDriving = unit.trip.from !== null;
        unit.trip = undefined;
        if (isDriving) driveOn(unit, clock.now());
      }
    },
    dockOf: (id) => units.get(id)?.dockId,
    docked(dockId) {
      const dock = docks().find(({ id }) => id === dockId);
      if (!dock) return [];
      return [...units.values()]
        .filter(
          (unit) => unit.holder === 'nobody' && unit.dockId && gap(unit.place, dock.place) < 25,
        )
        .map(({ id }) => id);
    },
    onFreed(tell) {
      listeners.push(tell);
    },
    count: onStreet,
    fill,
    setTraffic(next) {
      advance();
      isMoving = next;
      nextTrip = Math.max(nextTrip, clock.now());
      if (next) return;
      for (const unit of units.values()) {
        if (unit.holder !== 'traffic') continue;
        unit.place = kerbNear(unit.place);
        free(unit);
      }
    },
    advance,
  };
}

/** Places in a row along the kerb, at a docking station. */
const slotAt = ([x, y]: Point, slot: number): Point =>
  kerbNear([x + slot * 1.6 - 4, y + slot * 0.4]);

/** Where people leave vehicles: at the kerb, more often near stations, squares and in the centre. */
function createSpots(random: Random) {
  const magnets: Point[] = [
    ...railStations.map(({ place }) => place),
    ...reserves.filter(({ kind }) => kind !== 'cemetery').map(({ place }) => place),
    [0, 0],
    [30, 200],
  ];
  const { stretches, corners } = layout();
  const sums: number[] = [];
  const streets = stretches.filter(({ a, street }) => {
    const reach = Math.hypot(...at(corners, a));
    return street.kind !== 'path' && reach < 4400;
  });
  let total = 0;
  for (const { a, b } of streets) {
    const [from, to] = [at(corners, a), at(corners, b)];
    total += gap(from, to) * (0.08 + Math.exp(-Math.hypot(...from) / 1300));
    sums.push(total);
  }

  const along = (): Point => {
    const draw = random() * total;
    let [low, high] = [0, sums.length - 1];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (at(sums, middle) < draw) low = middle + 1;
      else high = middle;
    }
    const { a, b } = at(streets, low);
    const [from, to] = [at(corners, a), at(corners, b)];
    const share = 0.15 + random() * 0.7;
    // Vehicles stand at either kerb, not in the middle of the street.
    const side = random() < 0.5 ? 0.02 : -0.02;
    return [
      from[0] + (to[0] - from[0]) * share - (to[1] - from[1]) * side,
      from[1] + (to[1] - from[1]) * share + (to[0] - from[0]) * side,
    ];
  };

  /** Nobody parks on a bridge, in a no-ride zone or out of the operating areas. */
  const settle = (draw: (tries: number) => Point): Point => {
    for (let tries = 0; tries < 300; tries++) {
      const place = kerbNear(draw(tries));
      const ground = groundAt(place);
      if (!isWater(place) && !ground.isProhibited && ground.branchId !== undefined) return place;
    }
    throw new Error('No place to park');
  };
  const around = ([x, y]: Point, metres: number): Point => {
    const angle = random() * 2 * Math.PI;
    const reach = metres * (0.15 + 0.85 * random());
    return [x + Math.cos(angle) * reach, y + Math.sin(angle) * reach];
  };
  const anywhere = () => (random() < 0.4 ? around(pick(random, magnets), 170) : along());
  return {
    inCity: () => settle(anywhere),
    /** Anywhere in the city when there is nowhere to park near the place. */
    near: (place: Point, metres: number) =>
      settle((tries) => (tries < 60 ? around(place, metres) : anywhere())),
  };
}

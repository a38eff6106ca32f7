/*
 * Builds the operating areas, stations and promotions of the map, and tells which rules hold at a
 * place. Shapes are drawn in the plan's own coordinates; each ring becomes a zone for checks here
 * and a MultiPolygon in degrees for the records. All of it is made once, on the first call of
 * `areas`, because it needs the street network and the layout. `groundAt` then tests a place
 * against the kept zones.
 */
import type { Branch, PromotionArea } from '../../src/core/records/branch.ts';
import type { Coordinates, MultiPolygon } from '../../src/core/records/geometry.ts';
import { at, boxOf, gap, isInside, type Point, toLngLat } from './geometry.ts';
import { layout } from './layout.ts';
import { network } from './network.ts';
import { cityLimit, reserves, towns } from './plan.ts';

/** `holds` tries the ring's box first: most places are far from most zones. */
interface Zone {
  /**
   * Open: the last point leads back to the first without repeating it.
   */
  ring: Point[];
  holds(place: Point): boolean;
}

/**
 * The box is worked out once, when the zone is made, so a later change to the ring would not reach
 * it.
 */
function zone(ring: Point[]): Zone {
  const { minX, maxX, minY, maxY } = boxOf(ring);
  return {
    ring,
    holds: (place) =>
      place[0] > minX &&
      place[0] < maxX &&
      place[1] > minY &&
      place[1] < maxY &&
      isInside(place, ring),
  };
}

/** The zones of one operating area. */
interface Area {
  /**
   * The record shows the same rings as the zones beside it; change both together.
   */
  branch: Branch;
  business: Zone;
  prohibited: Zone[];
  slow: Zone[];
}

interface Promotion {
  branchId: number;
  zone: Zone;
  record: PromotionArea;
}

/**
 * The towns take the ids that follow, from 3 on, and the stations start at 21. So there is room
 * for 18 towns before ids collide.
 */
export const MAIN_BRANCH = 2;

const multiPolygon = (rings: readonly (readonly Point[])[]): MultiPolygon => ({
  type: 'MultiPolygon',
  coordinates: rings.map((ring) => {
    // GeoJSON wants closed rings, so the first position is repeated at the end: a triangle has
    // four. Each ring becomes a polygon of its own, without holes.
    const line: Coordinates[] = ring.map(toLngLat);
    return [[...line, at(line, 0)]];
  }),
});

/** A zone bounded by streets: the way from each point to the next, and back to the first. */
function withinStreets(...guide: Point[]): Point[] {
  const ring: Point[] = [];
  guide.forEach((point, i) => {
    // After the last guide point `at` wraps round to the first, which closes the ring.
    const way = network().way(point, at(guide, i + 1), true);
    // The last point of a way is left out because the next way starts there. Where no way is
    // found, the side adds nothing, so a ring can come out short or empty.
    for (const next of way?.points.slice(0, -1) ?? []) {
      // A way that turns back on itself at a guide point would leave a spike.
      if (ring.length > 1 && gap(at(ring, -2), next) < 1) ring.pop();
      else if (!ring.length || gap(at(ring, -1), next) > 1) ring.push(next);
    }
  });
  // The loop above can't see a spike where the end meets the start. These two lines take one off,
  // at the first point and then at the last, and stop at three points.
  while (ring.length > 3 && gap(at(ring, -1), at(ring, 1)) < 1) ring.splice(0, 1);
  while (ring.length > 3 && gap(at(ring, -2), at(ring, 0)) < 1) ring.pop();
  return ring;
}

/**
 * One ring for each block, so a park that streets cut into several blocks gives several rings.
 */
function reserved(...names: string[]): Point[][] {
  const { blocks, corners } = layout();
  return blocks
    .filter(({ reserve }) => reserve && names.includes(reserve.name))
    .map(({ ring }) => ring.map((corner) => at(corners, corner)));
}

const point = (place: Point) => ({ type: 'Point' as const, coordinates: toLngLat(place) });

const days = ['MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY', 'SUNDAY'];
/**
 * Two entries a day, one that opens and one that closes. With 06:00, 22:00, 08:00 and 20:00,
 * Monday runs from 06:00 to 22:00 and Saturday from 08:00 to 20:00. Without weekend times, the
 * weekend is like the other days.
 */
export const openingHours = (from: string, to: string, weekendFrom = from, weekendTo = to) => ({
  openingTimeEntries: days.flatMap((day, i) => [
    { day, time: i < 5 ? from : weekendFrom, state: 'OPEN' },
    { day, time: i < 5 ? to : weekendTo, state: 'CLOSED' },
  ]),
});

/**
 * Uses each ring twice, for the checks and for the map, so that riders see the borders that
 * `groundAt` applies.
 */
function freeFloating(
  id: number,
  name: string,
  place: Point,
  zones: { business: Point[]; prohibited: Point[][]; slow: Point[][] },
): Area {
  return {
    business: zone(zones.business),
    prohibited: zones.prohibited.map(zone),
    slow: zones.slow.map(zone),
    branch: {
      id,
      name,
      state: 'OPERATIONAL',
      types: ['FREE_FLOATING'],
      position: point(place),
      businessArea: multiPolygon([zones.business]),
      mapOverlayProhibited: multiPolygon(zones.prohibited),
      mapOverlayWarning: multiPolygon(zones.slow),
      appProperties: {
        stationImage: '{origin}/public/map_pins/Station/reward.png',
        stationImageSize: 1,
      },
      contactInfo: {
        address: { street: 'Lantern Square 1', city: name, postcode: '1010' },
        email: 'help@velmora.example',
        phone: '+4315550100',
      },
      openingInformation: openingHours('00:00', '00:00'),
    },
  };
}

type Site = [name: string, place: Point, town?: string, postcode?: string];

/** The stations of vehicles that are booked ahead. */
const stations: Site[] = [
  ['Lantern Square', [118, -70]],
  ['Central Station', [640, -1600]],
  ['Guild Square', [-300, 700]],
  ['University', [40, 990]],
  ['Heron Island', [1500, 660]],
  ['Weavers Square', [-1340, 620]],
  ['Botanic Garden', [930, -300]],
  ['Orchard Park', [-1180, -560]],
  ['Harbour', [2450, 130]],
  ['Millbrook Station', [-1400, -2150]],
  ['Lindmere Market', [11860, 5130], 'Lindmere', '2140'],
  ['Harrowfield Green', [-9740, 6820], 'Harrowfield', '3420'],
];

/**
 * The index gives the id and the house number: the third station has id 23 and number 11. A new
 * station belongs at the end of the list, or the later ones change their ids. The position is
 * moved to the nearest point of the network. "Central Station" keeps its name, "University"
 * becomes "University station".
 */
const station = (
  [name, place, city = 'Arvenholm', postcode = '1010']: Site,
  i: number,
): Branch => ({
  id: 21 + i,
  name: name.endsWith('Station') ? name : `${name} station`,
  state: 'OPERATIONAL',
  types: ['STATION_BASED'],
  position: point(network().nearest(place, true).place),
  appProperties: { 'stationImage.noFilterMatch': '{origin}/public/map_pins/Station/closed.png' },
  contactInfo: {
    publicName: name,
    locationGuidelines: `Our vehicles wait in the bays with green lines at ${name}. Please bring yours back to one of them and take your belongings with you.`,
    address: {
      street: `${network().nearest(place, true).street} ${3 + i * 4}`,
      city,
      postcode,
    },
    email: 'help@velmora.example',
    phone: '+4315550100',
  },
  openingInformation: openingHours('06:00', '22:00', '08:00', '20:00'),
});

export interface Areas {
  free: Area[];
  /** Operating areas first, then stations. */
  branches: Branch[];
  promotions: Promotion[];
}

/**
 * Shared by all callers, so nobody may change what `areas` returns.
 */
let held: Areas | undefined;

export function areas(): Areas {
  held ??= createAreas();
  return held;
}

function createAreas(): Areas {
  // The business area is the city limit drawn in to 98.5 % around the origin: 1000 becomes 985.
  // Rides may not end in cemeteries and in parks below the size limit. Slow zones with three
  // points or fewer are dropped, as their streets gave no proper ring.
  const city = freeFloating(MAIN_BRANCH, 'Arvenholm', [0, 0], {
    business: cityLimit.slice(1).map(([x, y]): Point => [x * 0.985, y * 0.985]),
    prohibited: reserved(
      ...reserves
        .filter(({ kind, size }) => kind === 'cemetery' || (kind === 'park' && size < 600_000))
        .map(({ name }) => name),
    ),
    slow: [
      withinStreets([8, -38], [118, -30], [122, -136], [5, -136]),
      withinStreets([-330, 690], [-10, 690], [-10, 880], [-330, 880]),
      withinStreets([520, -1560], [900, -1560], [900, -1400], [520, -1400]),
    ].filter((ring) => ring.length > 3),
  });
  const small = towns.map(({ name, centre: [x, y], radius }, i) =>
    freeFloating(MAIN_BRANCH + 1 + i, name, [x, y], {
      business: Array.from({ length: 32 }, (_, step): Point => {
        // A circle of 32 corners, 15 % wider than the town: a radius of 1000 gives 1150. Step 8 is
        // a quarter turn.
        const angle = (step / 32) * 2 * Math.PI;
        return [x + Math.cos(angle) * radius * 1.15, y + Math.sin(angle) * radius * 1.15];
      }),
      prohibited: [],
      slow: [withinStreets([x, y], [x + 260, y], [x + 260, y + 240], [x, y + 240])],
    }),
  );
  // Takes the ring once, so the fence in the record and the zone that is checked can't differ.
  const promotion = (ring: Point[], record: Omit<PromotionArea, 'geoFence'>): Promotion => ({
    branchId: MAIN_BRANCH,
    zone: zone(ring),
    record: { ...record, geoFence: multiPolygon([ring]) },
  });
  return {
    free: [city, ...small],
    branches: [...[city, ...small].map(({ branch }) => branch), ...stations.map(station)],
    promotions: [
      promotion(withinStreets([-430, 420], [-90, 420], [-90, 600], [-430, 600]), {
        type: 'GeoFencePromotion',
        discount: 0.2,
        value: 0,
        description: 'End your ride by the river and save 20 % of its price.',
        applicableRentalType: 'END_RENTAL',
      }),
      promotion(withinStreets([200, -1250], [640, -1250], [640, -1050], [200, -1050]), {
        type: 'GeoFencePromotion',
        discount: 0.29,
        value: 0,
        description: 'Vehicles are short around the station: bring one and save 29 %.',
        applicableRentalType: 'END_RENTAL',
      }),
      promotion(withinStreets([2650, 100], [3700, 100], [3700, 600], [2650, 600]), {
        type: 'GeoFenceSurcharge',
        discount: 0,
        value: 3,
        description: 'Rides that end in the harbour cost €3 more: we have to fetch the vehicle.',
        applicableRentalType: 'END_RENTAL',
      }),
    ],
  };
}

export interface Ground {
  /** The operating area whose business area holds the place. */
  branchId?: number;
  /**
   * Looks at the prohibited zones of all areas, not just of the one that holds the place.
   */
  isProhibited: boolean;
  isSlow: boolean;
  /**
   * Empty where none applies; where several overlap, all are given.
   */
  promotions: PromotionArea[];
}

/** The rules at a place: whether a ride may end there, and what that costs or saves. */
export function groundAt(place: Point): Ground {
  const { free, promotions } = areas();
  const holds = (zone: Zone) => zone.holds(place);
  // The first match wins, so the city goes before the towns where they overlap. Outside all areas
  // there is no branch id.
  const area = free.find(({ business }) => holds(business));
  return {
    branchId: area?.branch.id,
    isProhibited: free.some(({ prohibited }) => prohibited.some(holds)),
    isSlow: free.some(({ slow }) => slow.some(holds)),
    promotions: promotions.filter(({ zone }) => holds(zone)).map(({ record }) => record),
  };
}

/*
 * Works out the city's fixed skeleton when the module loads, and answers which quarter, water or
 * railside a point belongs to. Most shapes derive from a few guide lines: the river gives its
 * banks, the island and the quays, the canal gives part of the Moat Ring, and the ends of the
 * avenues give country roads their start. Constants are computed from ones above them, so the
 * order of declarations matters. Moving a guide point therefore moves the streets and the answers
 * about points along with it.
 */
import { at, beside, between, gap, gapToLine, isInside, type Point, smooth } from './geometry.ts';

/**
 * What a town planner would draw first: river, canal, rings, avenues, rail. The streets between
 * them are grown from here (streets.ts). All figures are metres from the map's first centre.
 */

export type RoadKind = 'motorway' | 'avenue' | 'collector' | 'street' | 'lane' | 'path';

export interface PlannedRoad {
  name: string;
  kind: RoadKind;
  /**
   * An open line, unless the first point is repeated at the end, as the rings and the Island
   * Promenade do.
   */
  line: Point[];
}

const STEP = 45;

/** Corner points written as "east,north east,north …". */
const trace = (text: string): Point[] =>
  text.split(' ').map((pair): Point => {
    // Pairs must be parted by single spaces: a doubled space would add a stray point at 0,0. A
    // missing north becomes 0.
    const [x, y] = pair.split(',').map(Number);
    return [x ?? 0, y ?? 0];
  });

const riverGuide: Point[] = trace(
  '-31000,-9500 -24000,-7000 -17000,-7800 -10500,-5400 -6400,-3700 -4100,-1500 -2700,-250 -1500,330 -600,300 250,262 1050,470 2300,960 3300,880 4700,250 7200,1400 12000,2300 16500,5200 22000,6000 31000,10500',
);
export const river = smooth(riverGuide, STEP);

const ISLAND: Point = [1690, 735];
const ISLAND_LENGTH = 430;
/**
 * Distance from the island's middle as a share of its half length: 0 in the middle, 1 at 430
 * metres.
 */
const islandShare = (point: Point) => gap(point, ISLAND) / ISLAND_LENGTH;

/** Half the river's width: it opens around the island. */
function reach(point: Point) {
  // 1 at the island's middle, falling to 0 at 1.75 * 430 = 752.5 metres, beyond which the island
  // has no effect.
  const near = Math.max(0, 1 - (islandShare(point) / 1.75) ** 2);
  // `near * near * (3 - 2 * near)` eases from 0 to 1, so the banks open without a kink. The last
  // term widens the river away from the city, up to 60 more at 24 km. The island's middle gets 46
  // + 112 + 4.6, so about 163 metres.
  return 46 + 112 * near * near * (3 - 2 * near) + Math.min(60, Math.hypot(...point) / 400);
}
const riverReach = river.map(reach);
/**
 * Down one bank and back along the other. Without `reverse` the outline would cross itself.
 */
export const riverSurface: Point[] = [
  ...beside(river, (i) => at(riverReach, i)),
  ...beside(river, (i) => -at(riverReach, i)).reverse(),
];

/**
 * Shares below 1 only, which keeps the square root in `islandReach` above zero.
 */
const islandSpine = river.filter((point) => islandShare(point) < 1);
/**
 * Half the island's width at a spine point, less `inset`. The fourth power keeps it broad until
 * near the tips: 84 in the middle, 81 at share 0.5, 49 at 0.9. The floor of 4 stops an inset from
 * swapping the two sides.
 */
const islandReach = (inset: number) => (i: number) =>
  Math.max(4, 84 * Math.sqrt(1 - islandShare(at(islandSpine, i)) ** 4) - inset);
/**
 * The island's outline, drawn in by `inset` metres. An inset one also drops the first and last
 * spine points to stay clear of the tips, so `shift` must lead index i back to its own point in
 * `islandSpine`. The ring isn't closed by a repeated point.
 */
const lens = (inset: number) => {
  const spine = inset > 0 ? islandSpine.slice(1, -1) : islandSpine;
  const shift = inset > 0 ? 1 : 0;
  const half = (i: number) => islandReach(inset)(i + shift);
  return [...beside(spine, (i) => -half(i)), ...beside(spine, half).reverse()];
};
export const island = lens(0);

const canalGuide: Point[] = trace(
  '-900,420 -905,60 -760,-330 -420,-640 0,-745 430,-660 745,-350 860,30 900,520',
);
export const canal = smooth(canalGuide, STEP);
/** The canal ends in the river; its streets go on across the bridges. */
const canalWater = canal.filter(([x, y]) => y < 390 + x * 0.05);
/**
 * The water is 20 metres wide and keeps only points below y = 390 + x * 0.05, so 435 at x = 900.
 * `canal` itself stays whole for the Moat Ring and Moat Walk.
 */
export const canalSurface = [...beside(canalWater, 10), ...beside(canalWater, -10).reverse()];

/**
 * Must run from east to west, with x falling all along, because `onRail` searches it that way.
 */
export const rail = smooth(
  trace(
    '31000,-11500 17000,-6500 9000,-4400 4600,-2750 2300,-1760 700,-1640 -900,-1900 -2500,-3100 -4200,-5800 -8000,-12500 -11000,-20000 -12000,-31000',
  ),
  STEP * 2,
);

/**
 * The first point is repeated so that the ring also closes when it's used as a road's line.
 */
function closedLoop(guide: Point[]) {
  const line = smooth(guide, STEP, true);
  return [...line, at(line, 0)];
}

/** A ring of uneven radius: the points are metres from the centre at even angles, from east. */
const roundabout = (centre: Point, radii: number[]) =>
  closedLoop(
    radii.map((radius, i): Point => {
      // With 16 radii each step is 22.5 degrees: index 4 of `cityLimit` points due north and gives
      // [0, 4050].
      const angle = (i / radii.length) * 2 * Math.PI;
      return [centre[0] + Math.cos(angle) * radius, centre[1] + Math.sin(angle) * radius];
    }),
  );

export const cityLimit = roundabout(
  [0, 0],
  [4150, 3900, 3700, 3850, 4050, 3800, 3600, 3900, 4100, 3850, 3700, 3500, 3650, 3900, 4100, 4200],
);
const outerRing = roundabout(
  [0, 0],
  [2350, 2300, 2150, 2050, 2150, 2300, 2350, 2200, 2200, 2250, 2200, 2250, 2350, 2450, 2500, 2450],
);

/**
 * A plain circle, wider than the largest radius given for `cityLimit`, so lines cut by it still
 * run past the limit.
 */
const inCity = (margin: number) => (point: Point) => Math.hypot(...point) < 4300 + margin;
const cityRiver = river.filter(inCity(0));
/**
 * Streets 15 metres beyond the water's edge; the sign picks the bank. The width is worked out
 * again here because `riverReach` is indexed by the whole river, not by `cityRiver`.
 */
const quay = (side: 1 | -1) => beside(cityRiver, (i) => side * (reach(at(cityRiver, i)) + 15));

interface Town {
  name: string;
  centre: Point;
  /**
   * The ring road's points lie at 0.9 to 1.05 of this, and the two main streets run out to 1.3 of
   * it. For Lindmere that's 738 to 861 metres, and 1066.
   */
  radius: number;
}

/** Towns with streets of their own; the sandbox's further branches work there. */
export const towns: Town[] = [
  { name: 'Lindmere', centre: [11800, 5200], radius: 820 },
  { name: 'Harrowfield', centre: [-9800, 6900], radius: 760 },
];

/**
 * Each guide runs outwards and must end beyond `cityLimit`, since `avenueEnds` looks for the first
 * point outside.
 */
const radials: [string, Point[]][] = [
  ['Northern Avenue', trace('-30,1130 -60,1700 60,2700 -150,3500 -200,4600')],
  ['Skylark Avenue', trace('640,980 1250,1900 1900,2700 2700,3600 3200,4300')],
  ['Harbour Avenue', trace('760,90 1700,160 2600,60 3500,-150 4700,-300')],
  ['Kestrel Avenue', trace('620,-330 1500,-900 2500,-1250 3400,-1500 4500,-1800')],
  ['Station Avenue', trace('370,-560 640,-1150 800,-1750 1300,-2700 1700,-4400')],
  ['Southern Avenue', trace('-200,-600 -290,-1350 -260,-2100 -300,-3000 -600,-4500')],
  ['Mill Avenue', trace('-390,-500 -1050,-1250 -1700,-1900 -2500,-2500 -3600,-3300')],
  ['Western Avenue', trace('-780,-60 -1500,-130 -2200,-600 -3000,-1350 -3700,-2400')],
  ['Abbey Avenue', trace('-740,790 -1500,950 -2300,850 -3200,600 -4600,700')],
  ['Lime Avenue', trace('-480,960 -1150,1750 -1900,2400 -2700,3000 -3500,3700')],
];

/**
 * A name is no key: two lines make up the Moat Ring, one beside the canal and one north of the
 * river, and both towns have a High Street.
 */
export const roads: PlannedRoad[] = [
  { name: 'City Limit Road', kind: 'collector', line: cityLimit },
  { name: 'Garland Ring', kind: 'avenue', line: outerRing },
  { name: 'Moat Ring', kind: 'avenue', line: beside(canal, -20) },
  { name: 'Moat Walk', kind: 'street', line: beside(canal, 18) },
  {
    name: 'Moat Ring',
    kind: 'avenue',
    line: smooth(
      trace('-920,300 -905,640 -720,1010 -330,1190 60,1240 480,1200 790,1020 930,760 925,380'),
      STEP,
    ),
  },
  { name: 'Upper Quay', kind: 'collector', line: quay(1) },
  { name: 'Lower Quay', kind: 'collector', line: quay(-1) },
  { name: 'Island Promenade', kind: 'street', line: [...lens(16), at(lens(16), 0)] },
  {
    name: 'Island Bridge',
    kind: 'collector',
    line: smooth(trace('1420,60 1530,420 1640,720 1560,1100 1480,1800'), STEP),
  },
  {
    name: 'Old Bridge Street',
    kind: 'collector',
    line: smooth(trace('-20,-800 -30,-420 4,-60 7,60 -12,330 -30,700 0,1300'), STEP),
  },
  {
    name: 'Lantern Street',
    kind: 'street',
    line: smooth(trace('-960,-110 -560,-90 -200,-62 8,-38 260,-30 560,-60 940,-90'), STEP),
  },
  {
    name: 'Market Street',
    kind: 'street',
    line: smooth(trace('-800,-330 -420,-215 0,-136 300,-142 600,-200 860,-290'), STEP),
  },
  {
    name: 'Bellfounder Street',
    kind: 'street',
    line: smooth(trace('190,-760 150,-440 122,-100 118,40 150,280'), STEP),
  },
  {
    name: 'Ferry Bridge',
    kind: 'street',
    line: smooth(trace('-480,-100 -440,100 -430,330 -450,700 -420,1200'), STEP),
  },
  {
    name: 'Swallow Bridge',
    kind: 'street',
    line: smooth(trace('520,-100 500,120 470,330 470,700 500,1260'), STEP),
  },
  {
    name: 'Willow Bridge',
    kind: 'collector',
    line: smooth(trace('-1600,-200 -1570,100 -1540,400 -1500,1000'), STEP),
  },
  {
    name: 'Dock Bridge',
    kind: 'collector',
    line: smooth(trace('3250,-150 3150,400 3080,900 2950,1500 2500,2000 1900,2700'), STEP),
  },
  ...([1, -1] as const).map(
    (side): PlannedRoad => ({
      name: side === 1 ? 'Signal Street' : 'Railway Street',
      kind: 'street',
      line: beside(rail.filter(inCity(200)), side * 26),
    }),
  ),
  ...radials.map(
    ([name, guide]): PlannedRoad => ({ name, kind: 'avenue', line: smooth(guide, STEP * 1.5) }),
  ),
  ...towns.flatMap(({ name, centre: [x, y], radius }): PlannedRoad[] => [
    {
      name: `${name} Ring`,
      kind: 'collector',
      line: roundabout(
        [x, y],
        [1, 0.92, 1.04, 0.95, 1.02, 0.9, 1.05, 0.97].map((share) => share * radius),
      ),
    },
    {
      name: 'High Street',
      kind: 'collector',
      line: smooth(
        [
          [x - radius * 1.3, y - 120],
          [x, y + 25],
          [x + radius * 1.3, y - 60],
        ],
        STEP,
      ),
    },
    {
      name: 'Church Street',
      kind: 'street',
      line: smooth(
        [
          [x - 60, y - radius * 1.3],
          [x + 20, y],
          [x - 90, y + radius * 1.3],
        ],
        STEP,
      ),
    },
  ]),
];

/** Roads through the open land: they go on from the city's avenues but bound no blocks. */
const countryGuides: [string, RoadKind, Point[]][] = [
  ['Northern Road', 'motorway', trace('-190,3950 -300,5200 700,9000 -800,15000 500,31000')],
  ['Lindmere Road', 'avenue', trace('2780,3700 4300,4900 8000,5200 10900,5050')],
  ['Eastern Road', 'motorway', trace('4090,-230 6000,-400 11000,-1200 19000,-900 31000,-2500')],
  ['Kestrel Road', 'avenue', trace('3960,-1640 6500,-2300 11000,-6500 16000,-12000 24000,-20000')],
  ['Southern Road', 'motorway', trace('-490,-4050 -700,-6000 900,-11000 200,-19000 1500,-31000')],
  ['Mill Road', 'avenue', trace('-3000,-2830 -4700,-4300 -9500,-8000 -17000,-12500 -31000,-17000')],
  ['Abbey Road West', 'motorway', trace('-3850,610 -6000,900 -12000,500 -20000,2200 -31000,1500')],
  ['Harrowfield Road', 'avenue', trace('-2830,3110 -4700,4600 -7600,6300 -9060,6800')],
  ['Lake Road', 'avenue', trace('12700,5100 17000,8500 22000,14000 31000,19000')],
  ['Forest Road', 'avenue', trace('-10700,6800 -15000,10500 -20000,18000 -27000,31000')],
];
const avenueEnds = radials.map(([, guide]) => {
  const line = smooth(guide, 20);
  // The last point still inside the limit, just before the first one outside.
  return at(line, line.findIndex((point) => !isInside(point, cityLimit)) - 1);
});
/**
 * Starts each country road at the nearest avenue end if that's within 1500 metres; the end then
 * replaces the guide's first point, so the two roads meet. Lake Road and Forest Road begin out by
 * the towns, far from any avenue, and keep their guides whole. The list is copied because `sort`
 * reorders in place.
 */
export const countryRoads = countryGuides.map(([name, kind, guide]): PlannedRoad => {
  const from = at(guide, 0);
  const [end] = [...avenueEnds].sort((one, other) => gap(one, from) - gap(other, from));
  const start = end && gap(end, from) < 1500 ? end : undefined;
  return { name, kind, line: smooth(start ? [start, ...guide.slice(1)] : guide, 150) };
});

/** "edge" is where gardens and meadows reach into the city. */
export type Quarter = 'old' | 'inner' | 'outer' | 'edge' | 'works' | 'town';
const works: { centre: Point; radius: number }[] = [
  { centre: [3300, 350], radius: 620 },
  { centre: [2500, -2050], radius: 520 },
  { centre: [-2700, -3100], radius: 420 },
];

/**
 * The first test that holds decides, so works win over the rings, and whatever lies more than 5000
 * metres out is "town", even open land.
 */
export function quarterOf(point: Point): Quarter {
  const reach = Math.hypot(...point);
  if (reach > 5000) return 'town';
  if (works.some((area) => gap(point, area.centre) < area.radius)) return 'works';
  if (reach < 950 && isInside(point, canal)) return 'old';
  const [x, y] = point;
  // Between -3 and 3, so the edge of the city wavers instead of following a circle. At 3300
  // metres, waves of 1.5 give 3300 + 495 = 3795 and "edge", while waves of 1 give 3630 and
  // "outer". Nothing within 2900 metres becomes "edge".
  const waves = Math.sin(x / 410 + 1) + Math.sin(y / 370) + Math.sin((x + y) / 290);
  if (reach > 2900 && reach + waves * 330 > 3750) return 'edge';
  return reach < 2000 || (reach < 2550 && isInside(point, outerRing)) ? 'inner' : 'outer';
}

/** A park, square or the like. The first block around `place` that is small enough becomes it. */
export interface Reserve {
  name: string;
  kind: 'park' | 'square' | 'cemetery' | 'sport' | 'campus';
  place: Point;
  /** Largest size in square metres. */
  size: number;
  pond?: boolean;
}

export const reserves: Reserve[] = [
  { name: 'Lantern Square', kind: 'square', place: [62, -88], size: 16_000 },
  { name: 'Kingfisher Gardens', kind: 'park', place: [-250, 90], size: 62_000, pond: true },
  { name: 'Orchard Park', kind: 'park', place: [-1450, -700], size: 520_000, pond: true },
  { name: 'Skylark Park', kind: 'park', place: [2050, 1850], size: 640_000, pond: true },
  { name: 'Botanic Garden', kind: 'park', place: [1150, -330], size: 150_000, pond: true },
  { name: 'Abbey Meadows', kind: 'park', place: [-2700, 1500], size: 600_000, pond: true },
  { name: 'Lime Grove', kind: 'park', place: [-800, 1900], size: 130_000 },
  { name: 'Millers Common', kind: 'park', place: [-1000, -2900], size: 420_000 },
  { name: 'Harbour Green', kind: 'park', place: [2600, -500], size: 170_000 },
  { name: 'Heron Point', kind: 'park', place: [1960, 830], size: 50_000 },
  { name: 'Observatory Hill', kind: 'park', place: [700, 2950], size: 480_000 },
  { name: 'Station Square', kind: 'square', place: [690, -1560], size: 26_000 },
  { name: 'Guild Square', kind: 'square', place: [-330, 760], size: 14_000 },
  { name: 'Poplar Square', kind: 'square', place: [1250, 1150], size: 16_000 },
  { name: 'Weavers Square', kind: 'square', place: [-1350, 560], size: 14_000 },
  { name: 'Kestrel Square', kind: 'square', place: [1450, -1150], size: 17_000 },
  { name: 'University', kind: 'campus', place: [160, 960], size: 52_000 },
  { name: 'Hospital', kind: 'campus', place: [-2000, 300], size: 90_000 },
  { name: 'Riverside Stadium', kind: 'sport', place: [3000, 1500], size: 130_000 },
  { name: 'City Cemetery', kind: 'cemetery', place: [2500, -2850], size: 260_000 },
];

export const districts: { name: string; place: Point }[] = [
  { name: 'Old Town', place: [-120, -400] },
  { name: 'Scholars', place: [250, 830] },
  { name: 'Weavers', place: [-1350, 650] },
  { name: 'Heron Island', place: [1600, 700] },
  { name: 'Lime Hill', place: [-1150, 2500] },
  { name: 'Northgate', place: [500, 1750] },
  { name: 'Skylark', place: [2000, 2950] },
  { name: 'Harbour', place: [3100, 250] },
  { name: 'Kestrel Hill', place: [1700, -800] },
  { name: 'Stationside', place: [150, -1250] },
  { name: 'Southfields', place: [600, -2800] },
  { name: 'Millbrook', place: [-1900, -2500] },
  { name: 'Orchards', place: [-1150, -1050] },
  { name: 'Abbey', place: [-3000, 150] },
  { name: 'Quarry Bank', place: [2750, -2600] },
  { name: 'Fallow End', place: [-2400, 2200] },
];

interface RailStation {
  name: string;
  place: Point;
}
/**
 * Halfway between the first rail point west of `x` and the one before it, so the place is on the
 * line but only near `x`. `x` must lie between the ends of the rail.
 */
const onRail = (x: number): Point => {
  const i = rail.findIndex((point) => point[0] < x);
  return between(at(rail, i - 1), at(rail, i), 0.5);
};
/**
 * places.ts picks these by index, so their order must stay.
 */
export const railStations: RailStation[] = [
  { name: 'Central Station', place: onRail(700) },
  { name: 'Kestrel Halt', place: onRail(2450) },
  { name: 'Millbrook Station', place: onRail(-1450) },
];

/**
 * The island is cut out of the river. Ponds in parks don't count here.
 */
export const isWater = (point: Point) =>
  (isInside(point, riverSurface) && !isInside(point, island)) || isInside(point, canalSurface);

/** Between the quays: the water and its banks. */
const riverBed: Point[] = [...quay(1), ...quay(-1).reverse()];
const islandStreets = lens(16);
/**
 * The strip between the island's shore and its promenade counts as waterside too, since only the
 * ground within `islandStreets` is left out. Along the canal it reaches 18 metres from the middle,
 * as far as Moat Walk.
 */
export const isWaterside = (point: Point) =>
  (isInside(point, riverBed) && !isInside(point, islandStreets)) || gapToLine(point, canal) < 18;
const cityRail = rail.filter(inCity(200));
/**
 * Just short of Signal Street and Railway Street, which run 26 metres from the line. Rail more
 * than 4500 metres from the centre doesn't count.
 */
export const isRailside = (point: Point) => gapToLine(point, cityRail) < 25;

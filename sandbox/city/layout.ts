/*
 * Builds the ground plan from a seed, drawing on one random sequence from start to end, so an
 * extra or missing draw changes what comes after it. Streets are grown first; then blocks change
 * their use, and parks append their paths to the plan's own corners and stretches. The lookup of
 * street kinds is made after that, so it knows the park paths too. Woods, fields and villages come
 * last and depend on the streets only through the sequence.
 */
import {
  at,
  between,
  blob,
  createRandom,
  gap,
  gapToLine,
  type Point,
  type Random,
  ringArea,
  smooth,
} from './geometry.ts';
import { type RoadKind, reserves, river, roads, towns } from './plan.ts';
import { type Block, growStreets, innerPoint, type StreetPlan } from './streets.ts';

/** The city's ground: streets, and what lies between and around them. */
export interface Layout extends StreetPlan {
  ponds: Point[][];
  groves: Point[][];
  woods: Point[][];
  fields: Point[][];
  villages: { name: string; ring: Point[]; centre: Point }[];
  /**
   * Takes the corners in either order; a pair without a stretch counts as 'street'.
   */
  kindOf(a: number, b: number): RoadKind;
}

const SEED = 7;
let held: Layout | undefined;

/** One layout for the whole process: tests start many sandboxes. */
export function layout(): Layout {
  // Callers share this one object, so a change to it reaches them all.
  held ??= createLayout(SEED);
  return held;
}

export function createLayout(seed: number): Layout {
  const random = createRandom(seed);
  const plan = growStreets(random, roads, reserves);
  const ponds: Point[][] = [];
  const groves: Point[][] = [];
  for (const block of plan.blocks) {
    // Runs before the park test, yet a block turned into a park here gets paths only if it also
    // has a reserve.
    if (block.use === 'built') loosen(random, block);
    if (block.use === 'park' && block.reserve) layOutPark(random, plan, block, ponds, groves);
  }
  const kinds = new Map(plan.stretches.map(({ a, b, street }) => [pairKey(a, b), street.kind]));
  return {
    ...plan,
    ponds,
    groves,
    ...openLand(random),
    kindOf: (a, b) => kinds.get(pairKey(a, b)) ?? 'street',
  };
}

/**
 * The smaller number goes first, so 3 and 12 give 3000012 in either order. Keys stay distinct
 * while there are fewer than a million corners.
 */
const pairKey = (a: number, b: number) => (a < b ? a * 1_000_000 + b : b * 1_000_000 + a);

/** Small greens among the houses, and meadows where the city frays out. */
function loosen(random: Random, block: Block) {
  if (block.quarter === 'edge') block.use = random() < 0.25 ? 'built' : 'meadow';
  else if (block.quarter !== 'works' && random() < 0.028) block.use = 'park';
}

/** A round walk about the pond, and ways to it from the streets around. */
function layOutPark(
  random: Random,
  plan: StreetPlan,
  block: Block,
  ponds: Point[][],
  groves: Point[][],
) {
  const { corners, stretches } = plan;
  const ring = block.ring.map((corner) => at(corners, corner));
  const centre = innerPoint(ring);
  // The side of a square with the same area. The ring must run counter-clockwise, or the root of a
  // negative area gives NaN.
  const size = Math.sqrt(ringArea(ring));
  const street = { id: -1, name: '', kind: 'path' as const };
  const add = (line: readonly number[]) => {
    for (let i = 1; i < line.length; i++) {
      stretches.push({ a: at(line, i - 1), b: at(line, i), street });
    }
  };
  const corner = (point: Point) => corners.push(point) - 1;

  const shrink = 0.42 + random() * 0.1;
  const guide = [0, 1, 2, 3, 4, 5, 6].map((i) =>
    between(centre, at(ring, Math.round((i * ring.length) / 7)), shrink),
  );
  const walk = smooth(guide, 28, true).map(corner);
  // Repeating the first corner closes the loop.
  add([...walk, at(walk, 0)]);

  // One gate for about every 90 metres of size, within 3 to 7: a size of 300 gives 3, one of 540
  // gives 6.
  const gates = Math.min(7, Math.max(3, Math.round(size / 90)));
  for (let i = 0; i < gates; i++) {
    const gate = at(block.ring, Math.round(((i + 0.4) * block.ring.length) / gates));
    const start = at(corners, gate);
    let nearest = at(walk, 0);
    for (const each of walk) {
      if (gap(at(corners, each), start) < gap(at(corners, nearest), start)) nearest = each;
    }
    const end = at(corners, nearest);
    // Pushes the middle of the way sideways by up to 17.5% of its length, to either side.
    const bow = (random() - 0.5) * 0.35;
    const bend = between(start, end, 0.5);
    const middle: Point = [
      bend[0] - (end[1] - start[1]) * bow,
      bend[1] + (end[0] - start[0]) * bow,
    ];
    // The first and last points are already corners, the gate and the one on the walk. Adding them
    // again would create twins at the same place that join nothing.
    const inner = smooth([start, middle, end], 24).slice(1, -1).map(corner);
    add([gate, ...inner, nearest]);
  }

  if (block.reserve?.pond) {
    ponds.push(blob(random, centre, size * 0.15, 1.25, random() * 3));
  }
  for (let i = 0; i < Math.round(size / 28); i++) {
    const place = between(
      centre,
      at(ring, Math.floor(random() * ring.length)),
      0.25 + random() * 0.65,
    );
    const radius = 12 + random() * size * 0.05;
    // Measures to the points of the outline. A grove that fails here is dropped, not tried
    // elsewhere, so the loop's count is an upper limit.
    const ponded = ponds.some((pond) => pond.some((point) => gap(point, place) < radius * 1.5));
    if (!ponded && gapToLine(place, [...ring, at(ring, 0)]) > radius * 1.3) {
      groves.push(blob(random, place, radius, 1.15, random() * 3));
    }
  }
}

const villageNames =
  `Ashcombe Birchwell Coldbrook Dunmarrow Elmstead Farrowby Greywater Hollin Ivybridge
Kettlesham Larkfield Mossgate Netherby Oakhanger Pebbleford Quarrendon Rushmere Saltwick Thornaby Umberleigh
Wetherden Yarrowby Stonecote Fernhollow`.split(/\s+/);

/** Woods, fields and villages around the city, out to some thirty kilometres. */
function openLand(random: Random) {
  const woods: Point[][] = [];
  const fields: Point[][] = [];
  const villages: Layout['villages'] = [];
  // Every twelfth point is enough for margins this wide and spares most of the work in `isFree`.
  const wide = [...river.filter((_, i) => i % 12 === 0)];
  const isFree = (place: Point, margin: number) =>
    Math.hypot(...place) > 4500 + margin &&
    towns.every(({ centre, radius }) => gap(centre, place) > radius + margin) &&
    gapToLine(place, wide) > 250 + margin * 0.6;
  const somewhere = (low: number, high: number): Point => {
    const angle = random() * 2 * Math.PI;
    // The root moves places outward, where there is more ground: a draw of 0.25 lands halfway
    // between low and high, not at a quarter.
    const reach = low + (high - low) * Math.sqrt(random());
    return [Math.cos(angle) * reach, Math.sin(angle) * reach];
  };
  for (const name of villageNames) {
    // A name that finds no free spot in twenty tries is left out.
    for (let tries = 0; tries < 20; tries++) {
      const centre = somewhere(6000, 27000);
      if (!isFree(centre, 900) || villages.some((each) => gap(each.centre, centre) < 3200))
        continue;
      villages.push({ name, centre, ring: blob(random, centre, 240 + random() * 260) });
      break;
    }
  }
  for (let i = 0; i < 150; i++) {
    const centre = somewhere(5200, 31000);
    // Multiplying two draws makes small woods common and those near 2,550 metres rare.
    const radius = 350 + random() * random() * 2200;
    if (
      isFree(centre, radius) &&
      villages.every((each) => gap(each.centre, centre) > radius + 600)
    ) {
      woods.push(blob(random, centre, radius, 1 + random() * 0.3, random() * 3));
    }
  }
  // Farmland: a grid of fields, pushed out of shape and with gaps.
  const size = 900;
  const count = 25;
  const post = (column: number, row: number): Point => {
    // Seeded by grid position, so neighbouring fields work out the same post and their edges meet.
    // It also leaves the main sequence untouched.
    const drift = createRandom(column * 1009 + row * 9176 + 77);
    const [x, y] = [(column + drift() * 0.6) * size, (row + drift() * 0.6) * size];
    // Turns the grid by about 20 degrees.
    return [x * 0.94 - y * 0.34, x * 0.34 + y * 0.94];
  };
  for (let column = -count; column < count; column++) {
    for (let row = -count; row < count; row++) {
      if (random() < 0.45) continue;
      const corners = [post(column, row), post(column + 1, row), post(column + 1, row + 1)];
      fields.push([...corners, post(column, row + 1)]);
    }
  }
  return { woods, fields, villages };
}

/*
 * Turns planned roads into a network of corners, stretches of street and blocks. growStreets first
 * merges the bends and crossings of the roads into shared corners, prunes dead ends and traces the
 * closed rings that remain. Built blocks then go through a stack: longAxis and longestChord
 * propose a line across a block, fits judges it, and only after that do cut and divide change the
 * network. Corners are referred to by index throughout. The maps stretches, ways and blocksAt
 * describe the same sides in different forms, so a cut has to update all three together.
 */
import {
  at,
  between,
  boxOf,
  cross,
  gap,
  gapToSide,
  isInside,
  type Point,
  type Random,
  ringArea,
  ringCentre,
} from './geometry.ts';
import { createStreetNames } from './names.ts';
import {
  isRailside,
  isWaterside,
  type PlannedRoad,
  type Quarter,
  quarterOf,
  type Reserve,
  type RoadKind,
} from './plan.ts';

interface Street {
  id: number;
  name: string;
  kind: RoadKind;
}

/** A stretch of street between two corners. */
export interface Stretch {
  /**
   * Indices into the plan's corners. Which end is a and which is b carries no meaning, because
   * lookups go through keyOf, which sorts them.
   */
  a: number;
  b: number;
  street: Street;
}

/** The ground between streets. The ring names corners, counter-clockwise. */
export interface Block {
  /**
   * The last corner joins the first, which is not repeated. A ring can still gain corners after
   * its block is finished, when a street in a neighbouring block ends on a shared side.
   */
  ring: number[];
  use: 'built' | 'water' | 'rail' | 'meadow' | Reserve['kind'];
  quarter: Quarter;
  reserve?: Reserve;
}

export interface StreetPlan {
  corners: Point[];
  stretches: Stretch[];
  blocks: Block[];
}

const blockSize: Record<Quarter, number> = {
  old: 6_500,
  inner: 12_500,
  outer: 21_000,
  edge: 95_000,
  works: 52_000,
  town: 11_000,
};

/** Corners nearer than this become one. */
const MERGE = 9;
/**
 * One number for a stretch in either direction: 3 and 7 give 3,000,007, as do 7 and 3. Keys stay
 * distinct only while there are fewer than a million corners.
 */
const keyOf = (a: number, b: number) => (a < b ? a * 1_000_000 + b : b * 1_000_000 + a);

/**
 * Grows a street network: the planned roads are cut where they cross, and the ground between
 * them is halved by new streets until the blocks have the size of their quarter. Every corner is
 * shared by the blocks around it, so the network hangs together and leaves no gap.
 */
export function growStreets(
  random: Random,
  roads: readonly PlannedRoad[],
  reserves: readonly Reserve[],
): StreetPlan {
  const corners: Point[] = [];
  const stretches = new Map<number, Stretch>();
  const streets: Street[] = [];
  const streetNamed = new Map<string, Street>();
  const nameStreet = createStreetNames(
    random,
    roads.map(({ name }) => name),
  );

  const addStreet = (name: string, kind: RoadKind) => {
    const street = { id: streets.length, name, kind };
    streets.push(street);
    return street;
  };

  // Planned roads: corners at their bends and crossings.
  const cells = new Map<number, number[]>();
  // Two far-apart cells may share a key. That only adds candidates to the search in cornerAt,
  // where the measured gap decides.
  const keyAt = (column: number, row: number) => column * 100_003 + row;
  const cellOf = (value: number) => Math.floor(value / MERGE);
  // Returns the corner already held within MERGE of the point, or adds a new one. Cells are MERGE
  // wide, so looking one cell to each side is enough. The corner that came first keeps its place
  // and later points move onto it, which makes the order of calls matter.
  const cornerAt = (point: Point) => {
    const [column, row] = [cellOf(point[0]), cellOf(point[1])];
    for (let x = column - 1; x <= column + 1; x++) {
      for (let y = row - 1; y <= row + 1; y++) {
        for (const held of cells.get(keyAt(x, y)) ?? []) {
          if (gap(at(corners, held), point) < MERGE) return held;
        }
      }
    }
    const corner = corners.length;
    corners.push(point);
    const key = keyAt(column, row);
    cells.set(key, [...(cells.get(key) ?? []), corner]);
    return corner;
  };

  interface Piece {
    a: Point;
    b: Point;
    street: Street;
    cuts: { share: number; point: Point }[];
  }
  const pieces: Piece[] = [];
  for (const { name, kind, line } of roads) {
    // Roads with the same name form one street, with the kind of the first. The two names singled
    // out here get the growing street count in their key, so each such road becomes a street of
    // its own.
    const key = `${name} ${name === 'High Street' || name === 'Church Street' ? streets.length : ''}`;
    const street = streetNamed.get(key) ?? addStreet(name, kind);
    streetNamed.set(key, street);
    for (let i = 1; i < line.length; i++) {
      pieces.push({ a: at(line, i - 1), b: at(line, i), street, cuts: [] });
    }
  }
  // Sorted by their left end, so the inner loop can stop at the first piece that starts to the
  // right of the current one.
  pieces.sort((one, other) => Math.min(one.a[0], one.b[0]) - Math.min(other.a[0], other.b[0]));
  for (const [i, one] of pieces.entries()) {
    const end = Math.max(one.a[0], one.b[0]);
    for (let j = i + 1; j < pieces.length; j++) {
      const other = at(pieces, j);
      if (Math.min(other.a[0], other.b[0]) > end) break;
      const sideA = cross(other.a, other.b, one.a);
      const sideB = cross(other.a, other.b, one.b);
      const sideC = cross(one.a, one.b, other.a);
      const sideD = cross(one.a, one.b, other.b);
      // Pieces cross only if the ends of each lie on different sides of the other. This also keeps
      // the divisors below from being zero.
      if (sideA > 0 === sideB > 0 || sideC > 0 === sideD > 0) continue;
      // The sides are proportional to the distance from the other line: 30 and -10 put the
      // crossing at 30 / 40, three quarters of the way from a to b.
      const share = sideA / (sideA - sideB);
      const point = between(one.a, one.b, share);
      one.cuts.push({ share, point });
      other.cuts.push({ share: sideC / (sideC - sideD), point });
    }
  }
  // Stops that merged into one corner make no stretch, and where two roads run over the same pair
  // of corners the first one keeps it.
  const join = (a: number, b: number, street: Street) => {
    if (a !== b && !stretches.has(keyOf(a, b))) stretches.set(keyOf(a, b), { a, b, street });
  };
  // Crossings first: bends near them then give way to them.
  for (const piece of pieces) for (const { point } of piece.cuts) cornerAt(point);
  for (const { a, b, street, cuts } of pieces) {
    cuts.sort((one, other) => one.share - other.share);
    const stops = [a, ...cuts.map(({ point }) => point), b].map(cornerAt);
    for (let i = 1; i < stops.length; i++) join(at(stops, i - 1), at(stops, i), street);
  }

  // Planned roads run too far on purpose: cut off their dead ends.
  const ways = new Map<number, Set<number>>();
  const waysOf = (corner: number) => {
    const held = ways.get(corner) ?? new Set<number>();
    ways.set(corner, held);
    return held;
  };
  for (const { a, b } of stretches.values()) {
    waysOf(a).add(b);
    waysOf(b).add(a);
  }
  const loose = [...ways].filter(([, ends]) => ends.size === 1).map(([corner]) => corner);
  // Removing a dead end can turn its neighbour into one, so the neighbour joins the list and whole
  // tails disappear. A corner without a next way was the far end of a lone stretch that is already
  // gone.
  for (let corner = loose.pop(); corner !== undefined; corner = loose.pop()) {
    const [next] = waysOf(corner);
    if (next === undefined) continue;
    waysOf(corner).delete(next);
    waysOf(next).delete(corner);
    stretches.delete(keyOf(corner, next));
    if (waysOf(next).size === 1) loose.push(next);
  }

  // Find the blocks between the planned roads: at each corner take the next way clockwise.
  const blocks: Block[] = [];
  const blocksAt = new Map<number, Block[]>();
  const turns = new Map<number, number[]>();
  for (const [corner, ends] of ways) {
    const [x, y] = at(corners, corner);
    const angle = (end: number) => Math.atan2(at(corners, end)[1] - y, at(corners, end)[0] - x);
    turns.set(
      corner,
      [...ends].sort((one, other) => angle(one) - angle(other)),
    );
  }
  const seen = new Set<number>();
  // Unlike keyOf this keeps the direction, since a stretch is walked once each way, for the block
  // on either side of it.
  const directed = (a: number, b: number) => a * 1_000_000 + b;
  const enlist = (block: Block) => {
    blocks.push(block);
    block.ring.forEach((corner, i) => {
      const key = keyOf(corner, at(block.ring, i + 1));
      blocksAt.set(key, [...(blocksAt.get(key) ?? []), block]);
    });
  };
  const pointsOf = (ring: readonly number[]) => ring.map((corner) => at(corners, corner));
  for (const [start, ends] of ways) {
    for (const first of ends) {
      if (seen.has(directed(start, first))) continue;
      const ring: number[] = [];
      let [from, to] = [start, first];
      do {
        seen.add(directed(from, to));
        ring.push(from);
        const order = turns.get(to) ?? [];
        // The ways are sorted counter-clockwise, so the one before `from` is the next clockwise.
        // Index -1 has to mean the last entry here, as at() is used for all rings and turns.
        const next = at(order, order.indexOf(from) - 1);
        [from, to] = [to, next];
      } while (from !== start || to !== first);
      const points = pointsOf(ring);
      // Blocks come out counter-clockwise with a positive area. The walk around the outside of the
      // network runs the other way and is dropped.
      if (ringArea(points) <= 0) continue;
      const inner = innerPoint(points);
      const use = isWaterside(inner) ? 'water' : isRailside(inner) ? 'rail' : 'built';
      enlist({ ring, use, quarter: quarterOf(inner) });
    }
  }

  /** A new corner on the stretch from a to b, known to the blocks on both sides. */
  const cut = (a: number, b: number, point: Point) => {
    const key = keyOf(a, b);
    const stretch = stretches.get(key);
    const sides = blocksAt.get(key) ?? [];
    if (!stretch) throw new Error('No street there');
    const corner = corners.length;
    corners.push(point);
    stretches.delete(key);
    blocksAt.delete(key);
    join(a, corner, stretch.street);
    join(corner, b, stretch.street);
    blocksAt.set(keyOf(a, corner), [...sides]);
    blocksAt.set(keyOf(corner, b), [...sides]);
    // The neighbour holds the same side in reverse, so b may come before a. Cutting 7 to 9 with
    // corner 12 turns [4, 7, 9] into [4, 7, 12, 9], and [9, 7, 2] into [9, 12, 7, 2].
    for (const { ring } of sides) {
      const i = ring.indexOf(a);
      ring.splice(at(ring, i + 1) === b ? i + 1 : ring.indexOf(b) + 1, 0, corner);
    }
    waysOf(a).delete(b);
    waysOf(b).delete(a);
    for (const end of [a, b]) {
      waysOf(end).add(corner);
      waysOf(corner).add(end);
    }
    return corner;
  };

  /** The street that goes straight on at `to`, coming from `from`. */
  const streetAhead = (from: number, to: number) => {
    const [a, b] = [at(corners, from), at(corners, to)];
    for (const next of waysOf(to)) {
      const c = at(corners, next);
      const stretch = stretches.get(keyOf(to, next));
      if (!stretch || stretch.street.kind === 'avenue') continue;
      // A dot product: 0.94 of the two lengths allows a bend of about 20 degrees. The way back to
      // `from` gives a negative value and drops out.
      const along = (b[0] - a[0]) * (c[0] - b[0]) + (b[1] - a[1]) * (c[1] - b[1]);
      if (along > 0.94 * gap(a, b) * gap(b, c)) return stretch.street;
    }
    return undefined;
  };

  const finished: Block[] = blocks.filter(({ use }) => use !== 'built');
  const open = blocks
    .filter(({ use }) => use === 'built')
    .map((block) => ({ block, near: reserves }));
  for (let next = open.pop(); next; next = open.pop()) {
    const { block } = next;
    // Read only now, because cuts made for neighbours may have added corners while this block
    // waited on the stack.
    const points = pointsOf(block.ring);
    const size = ringArea(points);
    block.quarter = quarterOf(ringCentre(points));
    // Between 0.8 and 1.3 times the quarter's size, so for 6,500 anything from 5,200 to 8,450.
    const wanted = blockSize[block.quarter] * (0.8 + random() * 0.5);
    const near = next.near.filter(({ place }) => isInside(place, points));
    const reserve = near.find((each) => size < each.size);
    if (reserve) Object.assign(block, { use: reserve.kind, reserve });
    // A block that holds the place of a reserve is halved further, whatever its size, until it is
    // smaller than that reserve or no street fits any more.
    const isLarge = size > wanted * 1.25 || near.length > 0;
    const halves = !reserve && isLarge ? halve(block, points, size, wanted) : undefined;
    if (halves) open.push(...halves.map((half) => ({ block: half, near })));
    else finished.push(block);
  }

  // Tries streets across the long axis, from the middle outwards, then along it. Nothing is
  // changed until a candidate passes fits, so failed tries leave no trace. Without a fitting
  // street it returns undefined and the block stays whole.
  function halve(block: Block, points: Point[], size: number, wanted: number) {
    const { centre, along, length } = longAxis(points);
    const least = wanted * 0.3;
    // How far an end may move to reach an existing corner: about 21 for a wanted size of 6,500,
    // and never more than 30.
    const snap = Math.min(30, Math.sqrt(wanted) * 0.26);
    const wander = block.quarter === 'old' ? 0.12 : 0.05;
    const shares = [0, 0.12, -0.12, 0.24, -0.24, 0.34, -0.34];
    for (const turned of [false, true]) {
      const [dx, dy] = turned ? [-along[1], along[0]] : along;
      for (const share of shares) {
        // With a length of 200, a share of 0.12 and a wander of 0.12, the street crosses 12 to 36
        // from the centre.
        const shift = (share + (random() - 0.5) * wander) * length;
        const lean = (random() - 0.5) * (block.quarter === 'old' ? 0.3 : 0.04);
        const origin: Point = [centre[0] + dx * shift, centre[1] + dy * shift];
        const direction: Point = [-dy + dx * lean, dx + dy * lean];
        const chord = longestChord(points, origin, direction);
        if (!chord) continue;
        const ends = chord.map(({ index, point }) => {
          // Prefer a corner nearby, best one where most streets meet.
          let best: { index: number; ways: number; away: number } | undefined;
          for (const near of [index, (index + 1) % points.length]) {
            const away = gap(at(points, near), point);
            const count = ways.get(at(block.ring, near))?.size ?? 0;
            const isBetter =
              !best || count > best.ways || (count === best.ways && away < best.away);
            if (away < snap && isBetter) best = { index: near, ways: count, away };
          }
          return best
            ? {
                held: best.index,
                point: at(points, best.index),
                before: best.index - 1,
                after: best.index + 1,
              }
            : { held: undefined, point, before: index, after: index + 1 };
        });
        const [start, end] = ends;
        if (!start || !end || !fits(points, start, end, least, size)) continue;
        // Look up the corners before the first cut, which shifts the ring's indices.
        const name = ({ held, before, after }: typeof start) =>
          held === undefined
            ? { a: at(block.ring, before), b: at(block.ring, after) }
            : { corner: at(block.ring, held) };
        const [from, to] = [name(start), name(end)];
        // Corner 0 is a valid index, hence ?? and not a test for truth. The zeros only satisfy the
        // types, as a place without a corner has both a and b.
        const settle = (place: typeof from, point: Point) =>
          place.corner ?? cut(place.a ?? 0, place.b ?? 0, point);
        const first = settle(from, start.point);
        const last = settle(to, end.point);
        return divide(block, first, last, size > wanted * 14);
      }
    }
    return undefined;
  }

  // Replaces a block by the two parts on either side of a new street. For the ring [4, 7, 12, 9]
  // cut from 7 to 9, the parts are [7, 12, 9] and [9, 4, 7]: both stay counter-clockwise and share
  // the new side.
  function divide(block: Block, from: number, to: number, isCollector: boolean): Block[] {
    const { ring, quarter } = block;
    const i = ring.indexOf(from);
    const turned = [...ring.slice(i), ...ring.slice(0, i)];
    const j = turned.indexOf(to);
    const kind = isCollector ? 'collector' : quarter === 'old' ? 'lane' : 'street';
    // A street that runs straight into either end is continued and keeps its own kind. A new name
    // is drawn only if there is none.
    const street =
      streetAhead(from, to) ?? streetAhead(to, from) ?? addStreet(nameStreet(kind), kind);
    join(from, to, street);
    waysOf(from).add(to);
    waysOf(to).add(from);
    const halves = [turned.slice(0, j + 1), [...turned.slice(j), from]].map(
      (part): Block => ({ ring: part, use: 'built', quarter }),
    );
    // The sides must now point to the parts instead of the old block, or a later cut would add its
    // corner to a ring that is no longer used.
    for (const half of halves) {
      half.ring.forEach((corner, index) => {
        const key = keyOf(corner, at(half.ring, index + 1));
        const others = (blocksAt.get(key) ?? []).filter((held) => held !== block);
        blocksAt.set(key, [...others, half]);
      });
    }
    return halves;
  }

  return { corners, stretches: [...stretches.values()], blocks: finished };
}

/** A place well inside the ring, also when the ring is bent. */
export function innerPoint(ring: readonly Point[]): Point {
  const { minY, maxY } = boxOf(ring);
  let best: Point = ringCentre(ring);
  let widest = 0;
  for (const share of [0.5, 0.3, 0.7]) {
    const y = minY + (maxY - minY) * share + 0.013;
    const hits: number[] = [];
    let previous = at(ring, -1);
    for (const point of ring) {
      if (point[1] > y !== previous[1] > y) {
        hits.push(
          previous[0] + ((y - previous[1]) / (point[1] - previous[1])) * (point[0] - previous[0]),
        );
      }
      previous = point;
    }
    hits.sort((one, other) => one - other);
    // Sorted hits alternate between entering and leaving the ring, so only every second gap lies
    // inside. Hits at 0, 10, 40 and 70 give spans of 10 and 30, and the point lands at 55.
    for (let i = 1; i < hits.length; i += 2) {
      const width = at(hits, i) - at(hits, i - 1);
      if (width > widest) {
        widest = width;
        best = [(at(hits, i) + at(hits, i - 1)) / 2, y];
      }
    }
  }
  return best;
}

/** The long direction of the smallest box around the ring that follows one of its sides. */
function longAxis(ring: readonly Point[]) {
  const tried = new Set<number>();
  let best = { area: Infinity, centre: [0, 0] as Point, along: [1, 0] as Point, length: 0 };
  let previous = at(ring, -1);
  for (const point of ring) {
    const side = gap(previous, point);
    const ux = (point[0] - previous[0]) / side;
    const uy = (point[1] - previous[1]) / side;
    previous = point;
    // Boxes repeat every quarter turn; sides of nearly the same direction give the same box.
    const direction = Math.floor((((Math.atan2(uy, ux) / Math.PI) * 2 + 4) % 1) * 12);
    // This also drops sides of length zero, whose direction is not a number. If no side reaches
    // 12, the initial box of length 0 is returned.
    if (side < 12 || tried.has(direction)) continue;
    tried.add(direction);
    let [lowU, highU, lowV, highV] = [Infinity, -Infinity, Infinity, -Infinity];
    for (const corner of ring) {
      const u = corner[0] * ux + corner[1] * uy;
      const v = corner[1] * ux - corner[0] * uy;
      if (u < lowU) lowU = u;
      if (u > highU) highU = u;
      if (v < lowV) lowV = v;
      if (v > highV) highV = v;
    }
    const [width, height] = [highU - lowU, highV - lowV];
    if (width * height >= best.area) continue;
    const [u, v] = [(lowU + highU) / 2, (lowV + highV) / 2];
    best = {
      area: width * height,
      centre: [u * ux - v * uy, u * uy + v * ux],
      along: width > height ? [ux, uy] : [-uy, ux],
      length: Math.max(width, height),
    };
  }
  return best;
}

/** Where the straight line through `origin` runs longest inside the ring. */
function longestChord(ring: readonly Point[], origin: Point, direction: Point) {
  const beyond: Point = [origin[0] + direction[0], origin[1] + direction[1]];
  const hits: { reach: number; index: number; point: Point }[] = [];
  ring.forEach((point, index) => {
    const next = at(ring, index + 1);
    const sideA = cross(origin, beyond, point);
    const sideB = cross(origin, beyond, next);
    if (sideA > 0 === sideB > 0) return;
    const hit = between(point, next, sideA / (sideA - sideB));
    // Measured in multiples of `direction`, which is not quite of unit length. That is enough for
    // sorting and comparing hits on one line.
    const reach = (hit[0] - origin[0]) * direction[0] + (hit[1] - origin[1]) * direction[1];
    hits.push({ reach, index, point: hit });
  });
  hits.sort((one, other) => one.reach - other.reach);
  let best: typeof hits | undefined;
  for (let i = 1; i < hits.length; i += 2) {
    const pair = [at(hits, i - 1), at(hits, i)];
    const length = (each: typeof hits) => at(each, 1).reach - at(each, 0).reach;
    if (!best || length(pair) > length(best)) best = pair;
  }
  return best;
}

/** An end of a possible street: its place, and the ring's corners on both sides of it. */
interface End {
  point: Point;
  before: number;
  after: number;
}

/** Whether a street from a to b leaves two usable blocks without sharp or crossed corners. */
function fits(ring: readonly Point[], a: End, b: End, least: number, size: number) {
  const length = gap(a.point, b.point);
  if (length < 24) return false;
  for (const [end, other] of [
    [a, b],
    [b, a],
  ] as const) {
    const [x, y] = end.point;
    for (const side of [end.before, end.after]) {
      const corner = at(ring, side);
      const along = (corner[0] - x) * (other.point[0] - x) + (corner[1] - y) * (other.point[1] - y);
      // Refuses an angle of less than about 41 degrees between the new street and a side next to
      // its end.
      if (along > 0.75 * length * gap(end.point, corner)) return false;
    }
  }
  if (!isInside(between(a.point, b.point, 0.5), ring)) return false;

  // Both parts must be large enough, no corner may lie too near, and no side may cross.
  const part: Point[] = [a.point];
  // Steps from a.after to b.before, wrapping round: with six corners, from 5 to 1 is 2 steps, over
  // corners 5, 0 and 1. If the ends are neighbouring corners the run covers the whole ring, the
  // other part has no area and the street is refused.
  const count = (((b.before - a.after) % ring.length) + ring.length) % ring.length;
  for (let i = 0; i <= count; i++) part.push(at(ring, a.after + i));
  part.push(b.point);
  const partSize = ringArea(part);
  if (partSize < least || size - partSize < least) return false;
  let before = at(ring, -1);
  for (const corner of ring) {
    // Compares identity, not coordinates: an end that took over a corner must carry the ring's own
    // point object.
    const isEnd = corner === a.point || corner === b.point;
    if (!isEnd && gapToSide(corner, a.point, b.point) < 9) return false;
    const wasEnd = before === a.point || before === b.point;
    if (!isEnd && !wasEnd) {
      const isAcross =
        cross(a.point, b.point, before) > 0 !== cross(a.point, b.point, corner) > 0 &&
        cross(before, corner, a.point) > 0 !== cross(before, corner, b.point) > 0;
      // An end in the middle of a side touches that side without crossing it. The tolerance
      // absorbs rounding in the computed point.
      const holdsEnd =
        gapToSide(a.point, before, corner) < 0.01 || gapToSide(b.point, before, corner) < 0.01;
      if (isAcross && !holdsEnd) return false;
    }
    before = corner;
  }
  return true;
}

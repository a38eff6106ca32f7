/*
 * Turns the layout into a graph that answers which street is nearest and which way is shortest.
 * The order of building matters: city sides go into a grid of cells, country roads use that grid
 * to find where they join, and only then are the links per corner drawn up. A way starts and ends
 * at the nearest places on streets and searches between them with a queue ordered by estimated
 * total length. The network is built on first use and then shared.
 */
import { at, between, gap, gapToSide, type Point, project } from './geometry.ts';
import { layout } from './layout.ts';
import { countryRoads, type RoadKind } from './plan.ts';

interface Stop {
  /** The middle of the street there. */
  place: Point;
  /** Metres away from the point asked for. */
  gap: number;
  /**
   * Numbers of the corners at either end of the side.
   */
  a: number;
  b: number;
  kind: RoadKind;
  street: string;
}

export interface Way {
  points: Point[];
  metres: number;
}

interface Network {
  nearest(point: Point, forVehicles?: boolean): Stop;
  /** The shortest way along the streets, from and to the street nearest to each point. */
  way(from: Point, to: Point, forVehicles?: boolean): Way | undefined;
}

interface Side {
  a: number;
  b: number;
  kind: RoadKind;
  street: string;
}

const CELL = 90;
let held: Network | undefined;

export function network(): Network {
  held ??= createNetwork();
  return held;
}

function createNetwork(): Network {
  const plan = layout();
  // Copied because country roads add corners below, and the layout is shared by the whole process.
  const corners = [...plan.corners];
  const sides: Side[] = plan.stretches.map(({ a, b, street }) => ({
    a,
    b,
    kind: street.kind,
    street: street.name,
  }));

  const cells = new Map<number, Side[]>();
  // Distinct as long as rows stay within some 50,000 of zero, which is thousands of kilometres.
  const cellAt = (column: number, row: number) => column * 100_003 + row;
  const enter = (side: Side) => {
    const [from, to] = [at(corners, side.a), at(corners, side.b)];
    // Covers the box around the side, so it may enter cells the side only passes by; that costs
    // time but loses nothing. From (10, 10) to (200, 100) it takes columns 0 to 2 and rows 0 to 1.
    const span = (axis: 0 | 1) => [
      Math.floor(Math.min(from[axis], to[axis]) / CELL),
      Math.floor(Math.max(from[axis], to[axis]) / CELL),
    ];
    const [[left = 0, right = 0], [bottom = 0, top = 0]] = [span(0), span(1)];
    for (let column = left; column <= right; column++) {
      for (let row = bottom; row <= top; row++) {
        const key = cellAt(column, row);
        const entries = cells.get(key);
        if (entries) entries.push(side);
        else cells.set(key, [side]);
      }
    }
  };
  for (const side of sides) enter(side);

  const nearest = (point: Point, forVehicles = false): Stop => {
    const [column, row] = [Math.floor(point[0] / CELL), Math.floor(point[1] / CELL)];
    let best: Side | undefined;
    let least = Infinity;
    const search = (among: readonly Side[]) => {
      for (const side of among) {
        if (forVehicles && side.kind === 'path') continue;
        const away = gapToSide(point, at(corners, side.a), at(corners, side.b));
        if (away >= least) continue;
        least = away;
        best = side;
      }
    };
    // Searches one ring of cells after another, until the next can hold no nearer street.
    for (let ring = 0; ring < 12 && least > (ring - 1) * CELL; ring++) {
      for (let x = -ring; x <= ring; x++) {
        // Inner columns visit just their top and bottom cells, as the rest belong to earlier
        // rings. Ring 0 takes the step of 1; a step of 0 would never end.
        const step = Math.abs(x) === ring ? 1 : 2 * ring;
        for (let y = -ring; y <= ring; y += step) {
          const entries = cells.get(cellAt(column + x, row + y));
          if (entries) search(entries);
        }
      }
    }
    // With nothing found in the cells around, some 990 metres each way, every side is tried.
    if (!best) search(sides);
    if (!best) throw new Error('The city has no streets');
    const { place } = project(point, at(corners, best.a), at(corners, best.b));
    return { ...best, place, gap: least };
  };

  // Country roads link the towns with the city.
  for (const { name, kind, line } of countryRoads) {
    // Asks for vehicle streets, so that no country road joins the city at a footpath. Roads
    // entered earlier in this loop can be found too. An end too far from a street stays unlinked.
    const start = nearest(at(line, 0), true);
    const end = nearest(at(line, -1), true);
    const inner = line.map((point) => corners.push(point) - 1);
    const linked = [
      ...(start.gap < 400 ? [start.a] : []),
      ...inner,
      ...(end.gap < 900 ? [end.a] : []),
    ];
    for (let i = 1; i < linked.length; i++) {
      const side = { a: at(linked, i - 1), b: at(linked, i), kind, street: name };
      sides.push(side);
      enter(side);
    }
  }

  // Must follow the country roads, or their corners and sides would be missing from the links.
  const ways: { to: number; metres: number; isPath: boolean }[][] = corners.map(() => []);
  for (const { a, b, kind } of sides) {
    const metres = gap(at(corners, a), at(corners, b));
    ways[a]?.push({ to: b, metres, isPath: kind === 'path' });
    ways[b]?.push({ to: a, metres, isPath: kind === 'path' });
  }

  const way = (from: Point, to: Point, forVehicles = false): Way | undefined => {
    const start = nearest(from, forVehicles);
    const end = nearest(to, forVehicles);
    // Both places lie on the same side, so the way is straight and passes no corner.
    if (start.a === end.a && start.b === end.b) {
      return { points: [start.place, end.place], metres: gap(start.place, end.place) };
    }
    const reached = new Float64Array(corners.length).fill(Infinity);
    const cameFrom = new Int32Array(corners.length).fill(-1);
    const open = createQueue();
    const reach = (corner: number, metres: number, previous: number) => {
      // Only a shorter way to a corner counts. A number outside the array reads as 0 and is turned
      // away.
      if (metres >= (reached[corner] ?? 0)) return;
      reached[corner] = metres;
      cameFrom[corner] = previous;
      // The straight gap is never longer than the streets, so the estimate can't hide the shortest
      // way.
      open.add(corner, metres + gap(at(corners, corner), end.place));
    };
    // The start lies somewhere along a side, so the search may leave by either end, each with its
    // own head start.
    for (const corner of [start.a, start.b]) {
      reach(corner, gap(start.place, at(corners, corner)), -1);
    }
    let best = Infinity;
    let last = -1;
    for (;;) {
      const next = open.take();
      // The cheapest entry left can't beat the best whole way, so the search is over. Reaching the
      // goal's side once is not enough, as its other end may be shorter.
      if (!next || next.cost >= best) break;
      const { corner } = next;
      // A corner can wait in the queue several times; reading the stored distance gives the
      // shortest one so far.
      const metres = reached[corner] ?? Infinity;
      if (corner === end.a || corner === end.b) {
        const whole = metres + gap(at(corners, corner), end.place);
        if (whole < best) {
          best = whole;
          last = corner;
        }
      }
      for (const { to: following, metres: length, isPath } of ways[corner] ?? []) {
        if (!(isPath && forVehicles)) reach(following, metres + length, corner);
      }
    }
    if (last < 0) return undefined;
    const points = [end.place];
    // Walks back from the goal until the -1 that marks a starting corner, which is why the points
    // are reversed afterwards.
    for (let corner = last; corner >= 0; corner = cameFrom[corner] ?? -1) {
      points.push(at(corners, corner));
    }
    points.push(start.place);
    return { points: points.reverse(), metres: best };
  };

  return { nearest, way };
}

/** Gives back the cheapest entry first. */
function createQueue() {
  // A binary heap: the children of entry i sit at 2i + 1 and 2i + 2 and cost no less than it does.
  const heap: { corner: number; cost: number }[] = [];
  const swap = (one: number, other: number) => {
    const held = at(heap, one);
    heap[one] = at(heap, other);
    heap[other] = held;
  };
  return {
    add(corner: number, cost: number) {
      heap.push({ corner, cost });
      for (let i = heap.length - 1; i > 0; ) {
        const parent = (i - 1) >> 1;
        if (at(heap, parent).cost <= cost) break;
        swap(i, parent);
        i = parent;
      }
    },
    take() {
      if (!heap.length) return undefined;
      // Moves the cheapest entry to the end, where removing it shifts nothing; the one that took
      // its place then sinks to where it belongs.
      swap(0, heap.length - 1);
      const first = heap.pop();
      for (let i = 0; ; ) {
        let least = i;
        for (const child of [2 * i + 1, 2 * i + 2]) {
          if (child < heap.length && at(heap, child).cost < at(heap, least).cost) least = child;
        }
        if (least === i) break;
        swap(i, least);
        i = least;
      }
      return first;
    },
  };
}

/** The place so many metres along the way. */
export function along({ points }: Way, metres: number): Point {
  let rest = metres;
  for (let i = 1; i < points.length; i++) {
    const [a, b] = [at(points, i - 1), at(points, i)];
    const length = gap(a, b);
    // With sides of 10 and 20 metres, 15 metres leaves 5 for the second side, a quarter of it. A
    // side without length would divide by zero.
    if (rest <= length) return between(a, b, length ? rest / length : 0);
    rest -= length;
  }
  return at(points, -1);
}

/**
 * Metres from the middle of the street to its kerb.
 */
const roadside: Record<RoadKind, number> = {
  motorway: 10,
  avenue: 8.5,
  collector: 6,
  street: 4.2,
  lane: 2.8,
  path: 1.5,
};

/** The nearest kerb, on the point's side of the street. */
export function kerbNear(point: Point): Point {
  const { a, b, place, kind } = network().nearest(point, true);
  const { corners } = layout();
  const [from, to] = [at(corners, a), at(corners, b)];
  const length = gap(from, to) || 1;
  // Positive for a point left of the direction from a to b; a point exactly on the line counts as
  // right. On a street from (0, 0) to (10, 0), the point (5, 3) gets the kerb at (5, 4.2).
  const side =
    (to[0] - from[0]) * (point[1] - from[1]) > (to[1] - from[1]) * (point[0] - from[0]) ? 1 : -1;
  const away = (roadside[kind] * side) / length;
  return [place[0] - (to[1] - from[1]) * away, place[1] + (to[0] - from[0]) * away];
}

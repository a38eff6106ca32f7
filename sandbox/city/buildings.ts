/*
 * Fills a city block with the outlines of its buildings. `buildingsOf` first drops corners that
 * hardly bend, then moves the sides in to leave room for streets, and picks rows, houses or halls
 * by the block's use and quarter. The three builders share one random source seeded from the
 * block's corners, so a block looks the same each time. An added, removed or reordered `random()`
 * call changes whatever is drawn after it in that block.
 */
import {
  at,
  between,
  createRandom,
  gap,
  type Point,
  type Random,
  ringArea,
  ringCentre,
} from './geometry.ts';
import type { RoadKind } from './plan.ts';
import type { Block } from './streets.ts';

/** Half the width of a street with its pavement, in metres. */
const clearance: Record<RoadKind, number> = {
  motorway: 16,
  avenue: 15,
  collector: 10.5,
  street: 7.5,
  lane: 5,
  path: 3,
};

/**
 * The houses of one block: closed rows around a courtyard in the inner quarters, detached ones
 * further out, halls in the works. `kindOf` gives the kind of street between two corners.
 */
export function buildingsOf(
  block: Block,
  corners: readonly Point[],
  kindOf: (a: number, b: number) => RoadKind,
): Point[][] {
  if (block.use !== 'built' && block.use !== 'campus') return [];
  // The seed comes from the numbers of the first two corners, so renumbering corners rebuilds the
  // houses.
  const random = createRandom(at(block.ring, 0) * 7919 + at(block.ring, 1));
  const ring: Point[] = [];
  const room: number[] = [];
  block.ring.forEach((corner, i) => {
    const point = at(corners, corner);
    const before = at(corners, at(block.ring, i - 1));
    const after = at(corners, at(block.ring, i + 1));
    // The sine of the turn at this corner: 0 when straight on, 1 or -1 at a right angle.
    const bend =
      ((point[0] - before[0]) * (after[1] - point[1]) -
        (point[1] - before[1]) * (after[0] - point[0])) /
      (gap(before, point) * gap(point, after));
    const side = clearance[kindOf(corner, at(block.ring, i + 1))];
    // A turn below about four degrees is no corner. Its side joins the one before, which keeps the
    // wider clearance: a street's 7.5 after an avenue's 15 stays 15. The first corner is kept in
    // any case, as there is no side to join yet.
    if (Math.abs(bend) < 0.07 && ring.length) {
      room[room.length - 1] = Math.max(at(room, -1), side);
      return;
    }
    ring.push(point);
    room.push(side);
  });
  if (ring.length < 3) return [];

  const outer = inset(ring, room);
  if (!outer || ringArea(outer) < 120) return [];
  // Use goes before quarter: a campus gets small halls wherever it lies.
  if (block.use === 'campus' || block.quarter === 'works')
    return halls(random, outer, block.use === 'campus' ? 16 : 34);
  if (block.quarter === 'outer' || block.quarter === 'town') return houses(random, outer);
  return rows(random, outer, block.quarter === 'old' ? 10 : 13);
}

/** Moves each side of the ring inwards by its metres; undefined when the ring is too small. */
function inset(ring: readonly Point[], by: readonly number[]): Point[] | undefined {
  const sides = ring.map((a, i) => {
    const b = at(ring, i + 1);
    // Two corners in the same place would divide by zero.
    const length = gap(a, b) || 1;
    const along: Point = [(b[0] - a[0]) / length, (b[1] - a[1]) / length];
    const metres = at(by, i);
    // Shifts the side to the left of its direction, which is inwards only for a ring that runs
    // counter-clockwise with y pointing up.
    return { from: [a[0] - along[1] * metres, a[1] + along[0] * metres] as Point, along };
  });
  const drawn = sides.map(({ from, along }, i): Point => {
    const before = at(sides, i - 1);
    const turn = before.along[0] * along[1] - before.along[1] * along[0];
    // Nearly parallel sides cross far away or nowhere, so the shifted start serves as the corner.
    if (Math.abs(turn) < 0.05) return from;
    // How far along the side before the two shifted sides cross. In a square of 40 moved in by 10,
    // the side before starts at (10, 40) and runs down; a reach of 30 gives the corner (10, 10).
    const reach =
      ((from[0] - before.from[0]) * along[1] - (from[1] - before.from[1]) * along[0]) / turn;
    return [before.from[0] + before.along[0] * reach, before.from[1] + before.along[1] * reach];
  });
  // A side that now runs backwards: the ring is too small.
  const swallowed = drawn.findIndex((a, i) => {
    const b = at(drawn, i + 1);
    const { along } = at(sides, i);
    // The length left, measured in the old direction. A square of 40 moved in by 10 keeps 20; one
    // of 15 comes to -5 and is given up.
    return (b[0] - a[0]) * along[0] + (b[1] - a[1]) * along[1] < 1;
  });
  if (swallowed < 0) return drawn;
  return undefined;
}

function rows(random: Random, outer: Point[], depth: number): Point[][] {
  const inner = inset(
    outer,
    outer.map(() => depth),
  );
  // No room for a courtyard: the whole block is one building.
  if (!inner || ringArea(inner) < 90) return [outer];
  const buildings: Point[][] = [];
  outer.forEach((a, i) => {
    const b = at(outer, i + 1);
    // `inset` keeps the number and order of corners, so the same index gives the opposite corner
    // in the courtyard.
    const [c, d] = [at(inner, i + 1), at(inner, i)];
    // Houses are 15 to 24 metres wide before rounding: 100 metres at 19.5 make 5 parts.
    const parts = Math.max(1, Math.round(gap(a, b) / (15 + random() * 9)));
    for (let part = 0; part < parts; part++) {
      // Short rows stay closed; only those of more than three parts may have a gap.
      if (parts > 3 && random() < 0.04) continue;
      const [from, to] = [part / parts, (part + 1) / parts];
      // The end houses have the full depth so that rows meet at the corners; the others vary from
      // 0.78 to 1.12 of it.
      const reach = part === 0 || part === parts - 1 ? 1 : 0.78 + random() * 0.34;
      const [front, end] = [between(a, b, from), between(a, b, to)];
      buildings.push([
        front,
        end,
        between(end, between(d, c, to), reach),
        between(front, between(d, c, from), reach),
      ]);
    }
  });
  // A large courtyard may get a building of its own, its outline drawn in to 30 % around the
  // centre.
  if (ringArea(inner) > 1500 && random() < 0.45) {
    const centre = ringCentre(inner);
    buildings.push(inner.map((point) => between(centre, point, 0.3)));
  }
  return buildings;
}

function houses(random: Random, outer: Point[]): Point[][] {
  const buildings: Point[][] = [];
  outer.forEach((a, i) => {
    const b = at(outer, i + 1);
    const length = gap(a, b);
    // `inset` leaves no side shorter than a metre, so this doesn't divide by zero.
    const [ux, uy] = [(b[0] - a[0]) / length, (b[1] - a[1]) / length];
    // One plot width for the whole side. With 24 on a side of 100 metres, plots start at 3, 27 and
    // 51.
    const width = 21 + random() * 6;
    // The last plot belongs to the next side, so that houses at a corner don't meet.
    for (let start = 3; start + width < length - 14; start += width) {
      if (random() < 0.09) continue;
      const front = width * (0.48 + random() * 0.22);
      const depth = 9 + random() * 4;
      // The house stands 2 to 4.5 metres behind the line and somewhere within the spare width of
      // its plot.
      const [near, side] = [2 + random() * 2.5, start + (width - front) * random()];
      // Turns metres along the side and metres behind it into a place; behind is to the left, as
      // in `inset`.
      const place = (along: number, back: number): Point => [
        a[0] + ux * along - uy * back,
        a[1] + uy * along + ux * back,
      ];
      buildings.push([
        place(side, near),
        place(side + front, near),
        place(side + front, near + depth),
        place(side, near + depth),
      ]);
    }
  });
  return buildings;
}

function halls(random: Random, outer: Point[], size: number): Point[][] {
  // Treats the block as four-sided by taking corners at each quarter of the ring: of six corners
  // 0, 2, 3 and 5.
  const [a, b, c, d] = [0, 1, 2, 3].map((i) => at(outer, Math.round((i * outer.length) / 4)));
  if (!a || !b || !c || !d) return [];
  // `x` runs from a to b and `y` from there towards the opposite side, both from 0 to 1, so halls
  // follow a crooked block.
  const place = (x: number, y: number) => between(between(a, b, x), between(d, c, x), y);
  const columns = Math.max(1, Math.round(gap(a, b) / (size * 2.6)));
  const lines = Math.max(1, Math.round(gap(b, c) / (size * 1.9)));
  const buildings: Point[][] = [];
  for (let column = 0; column < columns; column++) {
    for (let line = 0; line < lines; line++) {
      if (random() < 0.12) continue;
      const [x, y] = [(column + 0.08) / columns, (line + 0.1) / lines];
      // Even the largest hall ends at 0.94 of its column and 0.92 of its line, so neighbours never
      // touch.
      const [width, depth] = [(0.62 + random() * 0.24) / columns, (0.55 + random() * 0.27) / lines];
      buildings.push([
        place(x, y),
        place(x + width, y),
        place(x + width, y + depth),
        place(x, y + depth),
      ]);
    }
  }
  return buildings;
}

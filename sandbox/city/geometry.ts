/*
 * Works in a flat plane of metres, so that distances, areas and offsets need no spherical
 * formulas; degrees appear only where points enter or leave the plane. Nothing here keeps state:
 * shapes that vary take a random function from the caller, and their result depends on how far
 * that function has already been drawn. Rings are stored without repeating their first point, and
 * loops over them start from `at(ring, -1)` to include the closing side. The larger shapes build
 * on the small helpers: `blob` makes a rough ring and hands it to `smooth`.
 */
import { createRandom as createChance } from '../server/random.ts';
/** A place in the city's plane: metres east and north of the map's first centre. */
export type Point = readonly [number, number];

export interface Box {
  minX: number;
  minY: number;
  maxX: number;
  maxY: number;
}

export const CENTRE = { latitude: 48.2067034, longitude: 16.3701653 };

/**
 * A degree of longitude shrinks with the cosine of the latitude, here to about 74,100 metres. Both
 * conversions share these two factors, so they undo each other up to rounding.
 */
const METRES_PER_LATITUDE = 111_195;
const METRES_PER_LONGITUDE = METRES_PER_LATITUDE * Math.cos((CENTRE.latitude * Math.PI) / 180);

/** Longitude first, as records carry it. */
export function toLngLat([x, y]: Point): [number, number] {
  // Seven decimals keep places to about a centimetre on the ground.
  const round = (degrees: number) => Math.round(degrees * 1e7) / 1e7;
  return [
    round(CENTRE.longitude + x / METRES_PER_LONGITUDE),
    round(CENTRE.latitude + y / METRES_PER_LATITUDE),
  ];
}

export function toPoint(longitude: number, latitude: number): Point {
  return [
    (longitude - CENTRE.longitude) * METRES_PER_LONGITUDE,
    (latitude - CENTRE.latitude) * METRES_PER_LATITUDE,
  ];
}

/** The same numbers for the same seed, in the same order. */
export const createRandom = (seed: number) => createChance(seed, '').next;
export type Random = ReturnType<typeof createRandom>;

/** An entry of a closed ring: the index may run past either end. */
export function at<T>(list: readonly T[], index: number): T {
  // The remainder keeps the sign of the index, hence the added length: with five entries, -1
  // becomes 4 and 5 becomes 0. An empty list yields undefined, whatever the type says.
  const { length } = list;
  return list[((index % length) + length) % length] as T;
}

export function pick<T>(random: Random, list: readonly T[]): T {
  return at(list, Math.floor(random() * list.length));
}

export const gap = (a: Point, b: Point) => Math.hypot(a[0] - b[0], a[1] - b[1]);

export const between = (a: Point, b: Point, share: number): Point => [
  a[0] + (b[0] - a[0]) * share,
  a[1] + (b[1] - a[1]) * share,
];

/**
 * Twice the signed area of the triangle: positive when c lies left of the line from a to b, zero
 * when it lies on it.
 */
export const cross = (a: Point, b: Point, c: Point) =>
  (b[0] - a[0]) * (c[1] - a[1]) - (b[1] - a[1]) * (c[0] - a[0]);

/** Positive when the ring runs counter-clockwise. */
export function ringArea(ring: readonly Point[]) {
  // Shoelace sum over the sides. It counts the area twice, hence the halving at the end.
  let sum = 0;
  let previous = at(ring, -1);
  for (const point of ring) {
    sum += previous[0] * point[1] - point[0] * previous[1];
    previous = point;
  }
  return sum / 2;
}

export function ringCentre(ring: readonly Point[]): Point {
  let x = 0;
  let y = 0;
  let sum = 0;
  // Measuring from the first corner keeps the products small, which saves precision far from the
  // plane's origin.
  const origin = at(ring, 0);
  let previous = at(ring, -1);
  for (const point of ring) {
    const weight =
      (previous[0] - origin[0]) * (point[1] - origin[1]) -
      (point[0] - origin[0]) * (previous[1] - origin[1]);
    x += (previous[0] + point[0] - 2 * origin[0]) * weight;
    y += (previous[1] + point[1] - 2 * origin[1]) * weight;
    sum += weight;
    previous = point;
  }
  // Each triangle's centre lies a third of the way along its summed offsets, hence the 3. The sign
  // of the weights cancels out, so either direction of the ring works. A ring without area would
  // divide by zero and gets its first corner instead.
  return sum === 0 ? origin : [origin[0] + x / (3 * sum), origin[1] + y / (3 * sum)];
}

export function isInside([x, y]: Point, ring: readonly Point[]) {
  let inside = false;
  let previous = at(ring, -1);
  for (const point of ring) {
    // Each side crossed on the way to the right flips the answer. Comparing with a strict `>` at
    // both ends counts a shared corner once and skips level sides, so the division never meets
    // zero.
    if (
      point[1] > y !== previous[1] > y &&
      x < ((previous[0] - point[0]) * (y - point[1])) / (previous[1] - point[1]) + point[0]
    ) {
      inside = !inside;
    }
    previous = point;
  }
  return inside;
}

export function boxOf(points: readonly Point[]): Box {
  // Without points the box stays inside out, with its minimum above its maximum.
  const box = { minX: Infinity, minY: Infinity, maxX: -Infinity, maxY: -Infinity };
  for (const point of points) {
    const x = point[0];
    const y = point[1];
    if (x < box.minX) box.minX = x;
    if (x > box.maxX) box.maxX = x;
    if (y < box.minY) box.minY = y;
    if (y > box.maxY) box.maxY = y;
  }
  return box;
}

/** Nearest place on the stretch from a to b, and how far along it lies (0 to 1). */
export function project(point: Point, a: Point, b: Point) {
  const dx = b[0] - a[0];
  const dy = b[1] - a[1];
  const square = dx * dx + dy * dy;
  // For a (0, 0), b (10, 0) and the point (12, 5) the raw share is 1.2, cut to 1, so the place is
  // b. A stretch without length counts as its start.
  const share =
    square === 0
      ? 0
      : Math.min(1, Math.max(0, ((point[0] - a[0]) * dx + (point[1] - a[1]) * dy) / square));
  const place = between(a, b, share);
  return { share, place, gap: gap(point, place) };
}

/** The gap of `project` alone, without allocations: for long loops. */
export function gapToSide(point: Point, a: Point, b: Point) {
  const dx = b[0] - a[0];
  const dy = b[1] - a[1];
  const x = point[0] - a[0];
  const y = point[1] - a[1];
  const square = dx * dx + dy * dy;
  const share = square === 0 ? 0 : Math.min(1, Math.max(0, (x * dx + y * dy) / square));
  return Math.hypot(x - dx * share, y - dy * share);
}

export function gapToLine(point: Point, line: readonly Point[]) {
  // Fewer than two points make no side and leave Infinity. To measure against a ring, repeat its
  // first point at the end.
  let nearest = Infinity;
  for (let i = 1; i < line.length; i++) {
    nearest = Math.min(nearest, gapToSide(point, at(line, i - 1), at(line, i)));
  }
  return nearest;
}

/** A smooth line through the points (Catmull-Rom), sampled about every `step` metres. */
export function smooth(points: readonly Point[], step: number, closed = false): Point[] {
  const line: Point[] = [];
  const last = closed ? points.length : points.length - 1;
  // An open line doubles its end points as missing neighbours; a closed one wraps round.
  const guide = (i: number) =>
    closed ? at(points, i) : at(points, Math.min(points.length - 1, Math.max(0, i)));
  for (let i = 0; i < last; i++) {
    const [p0, p1, p2, p3] = [guide(i - 1), guide(i), guide(i + 1), guide(i + 2)];
    const parts = Math.max(1, Math.round(gap(p1, p2) / step));
    // Stops short of the span's end, which the next span adds as its own start. Only an open line
    // then needs its last point added; a closed one stays unrepeated.
    for (let part = 0; part < parts; part++) {
      const t = part / parts;
      const value = (axis: 0 | 1) =>
        0.5 *
        (2 * p1[axis] +
          (p2[axis] - p0[axis]) * t +
          (2 * p0[axis] - 5 * p1[axis] + 4 * p2[axis] - p3[axis]) * t * t +
          (3 * p1[axis] - p0[axis] - 3 * p2[axis] + p3[axis]) * t * t * t);
      line.push([value(0), value(1)]);
    }
  }
  if (!closed) line.push(at(points, -1));
  return line;
}

/** A line beside another; positive offsets lie to its left. */
export function beside(line: readonly Point[], offset: number | ((index: number) => number)) {
  return line.map((point, i): Point => {
    const before = at(line, Math.max(0, i - 1));
    const after = at(line, Math.min(line.length - 1, i + 1));
    // Neighbours in the same place give no direction; dividing by 1 then leaves the point where it
    // is.
    const length = gap(before, after) || 1;
    const metres = typeof offset === 'number' ? offset : offset(i);
    return [
      point[0] - ((after[1] - before[1]) / length) * metres,
      point[1] + ((after[0] - before[0]) / length) * metres,
    ];
  });
}

/** A soft, irregular closed shape: woods, ponds, the edge of a village. */
export function blob(random: Random, centre: Point, radius: number, stretch = 1, turn = 0) {
  const corners = 9;
  const guide: Point[] = [];
  for (let i = 0; i < corners; i++) {
    const angle = (i / corners) * 2 * Math.PI;
    // Reaches from 0.72 to 1.22 of the radius. Stretch multiplies one axis and divides the other,
    // so the area keeps its size.
    const reach = radius * (0.72 + random() * 0.5);
    const x = Math.cos(angle) * reach * stretch;
    const y = (Math.sin(angle) * reach) / stretch;
    guide.push([
      centre[0] + x * Math.cos(turn) - y * Math.sin(turn),
      centre[1] + x * Math.sin(turn) + y * Math.cos(turn),
    ]);
  }
  return smooth(guide, radius / 5, true);
}

/*
 * Draws the generated city as shapes for map tiles. `cityTiles` does this once and keeps the
 * result. Ground, water, roads and labels go into one list, each with the tile level from which it
 * shows. Houses and trees are worked out only when a tile asks for them, and only for the blocks
 * that it touches. Streets are joined into long lines beforehand, so that their names fit.
 */
import { buildingsOf } from './buildings.ts';
import { at, type Box, boxOf, gap, type Point, ringArea, ringCentre } from './geometry.ts';
import { type Layout, layout } from './layout.ts';
import {
  canal,
  canalSurface,
  cityLimit,
  countryRoads,
  districts,
  island,
  type RoadKind,
  rail,
  railStations,
  river,
  riverSurface,
  towns,
} from './plan.ts';
import { innerPoint, type Stretch } from './streets.ts';
import { createTiles, type Shape, type TileSource } from './tiles.ts';
import { treesOf } from './trees.ts';

const CITY_NAME = 'Arvenholm';

/** Tiles from this level on hold single houses. */
const HOUSES_FROM = 15;

/** The first tile level that shows each kind of road. */
const roadsFrom: Record<RoadKind, number> = {
  motorway: 0,
  avenue: 0,
  collector: 10,
  street: 12,
  lane: 13,
  path: 13,
};

let held: TileSource | undefined;

export function cityTiles(): TileSource {
  held ??= draw(layout());
  return held;
}

function draw(city: Layout): TileSource {
  const { corners, blocks, stretches } = city;
  const shapes: Shape[] = [];
  const area = (layer: string, kind: string, ring: readonly Point[], from = 0) =>
    shapes.push({ layer, form: 'area', lines: [ring], properties: { kind }, from });
  const label = (kind: string, name: string, place: Point, rank = 1, from = 0) =>
    shapes.push({
      layer: 'label',
      form: 'point',
      lines: [[place]],
      properties: { kind, name, rank },
      from,
    });
  const line = (layer: string, kind: string, name: string, points: readonly Point[], from = 0) =>
    shapes.push({ layer, form: 'line', lines: [points], properties: { kind, name }, from });

  for (const ring of city.fields) area('ground', 'field', ring, 10);
  for (const ring of city.woods) area('ground', 'wood', ring);
  area('ground', 'built', cityLimit);
  label('city', CITY_NAME, [0, 0]);
  for (const { name, centre, radius } of towns) {
    area('ground', 'built', townRing(city, centre, radius));
    label('town', name, centre);
  }
  for (const { name, ring, centre } of city.villages) {
    area('ground', 'built', ring, 9);
    label('village', name, centre, 2, 9);
  }

  for (const block of blocks) {
    // Built blocks have no area of their own; the ground within the city's limit already covers
    // them.
    if (block.use === 'built') continue;
    const ring = block.ring.map((corner) => at(corners, corner));
    const size = ringArea(ring);
    // Areas of up to 30,000 square metres wait until level 12, larger ones show from the start.
    area('ground', block.use === 'water' ? 'bank' : block.use, ring, size > 30_000 ? 0 : 12);
    if (block.reserve) {
      label(block.use, block.reserve.name, innerPoint(ring), size > 100_000 ? 1 : 2, 11);
    }
    if (block.use === 'sport') {
      const centre = ringCentre(ring);
      // Half widths, because `oval` measures from the centre: the stand is 190 m wide and the
      // pitch inside it 124 m.
      for (const [width, kind] of [
        [95, 'stand'],
        [62, 'pitch'],
      ] as const) {
        area('ground', kind, oval(centre, width, width * 0.74), 13);
      }
    }
  }
  for (const ring of city.groves) area('ground', 'grove', ring, 13);

  area('water', 'river', riverSurface);
  area('water', 'canal', canalSurface, 11);
  for (const ring of city.ponds) area('water', 'pond', ring, 11);
  area('island', 'island', island, 10);
  line('waterway', 'river', 'River Sorrel', river);
  line('waterway', 'canal', 'Moat Canal', canal, 13);

  line('rail', 'rail', '', rail, 8);
  for (const { name, place } of railStations) label('station', name, place, 1, 11);
  for (const { name, kind, line: points } of countryRoads) line('road', kind, name, points);
  for (const chain of chains(stretches)) {
    const { name, kind } = chain.street;
    const points = chain.corners.map((corner) => at(corners, corner));
    line('road', kind, name, points, roadsFrom[kind]);
  }
  for (const { name, place } of districts) label('district', name, place, 1, 10);

  // Worked out once for all tiles. `houses` finds a block's box by its index, so the two lists
  // must keep the same order.
  const boxes = blocks.map((block) => boxOf(block.ring.map((corner) => at(corners, corner))));
  const houses = (zoom: number, view: Box): Shape[] => {
    if (zoom < HOUSES_FROM) return [];
    return blocks.flatMap((block, i) => {
      const box = at(boxes, i);
      // True when the two boxes overlap. A block across the edge of a tile is therefore given to
      // both tiles.
      const isNear =
        box.minX < view.maxX &&
        box.maxX > view.minX &&
        box.minY < view.maxY &&
        box.maxY > view.minY;
      if (!isNear) return [];
      const trees: Shape = {
        layer: 'tree',
        form: 'point',
        lines: treesOf(block, corners, city.kindOf).map((tree) => [tree]),
        properties: {},
        from: HOUSES_FROM,
      };
      const buildings = buildingsOf(block, corners, city.kindOf).map(
        (ring): Shape => ({
          layer: 'building',
          form: 'area',
          lines: [ring],
          properties: {},
          from: HOUSES_FROM,
        }),
      );
      return [...buildings, trees];
    });
  };
  return createTiles(shapes, houses);
}

const oval = ([x, y]: Point, width: number, height: number): Point[] =>
  Array.from({ length: 28 }, (_, i): Point => {
    // The 28 points start at angle 0, and the first one is not repeated at the end.
    const angle = (i / 28) * 2 * Math.PI;
    return [x + Math.cos(angle) * width, y + Math.sin(angle) * height];
  });

/** The outer corners of a town's streets, in order around its centre. */
function townRing(city: Layout, centre: Point, radius: number): Point[] {
  // Goes by the street's name, so a town whose ring street doesn't end in " Ring" would get an
  // empty outline. Taking only the corner `a` of each stretch avoids having the corners twice
  // where one stretch follows the other.
  const ring = city.stretches
    .filter(
      ({ a, street }) =>
        street.name.endsWith(' Ring') && gap(at(city.corners, a), centre) < radius * 1.2,
    )
    .map(({ a }) => at(city.corners, a));
  const angle = ([x, y]: Point) => Math.atan2(y - centre[1], x - centre[0]);
  // Sorting by angle gives a proper outline only while the centre lies inside the ring.
  return ring.sort((one, other) => angle(one) - angle(other));
}

/** Joins the stretches of a street, so that its name has room. */
function chains(stretches: readonly Stretch[]) {
  // Grouped by the street object, not by its name, so two streets of the same name are never
  // joined.
  const byStreet = new Map<Stretch['street'], Stretch[]>();
  for (const stretch of stretches) {
    const held = byStreet.get(stretch.street);
    if (held) held.push(stretch);
    else byStreet.set(stretch.street, [stretch]);
  }
  const found: { street: Stretch['street']; corners: number[] }[] = [];
  for (const [street, own] of byStreet) {
    // For each corner, the neighbours to which a stretch has not been used yet. Each stretch is
    // entered in both directions.
    const next = new Map<number, Set<number>>();
    for (const { a, b } of own) {
      next.set(a, (next.get(a) ?? new Set()).add(b));
      next.set(b, (next.get(b) ?? new Set()).add(a));
    }
    // Corners with an odd number of neighbours come first, because a line has to begin at an end
    // to stay whole. For the stretches 1-2 and 2-3, starting at 1 gives 1, 2, 3, while starting at
    // 2 would give two pieces. A closed ring has no such corner and may start anywhere.
    const ends = [...next.keys()].sort(
      (one, other) =>
        ((next.get(one)?.size ?? 0) % 2 === 1 ? 0 : 1) -
        ((next.get(other)?.size ?? 0) % 2 === 1 ? 0 : 1),
    );
    for (const start of ends) {
      // A corner where the street forks can begin several lines, so it is used until none of its
      // stretches is left.
      while (next.get(start)?.size) {
        const corners = [start];
        for (let corner = start; ; ) {
          const [following] = next.get(corner) ?? [];
          if (following === undefined) break;
          // Removed in both directions, so no stretch is drawn twice and the walk comes to an end.
          // A ring closes by itself: 1, 2, 3, 1.
          next.get(corner)?.delete(following);
          next.get(following)?.delete(corner);
          corners.push(following);
          corner = following;
        }
        found.push({ street, corners });
      }
    }
  }
  return found;
}

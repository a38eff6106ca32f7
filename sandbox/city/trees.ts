/*
 * Places trees at even steps along a block's wide streets, then by chance inside its green. The
 * random numbers are seeded from the block's first corner, which ties the pattern to the block.
 */
import { at, boxOf, createRandom, gap, isInside, type Point } from './geometry.ts';
import type { RoadKind } from './plan.ts';
import type { Block } from './streets.ts';

/** Metres from the middle of the street to its row of trees; other streets have none. */
const rowAt: Partial<Record<RoadKind, number>> = { avenue: 11.5, collector: 8.2 };

/** Trees along the wide streets around a block, and all over its green. */
export function treesOf(
  block: Block,
  corners: readonly Point[],
  kindOf: (a: number, b: number) => RoadKind,
): Point[] {
  const random = createRandom(at(block.ring, 0) * 104729 + 5);
  const ring = block.ring.map((corner) => at(corners, corner));
  const trees: Point[] = [];
  if (block.use !== 'water' && block.use !== 'rail') {
    block.ring.forEach((corner, i) => {
      const away = rowAt[kindOf(corner, at(block.ring, i + 1))];
      const [a, b] = [at(ring, i), at(ring, i + 1)];
      const length = gap(a, b);
      if (!away || length < 27) return;
      const [ux, uy] = [(b[0] - a[0]) / length, (b[1] - a[1]) / length];
      // The steps stop short of the far corner: 40 metres get trees at 13 and 26, 27 metres just
      // one. The row lies to the left of the way from a to b.
      for (let along = 13; along < length - 12; along += 13) {
        trees.push([a[0] + ux * along - uy * away, a[1] + uy * along + ux * away]);
      }
    });
  }
  // Square metres of bounding box for each attempt: a park of 100 by 130 metres gets 50. Attempts
  // outside the ring or within 14 metres of a corner are lost, not repeated.
  const room = { park: 260, cemetery: 200, square: 420, campus: 900, meadow: 2600 }[
    block.use as string
  ];
  if (room) {
    const box = boxOf(ring);
    const [width, height] = [box.maxX - box.minX, box.maxY - box.minY];
    const count = Math.min(900, (width * height) / room);
    for (let i = 0; i < count; i++) {
      const place: Point = [box.minX + random() * width, box.minY + random() * height];
      const isClear = ring.every((point) => gap(point, place) > 14);
      if (isClear && isInside(place, ring)) trees.push(place);
    }
  }
  return trees;
}

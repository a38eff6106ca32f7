/*
 * Draws two kinds of PNG: a place seen at a slant, with houses and trees, and a driven route seen
 * from straight above. Both build their own `view` from metres to pixels, let `drawGround` paint
 * land, water and streets through it, and then draw their own things on top. Both go through
 * `once`, which keeps finished pictures in a shared cache, so drawing happens only when a key
 * isn't held.
 */
import { buildingsOf } from './buildings.ts';
import { type Canvas, createCanvas } from './canvas.ts';
import { at, boxOf, createRandom, gap, type Point } from './geometry.ts';
import { layout } from './layout.ts';
import { canalSurface, island, type RoadKind, rail, riverSurface } from './plan.ts';
import { light } from './style.ts';
import { treesOf } from './trees.ts';

const roadMetres: Record<RoadKind, number> = {
  motorway: 22,
  avenue: 20,
  collector: 14,
  street: 9.5,
  lane: 6,
  path: 2.5,
};

/** From the city's plane to the picture's pixels. */
type View = (point: Point) => Point;

const groundColours: Record<string, string | undefined> = {
  built: light.built,
  water: light.bank,
  rail: light.rail,
  park: light.park,
  meadow: light.field,
  square: light.square,
  cemetery: light.cemetery,
  sport: light.park,
  campus: light.campus,
};

/**
 * `reach` is in metres, and `scale` only sets line widths, as `view` already scales the points. A
 * block is near if one of its corners is. The near blocks are returned so that `placePicture` can
 * fill them with houses and trees.
 */
function drawGround(canvas: Canvas, view: View, scale: number, centre: Point, reach: number) {
  const city = layout();
  const { corners } = city;
  const near = (corner: number) => gap(at(corners, corner), centre) < reach;
  const blocks = city.blocks.filter(({ ring }) => ring.some(near));
  const draw = (ring: readonly Point[], colour: string) => canvas.fill(ring.map(view), colour);
  const drawBlocks = (isWaterside: boolean) => {
    for (const { ring, use } of blocks) {
      if ((use === 'water') !== isWaterside) continue;
      draw(
        ring.map((corner) => at(corners, corner)),
        groundColours[use] ?? light.built,
      );
    }
  };
  // Later fills cover earlier ones: the island must follow the river it lies in, and the land
  // blocks follow river and canal.
  drawBlocks(true);
  draw(riverSurface, light.water);
  draw(canalSurface, light.water);
  draw(island, light.built);
  drawBlocks(false);
  for (const ring of city.groves) draw(ring, light.grove);
  for (const ring of city.ponds) draw(ring, light.water);
  canvas.stroke(rail.map(view), Math.max(1, 5 * scale), light.track);
  const streets = city.stretches.filter(({ a, b }) => near(a) || near(b));
  // The edges of all streets come before the surfaces, or they would cut across the crossings. A
  // 9.5 metre street at scale 0.9 gets 9.95 pixels of edge under 8.55 of road.
  for (const isEdge of [true, false]) {
    for (const { a, b, street } of streets) {
      const width = Math.max(
        isEdge ? 0 : 0.6,
        roadMetres[street.kind] * scale + (isEdge ? 1.4 : 0),
      );
      const colour = isEdge ? light.edge : street.kind === 'path' ? light.path : light.road;
      canvas.stroke([view(at(corners, a)), view(at(corners, b))], width, colour);
    }
  }
  return blocks;
}

const roofs = ['#e9c4ae', '#e4b8a0', '#eed2bd', '#e7dccd', '#dcae97'];

/**
 * A `place` key holds id and side but not the point, so an id must keep its place. A `ride` key
 * holds the track in whole metres.
 */
const cache = new Map<string, Buffer>();
const once = (key: string, make: () => Buffer) => {
  const held = cache.get(key) ?? make();
  // Each ride adds a picture, so the oldest one goes.
  if (cache.size > 200) cache.delete(at([...cache.keys()], 0));
  cache.set(key, held);
  return held;
};

/** A place seen at an angle from above, with the houses around it. `side` turns the view. */
export const placePicture = (id: number, place: Point, side = 0) =>
  once(`place ${id} ${side}`, () => {
    const [width, height, scale] = [828, 380, 2.6];
    const turn = 0.35 + (id % 5) * 0.3 + side * 2;
    const [sine, cosine] = [Math.sin(turn), Math.cos(turn)];
    // Moves the place to the origin, turns, then squeezes the depth by 0.6 for the slant. The
    // minus is there because pixel rows count downwards.
    const view: View = ([x, y]) => {
      const [east, north] = [x - place[0], y - place[1]];
      return [
        width / 2 + (east * cosine - north * sine) * scale,
        height * 0.58 - (east * sine + north * cosine) * scale * 0.6,
      ];
    };
    const canvas = createCanvas(width, height, light.built);
    // A stroke has one width in all directions, so 2.6 * 0.8 = 2.08 lies midway between 2.6 pixels
    // a metre across and 1.56 in depth.
    const blocks = drawGround(canvas, view, scale * 0.8, place, 420);

    const { corners, kindOf } = layout();
    const things: { depth: number; draw: () => void }[] = [];
    const depthOf = (points: readonly Point[]) => boxOf(points).maxY;
    const isSeen = ([x, y]: Point) => x > -80 && x < width + 80 && y > -80 && y < height + 120;
    for (const block of blocks) {
      for (const house of buildingsOf(block, corners, kindOf)) {
        const feet = house.map(view);
        if (!feet.some(isSeen)) continue;
        // Seeded by the house's first corner, so that height and roof colour don't change between
        // pictures. A draw of 0.5 gives 12.5, and walls of 12.5 * 2.6 * 0.8 = 26 pixels.
        const storeys =
          9 + createRandom(Math.round((at(house, 0)[0] + at(house, 0)[1]) * 10))() * 7;
        const roof = feet.map(([x, y]): Point => [x, y - storeys * scale * 0.8]);
        things.push({
          depth: depthOf(feet),
          draw: () => {
            feet.forEach((foot, i) => {
              const next = at(feet, i + 1);
              const wall = [foot, next, at(roof, i + 1), at(roof, i)];
              canvas.fill(wall, next[1] > foot[1] ? '#c9bfae' : '#dcd3c4');
            });
            canvas.fill(roof, at(roofs, Math.floor(storeys * 7)));
          },
        });
      }
      for (const tree of treesOf(block, corners, kindOf)) {
        const [x, y] = view(tree);
        if (!isSeen([x, y])) continue;
        things.push({
          depth: y,
          draw: () => {
            canvas.disc([x + 2, y], 8, '#a9c59a');
            canvas.disc([x, y - 7], 9, '#9cc08a');
            canvas.disc([x - 2, y - 10], 5.5, '#b3d3a2');
          },
        });
      }
    }
    // Far to near, so that nearer houses and trees cover those behind.
    things.sort((one, other) => one.depth - other.depth);
    for (const { draw } of things) draw();
    return canvas.png();
  });

/** The driven route on the map. */
export const ridePicture = (track: readonly Point[]) =>
  once(`ride ${track.map(([x, y]) => `${x.toFixed()},${y.toFixed()}`).join(' ')}`, () => {
    const [width, height] = [828, 420];
    const box = boxOf(track);
    const centre: Point = [(box.minX + box.maxX) / 2, (box.minY + box.maxY) / 2];
    // Pixels per metre. `Math.max(1, …)` keeps a track that never moves from dividing by zero. A
    // track of 1000 by 300 metres allows 0.4968 by width and 0.7 by height, so it gets 0.4968.
    const scale = Math.min(
      0.9,
      // A narrow card shows only the middle, with a badge above and words below.
      (width * 0.6) / Math.max(1, box.maxX - box.minX),
      (height * 0.5) / Math.max(1, box.maxY - box.minY),
    );
    const view: View = ([x, y]) => [
      width / 2 + (x - centre[0]) * scale,
      height / 2 - (y - centre[1]) * scale,
    ];
    const canvas = createCanvas(width, height, light.land);
    // 828 / 1.6 = 517.5 pixels reaches past the picture's corners, which are 464 from its middle.
    // The 300 metres more catch blocks whose corners lie outside.
    drawGround(canvas, view, scale, centre, width / scale / 1.6 + 300);
    const line = track.map(view);
    canvas.stroke(line, 9, '#ffffff');
    canvas.stroke(line, 5.5, '#1d4a45');
    for (const [end, colour] of [
      [at(line, 0), '#ffffff'],
      [at(line, -1), '#d9532c'],
    ] as const) {
      canvas.disc(end, 10, '#1d4a45');
      canvas.disc(end, 6, colour);
    }
    return canvas.png();
  });

/*
 * Draws a ride's track over the city map and encodes it as a PNG without an image library. The
 * route sets the view, the canvas turns map points into pixels at double size, and later shapes
 * cover earlier ones. `rows` then shrinks the pixels to the final size, and `png` wraps them in
 * the file format.
 */
import { crc32, deflateSync } from 'node:zlib';
import type { Coordinates } from '../../src/core/records/geometry.ts';
import { at, type Box, boxOf, type Point, project, toPoint } from '../city/geometry.ts';
import { layout } from '../city/layout.ts';
import { canalSurface, island, type RoadKind, riverSurface } from '../city/plan.ts';
import { light } from '../city/style.ts';

const WIDTH = 640;
const HEIGHT = 360;
/** Drawn larger and made smaller again: that smooths the edges. */
const FINE = 2;
const [COLUMNS, ROWS] = [WIDTH * FINE, HEIGHT * FINE];
const SMALLEST_VIEW = 700;

const greens = ['park', 'cemetery', 'meadow', 'sport'];
const roadWidths: Record<RoadKind, number> = {
  motorway: 22,
  avenue: 18,
  collector: 13,
  street: 9,
  lane: 6,
  path: 3,
};

/**
 * Needs the form '#rrggbb': '#ff8000' gives [255, 128, 0].
 */
const colour = (text: string) =>
  [1, 3, 5].map((start) => Number.parseInt(text.slice(start, start + 2), 16));

function createCanvas(view: Box) {
  // One scale serves both directions, because `viewOf` gives the view the picture's proportions.
  const scale = COLUMNS / (view.maxX - view.minX);
  const pixels = new Uint8Array(COLUMNS * ROWS * 3);
  // Map y grows upwards and pixel rows count downwards, so y is measured from the top edge.
  const place = ([x, y]: Point): Point => [(x - view.minX) * scale, (view.maxY - y) * scale];
  const paint = (x: number, y: number, [red = 0, green = 0, blue = 0]: number[]) => {
    const i = (y * COLUMNS + x) * 3;
    pixels[i] = red;
    pixels[i + 1] = green;
    pixels[i + 2] = blue;
  };
  // May return the limit itself, so loops stop before it. Shapes that reach beyond the view are
  // cut off here and don't write outside the row.
  const clip = (value: number, limit: number) => Math.min(limit, Math.max(0, Math.round(value)));

  return {
    fill(text: string) {
      const tone = colour(text);
      for (let y = 0; y < ROWS; y++) for (let x = 0; x < COLUMNS; x++) paint(x, y, tone);
    },
    // Finds where each pixel row crosses the outline and fills between the first and second
    // crossing, the third and fourth, and so on.
    area(ring: readonly Point[], text: string) {
      const tone = colour(text);
      const corners = ring.map(place);
      const { minY, maxY } = boxOf(corners);
      for (let y = clip(minY, ROWS); y < clip(maxY, ROWS); y++) {
        const crossings: number[] = [];
        corners.forEach((from, i) => {
          const to = at(corners, i + 1);
          // Comparing with `>` on both ends counts a corner shared by two edges once where the
          // outline passes through it, and skips level edges, which would divide by zero.
          if (from[1] > y !== to[1] > y) {
            crossings.push(from[0] + ((y - from[1]) / (to[1] - from[1])) * (to[0] - from[0]));
          }
        });
        crossings.sort((one, other) => one - other);
        for (let i = 0; i + 1 < crossings.length; i += 2) {
          const last = clip(crossings[i + 1] ?? 0, COLUMNS);
          for (let x = clip(crossings[i] ?? 0, COLUMNS); x < last; x++) paint(x, y, tone);
        }
      }
    },
    /** `width` in metres, `least` in pixels of the finished picture. */
    line(points: readonly Point[], width: number, least: number, text: string) {
      const tone = colour(text);
      // Half the line's width in enlarged pixels. A width of 0 leaves it to `least`: 8 finished
      // pixels are 16 enlarged ones, so the reach is 8.
      const reach = Math.max(width * scale, least * FINE) / 2;
      for (let i = 1; i < points.length; i++) {
        const [a, b] = [place(at(points, i - 1)), place(at(points, i))];
        const { minX, minY, maxX, maxY } = boxOf([a, b]);
        for (let y = clip(minY - reach, ROWS); y < clip(maxY + reach, ROWS); y++) {
          for (let x = clip(minX - reach, COLUMNS); x < clip(maxX + reach, COLUMNS); x++) {
            if (project([x, y], a, b).gap <= reach) paint(x, y, tone);
          }
        }
      }
    },
    /** One row after the other, each behind its filter byte. */
    rows() {
      // `alloc` fills with zeros, and the first byte of each row stays 0, which in PNG means no
      // filter. The colours therefore start one byte later.
      const rows = Buffer.alloc((WIDTH * 3 + 1) * HEIGHT);
      for (let y = 0; y < HEIGHT; y++) {
        for (let i = 0; i < WIDTH * 3; i++) {
          const [x, channel] = [Math.floor(i / 3), i % 3];
          let sum = 0;
          // Averages the block of 2 × 2 enlarged pixels per colour: 255, 255, 0 and 0 give 128, a
          // soft edge.
          for (let part = 0; part < FINE * FINE; part++) {
            const row = y * FINE + Math.floor(part / FINE);
            sum += pixels[(row * COLUMNS + x * FINE + (part % FINE)) * 3 + channel] ?? 0;
          }
          rows[y * (WIDTH * 3 + 1) + 1 + i] = Math.round(sum / (FINE * FINE));
        }
      }
      return rows;
    },
  };
}

function png(rows: Buffer): Buffer {
  // A chunk is length, name, data and checksum. The length counts the data alone, while the
  // checksum covers the name too.
  const chunk = (name: string, data: Buffer) => {
    const body = Buffer.concat([Buffer.from(name), data]);
    const [length, check] = [Buffer.alloc(4), Buffer.alloc(4)];
    length.writeUInt32BE(data.length);
    check.writeUInt32BE(crc32(body));
    return Buffer.concat([length, body, check]);
  };
  const header = Buffer.alloc(13);
  header.writeUInt32BE(WIDTH, 0);
  header.writeUInt32BE(HEIGHT, 4);
  // Eight bits for each of red, green and blue.
  header.set([8, 2], 8);
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

/** What the picture shows: the whole route with some room, in the picture's proportions. */
function viewOf(route: readonly Point[]): Box {
  const { minX, minY, maxX, maxY } = boxOf(route);
  // The larger need wins. A route 1000 wide and 900 high needs 1300 for its width but 900 × 1.35 ×
  // 640 / 360 = 2160 for its height, so the view is 2160 by 1215. The smallest view keeps a route
  // of one point from having no size.
  const width = Math.max(
    (maxX - minX) * 1.3,
    ((maxY - minY) * 1.35 * WIDTH) / HEIGHT,
    SMALLEST_VIEW,
  );
  const height = (width * HEIGHT) / WIDTH;
  const [x, y] = [(minX + maxX) / 2, (minY + maxY) / 2];
  return { minX: x - width / 2, maxX: x + width / 2, minY: y - height / 2, maxY: y + height / 2 };
}

/** The way of a ride over the city's map, as PNG. */
export function routePicture(track: readonly Coordinates[], tone: string): Buffer {
  const route = track.map((place) => toPoint(...place));
  const view = viewOf(route);
  const canvas = createCanvas(view);
  const { corners, blocks, stretches } = layout();
  // Compares bounding boxes, to skip shapes that lie wholly outside the view.
  const isNear = (points: readonly Point[]) => {
    const box = boxOf(points);
    return (
      box.maxX > view.minX && box.minX < view.maxX && box.maxY > view.minY && box.minY < view.maxY
    );
  };
  canvas.fill(light.built);
  for (const { ring, use } of blocks) {
    const points = ring.map((corner) => at(corners, corner));
    if (greens.includes(use) && isNear(points)) canvas.area(points, light.park);
  }
  // The order matters: the island has to cover the river, and the roads come after the water so
  // that bridges stay visible.
  canvas.area(riverSurface, light.water);
  canvas.area(island, light.built);
  canvas.area(canalSurface, light.water);
  for (const { a, b, street } of stretches) {
    const points = [at(corners, a), at(corners, b)];
    if (isNear(points)) canvas.line(points, roadWidths[street.kind], 1, light.road);
  }
  // The white line is 8 pixels wide and the coloured one 5, which leaves a white border of 1.5 on
  // each side.
  canvas.line(route, 0, 8, '#ffffff');
  canvas.line(route, 0, 5, tone);
  for (const end of [at(route, 0), at(route, -1)]) {
    // A line from a point to itself paints all pixels within its reach, which makes a round dot.
    canvas.line([end, end], 0, 17, '#ffffff');
    canvas.line([end, end], 0, 12, tone);
  }
  return png(canvas.rows());
}

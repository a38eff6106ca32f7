/*
 * Paints shapes into a grid of colour samples finer than the pixels and packs it as a PNG. Discs
 * and strokes are turned into rings, so `fill` does all the painting; a later shape covers an
 * earlier one. `png` only reads the samples, averages them per pixel and writes the chunks, so a
 * canvas can be drawn on further afterwards.
 */
import { crc32, deflateSync } from 'node:zlib';
import { at, type Point } from './geometry.ts';

/** Draws filled shapes into a PNG file, without a library. */
export interface Canvas {
  /**
   * Coordinates are in pixels from the top left, and parts beyond the edge are cut off.
   */
  fill(ring: readonly Point[], colour: string): void;
  /** A line with round ends and corners. */
  stroke(line: readonly Point[], width: number, colour: string): void;
  disc(place: Point, radius: number, colour: string): void;
  png(): Buffer;
}

/** Each pixel is the mean of this many samples across and down: smooth edges. */
const SAMPLES = 2;

export function createCanvas(width: number, height: number, background: string): Canvas {
  const [columns, rows] = [width * SAMPLES, height * SAMPLES];
  // One number per sample, with red, green and blue in a byte each.
  const pixels = new Uint32Array(columns * rows).fill(colourOf(background));

  const fill = (ring: readonly Point[], colour: string) => {
    const value = colourOf(colour);
    // An empty ring leaves these infinite, and the loop over the rows never starts.
    let [top, bottom] = [Infinity, -Infinity];
    for (const [, y] of ring) {
      top = Math.min(top, y);
      bottom = Math.max(bottom, y);
    }
    // A row counts when its centre lies within the shape: from 1 to 3 pixels these are rows 2 to
    // 5, with centres from 1.25 to 2.75.
    const first = Math.max(0, Math.ceil(top * SAMPLES - 0.5));
    const last = Math.min(rows - 1, Math.floor(bottom * SAMPLES - 0.5));
    for (let row = first; row <= last; row++) {
      const y = (row + 0.5) / SAMPLES;
      const hits: number[] = [];
      // Starting with the last point includes the side that closes the ring.
      let before = at(ring, -1);
      for (const point of ring) {
        // Counts a corner that lies exactly on the row just once and skips level sides. So hits
        // come in pairs, and the division below never meets zero.
        if (point[1] > y !== before[1] > y) {
          const share = (y - before[1]) / (point[1] - before[1]);
          hits.push((before[0] + share * (point[0] - before[0])) * SAMPLES);
        }
        before = point;
      }
      hits.sort((one, other) => one - other);
      // Fills between the first and second hit, the third and fourth, and so on; where a ring
      // overlaps itself, a hole can stay.
      for (let i = 1; i < hits.length; i += 2) {
        // Takes the samples whose centres lie between the hits: 2.2 and 5.7 give samples 2 to 5.
        // Clipping keeps the paint from running into the next row.
        const from = Math.max(0, Math.ceil(at(hits, i - 1) - 0.5));
        const to = Math.min(columns, Math.floor(at(hits, i) - 0.5) + 1);
        if (to > from) pixels.fill(value, row * columns + from, row * columns + to);
      }
    }
  };

  const disc = ([x, y]: Point, radius: number, colour: string) => {
    // Small discs need fewer corners: radius 1 gets 8, radius 5 gets 15, and from 11 on it is 32.
    const corners = Math.min(32, Math.max(8, Math.round(radius * 3)));
    const ring = Array.from({ length: corners }, (_, i): Point => {
      const angle = (i / corners) * 2 * Math.PI;
      return [x + Math.cos(angle) * radius, y + Math.sin(angle) * radius];
    });
    fill(ring, colour);
  };

  return {
    fill,
    disc,
    stroke(line, thickness, colour) {
      for (let i = 1; i < line.length; i++) {
        const [a, b] = [at(line, i - 1), at(line, i)];
        // Scales the segment to half the thickness; a segment without length would divide by zero.
        const half = thickness / 2 / (Math.hypot(b[0] - a[0], b[1] - a[1]) || 1);
        const [x, y] = [(b[1] - a[1]) * half, (a[0] - b[0]) * half];
        const side = (point: Point, sign: number): Point => [
          point[0] + x * sign,
          point[1] + y * sign,
        ];
        fill([side(a, 1), side(b, 1), side(b, -1), side(a, -1)], colour);
      }
      // Discs close the gaps where segments meet at an angle. Thinner lines go without.
      if (thickness > 1.5) for (const point of line) disc(point, thickness / 2, colour);
    },
    png() {
      const lines = Buffer.alloc(height * (1 + width * 3));
      for (let y = 0, offset = 0; y < height; y++) {
        // Each line starts with its filter byte, left at 0 for no filter.
        offset++;
        for (let x = 0; x < width; x++) {
          const sums = [0, 0, 0];
          for (let sample = 0; sample < SAMPLES * SAMPLES; sample++) {
            const row = y * SAMPLES + Math.floor(sample / SAMPLES);
            const value = at(
              pixels as unknown as number[],
              row * columns + x * SAMPLES + (sample % SAMPLES),
            );
            for (let band = 0; band < 3; band++) {
              sums[band] = (sums[band] ?? 0) + ((value >> (16 - band * 8)) & 255);
            }
          }
          // The mean of four samples: two at 255 and two at 0 give 128.
          for (const sum of sums) lines[offset++] = Math.round(sum / SAMPLES / SAMPLES);
        }
      }
      const size = Buffer.alloc(13);
      size.writeUInt32BE(width, 0);
      size.writeUInt32BE(height, 4);
      // Eight bits per channel and colour type 2, RGB, must match the three bytes per pixel
      // written above.
      size.set([8, 2, 0, 0, 0], 8);
      return Buffer.concat([
        Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
        chunk('IHDR', size),
        chunk('IDAT', deflateSync(lines)),
        chunk('IEND', Buffer.alloc(0)),
      ]);
    },
  };
}

/**
 * Needs a leading sign and six hex digits; anything after them is ignored.
 */
const colourOf = (colour: string) => Number.parseInt(colour.slice(1, 7), 16);

/**
 * The length counts the content alone, while the checksum covers name and content. An empty chunk
 * is thus 12 bytes long.
 */
function chunk(name: string, content: Buffer) {
  const body = Buffer.concat([Buffer.from(name), content]);
  const whole = Buffer.alloc(body.length + 8);
  whole.writeUInt32BE(content.length, 0);
  whole.set(body, 4);
  whole.writeUInt32BE(crc32(body), body.length + 4);
  return whole;
}

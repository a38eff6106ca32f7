/*
 * Turns shapes given in city metres into vector tiles, the binary map format that browsers draw. A
 * request picks shapes by level and bounding box, projects their points into the tile's own units,
 * cuts and rounds them, writes them as pen commands and gathers them by layer name into one
 * buffer. Finished tiles are kept as long as the source lives, so a shape changed later still
 * looks as before in tiles already made.
 */
import { type Box, boxOf, type Point, toLngLat } from './geometry.ts';

/** One thing on the map. `lines` are rings for areas; holes run the other way round. */
export interface Shape {
  layer: string;
  form: 'point' | 'line' | 'area';
  lines: readonly (readonly Point[])[];
  properties: Record<string, string | number>;
  /** Lowest tile level that holds it. */
  from: number;
  /** Highest one, where finer shapes replace it. */
  until?: number;
}

/**
 * Units along one side of a tile. Lines and rings are cut at -96 and 4192, so the cut edges lie
 * outside the tile's own square.
 */
const EXTENT = 4096;
const MARGIN = 96;

/** Web Mercator, 0 to 1 from the north-west corner. */
function project(point: Point): Point {
  const [longitude, latitude] = toLngLat(point);
  const sine = Math.sin((latitude * Math.PI) / 180);
  return [longitude / 360 + 0.5, 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)];
}

export interface TileSource {
  tile(zoom: number, x: number, y: number): Buffer;
}

/**
 * Cuts shapes into vector tiles. `more` makes further shapes for one tile, so that houses are made
 * only where somebody looks.
 */
export function createTiles(
  shapes: readonly Shape[],
  more: (zoom: number, area: Box) => Shape[],
): TileSource {
  const cache = new Map<string, Buffer>();
  const boxes = new Map<Shape, Box>();
  const boxFor = (shape: Shape) => {
    const box = boxes.get(shape) ?? boxOf(shape.lines.flat());
    boxes.set(shape, box);
    return box;
  };
  return {
    tile(zoom, x, y) {
      const key = `${zoom}/${x}/${y}`;
      const held = cache.get(key);
      if (held) return held;
      const area = areaOf(zoom, x, y);
      const layers = new Map<string, Layer>();
      const inArea = shapes.filter((shape) => {
        // Both ends count: from 12 until 14 means levels 12, 13 and 14.
        if (zoom < shape.from || zoom > (shape.until ?? 99)) return false;
        const box = boxFor(shape);
        return (
          box.minX < area.maxX &&
          box.maxX > area.minX &&
          box.minY < area.maxY &&
          box.maxY > area.minY
        );
      });
      // Shapes from the callback skip the tests above, so it has to respect the level and the area
      // itself.
      for (const shape of [...inArea, ...more(zoom, area)]) {
        // At zoom 2 the world is 4 * 4096 = 16384 units wide, so a projected 0.5 is 8192, which is
        // 0 in column 2.
        const scale = 2 ** zoom * EXTENT;
        const lines = shape.lines.map((line) =>
          line.map((point): Point => {
            const [px, py] = project(point);
            return [px * scale - x * EXTENT, py * scale - y * EXTENT];
          }),
        );
        const commands = encodeGeometry(shape.form, lines);
        if (!commands.length) continue;
        const layer = layers.get(shape.layer) ?? createLayer();
        layers.set(shape.layer, layer);
        layer.add(shape, commands);
      }
      const tile = new Message();
      for (const [name, layer] of layers) tile.bytes(3, layer.finish(name));
      const encoded = tile.finish();
      cache.set(key, encoded);
      return encoded;
    },
  };
}

function areaOf(zoom: number, x: number, y: number): Box {
  // One scale serves the whole map: it changes little with the latitude.
  const centre = project([0, 0]);
  // Width of the whole projected world in city metres, measured by how far 1000 metres reach at
  // the origin.
  const metres = 1000 / (project([1000, 0])[0] - centre[0]);
  const size = metres / 2 ** zoom;
  const [minX, maxY] = [x * size - centre[0] * metres, centre[1] * metres - y * size];
  // 6% of the tile is more than the 96 units kept when cutting; 1% of the distance from the origin
  // makes up for the single scale. A tile of 1000 metres with its corner 5000 metres away gets 60
  // + 50 = 110.
  const margin = size * 0.06 + Math.hypot(minX, maxY) * 0.01;
  return {
    minX: minX - margin,
    maxX: minX + size + margin,
    minY: maxY - size - margin,
    maxY: maxY + margin,
  };
}

/** Cuts a closed ring or an open line at the four edges of the tile. */
function clipRing(ring: readonly Point[]): Point[] {
  let kept = [...ring];
  for (const axis of [0, 1] as const) {
    // The sign turns the comparison round for the far edge: at limit 4192, a point at 4200 gives 8
    // * -1 = -8 and is out.
    for (const [limit, sign] of [
      [-MARGIN, 1],
      [EXTENT + MARGIN, -1],
    ] as const) {
      const next: Point[] = [];
      // Starting from the last point also tests the edge that closes the ring.
      let previous = kept.at(-1);
      for (const point of kept) {
        if (!previous) break;
        const isIn = (point[axis] - limit) * sign >= 0;
        const wasIn = (previous[axis] - limit) * sign >= 0;
        if (isIn !== wasIn) next.push(crossing(previous, point, axis, limit));
        if (isIn) next.push(point);
        previous = point;
      }
      kept = next;
    }
  }
  return kept;
}

function clipLine(line: readonly Point[]): Point[][] {
  let kept = [[...line]];
  for (const axis of [0, 1] as const) {
    for (const [limit, sign] of [
      [-MARGIN, 1],
      [EXTENT + MARGIN, -1],
    ] as const) {
      // Each cut can split a part, so a line that leaves the tile and comes back goes on as two.
      kept = kept.flatMap((part) => {
        const parts: Point[][] = [];
        let current: Point[] = [];
        part.forEach((point, i) => {
          const previous = part[i - 1];
          const isIn = (point[axis] - limit) * sign >= 0;
          const wasIn = previous ? (previous[axis] - limit) * sign >= 0 : isIn;
          if (previous && isIn !== wasIn) current.push(crossing(previous, point, axis, limit));
          if (isIn) current.push(point);
          else if (current.length) {
            parts.push(current);
            current = [];
          }
        });
        if (current.length) parts.push(current);
        return parts;
      });
    }
  }
  return kept;
}

function crossing(a: Point, b: Point, axis: 0 | 1, limit: number): Point {
  // Called only for ends on different sides of the limit, so the divisor is not zero. From -196 to
  // 104 with limit -96, the share is 100 / 300.
  const share = (limit - a[axis]) / (b[axis] - a[axis]);
  return [a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share];
}

/** Rounds a line to whole numbers, and drops points too near to the one before. */
function round(line: readonly Point[], least: number): [number, number][] {
  const kept: [number, number][] = [];
  line.forEach(([x, y], i) => {
    const point: [number, number] = [Math.round(x), Math.round(y)];
    const last = kept.at(-1);
    const away = last ? Math.abs(last[0] - point[0]) + Math.abs(last[1] - point[1]) : Infinity;
    // With a least of 4, a step of 3 across and 1 down is dropped, one of 3 and 2 is kept. The
    // last point stays if it differs at all, so a line keeps its end.
    if (away > least || (i === line.length - 1 && away > 0)) kept.push(point);
  });
  return kept;
}

function encodeGeometry(form: Shape['form'], lines: Point[][]): number[] {
  const commands: number[] = [];
  // Points are written as steps from the one before, so the pen runs on from part to part and
  // starts at 0, 0 for each shape.
  let [penX, penY] = [0, 0];
  // The low three bits hold the command, the rest its count: drawing to 3 points is 2 | 24 = 26.
  const command = (id: 1 | 2 | 7, count: number) => commands.push(id | (count << 3));
  const move = ([x, y]: readonly [number, number]) => {
    // Folds the sign into the lowest bit: 3 becomes 6 and -3 becomes 5. The varint writer cannot
    // take negative numbers.
    for (const delta of [x - penX, y - penY]) commands.push(((delta << 1) ^ (delta >> 31)) >>> 0);
    [penX, penY] = [x, y];
  };
  if (form === 'point') {
    // A point belongs to exactly one tile.
    const isHere = ([x, y]: Point) => x >= 0 && x < EXTENT && y >= 0 && y < EXTENT;
    const points = lines.flat().filter(isHere);
    if (points.length) command(1, points.length);
    for (const [x, y] of points) move([Math.round(x), Math.round(y)]);
    return commands;
  }
  const parts = form === 'line' ? lines.flatMap(clipLine) : lines.map(clipRing);
  for (const part of parts) {
    const points = round(part, 4);
    const [first] = points;
    if (!first || points.length < (form === 'line' ? 2 : 3)) continue;
    command(1, 1);
    move(first);
    command(2, points.length - 1);
    for (const point of points.slice(1)) move(point);
    // Closing leaves the pen alone: the next ring's first step counts from the last point written,
    // not from this ring's start.
    if (form === 'area') command(7, 1);
  }
  return commands;
}

const forms = { point: 1, line: 2, area: 3 };

interface Layer {
  add(shape: Shape, commands: number[]): void;
  finish(name: string): Buffer;
}

function createLayer(): Layer {
  // A Map keeps the order of entry, so the numbers from indexIn match the order in which finish
  // writes keys and values.
  const keys = new Map<string, number>();
  const values = new Map<string | number, number>();
  const features: Buffer[] = [];
  const indexIn = <T>(map: Map<T, number>, entry: T) => {
    const index = map.get(entry) ?? map.size;
    map.set(entry, index);
    return index;
  };
  return {
    add({ form, properties }, commands) {
      const feature = new Message();
      const tags = Object.entries(properties).flatMap(([key, value]) => [
        indexIn(keys, key),
        indexIn(values, value),
      ]);
      feature.packed(2, tags);
      feature.number(3, forms[form]);
      feature.packed(4, commands);
      features.push(feature.finish());
    },
    finish(name) {
      const layer = new Message();
      layer.number(15, 2);
      layer.bytes(1, Buffer.from(name));
      for (const feature of features) layer.bytes(2, feature);
      for (const key of keys.keys()) layer.bytes(3, Buffer.from(key));
      for (const value of values.keys()) {
        const entry = new Message();
        // Numbers go out as varints, so numeric properties must be whole and not negative.
        if (typeof value === 'string') entry.bytes(1, Buffer.from(value));
        else entry.number(5, value);
        layer.bytes(4, entry.finish());
      }
      layer.number(5, EXTENT);
      return layer.finish();
    },
  };
}

/** Protocol-buffer fields, as vector tiles are written. */
class Message {
  /**
   * The loose bytes follow all finished parts, so they have to be moved over before further
   * content is added, or the order would break.
   */
  #parts: Buffer[] = [];
  #loose: number[] = [];

  #varint(value: number) {
    let rest = value;
    // Seven bits to a byte, lowest first, with the top bit set while more follow: 300 becomes 172,
    // 2. Dividing also works for values past 31 bits, where a shift would not.
    while (rest > 127) {
      this.#loose.push((rest & 127) | 128);
      rest = Math.floor(rest / 128);
    }
    this.#loose.push(rest);
  }

  number(field: number, value: number) {
    this.#varint(field << 3);
    this.#varint(value);
  }

  bytes(field: number, content: Buffer) {
    this.#varint((field << 3) | 2);
    this.#varint(content.length);
    this.#parts.push(Buffer.from(this.#loose), content);
    this.#loose = [];
  }

  packed(field: number, list: readonly number[]) {
    if (!list.length) return;
    const content = new Message();
    for (const value of list) content.#varint(value);
    this.bytes(field, content.finish());
  }

  finish() {
    return Buffer.concat([...this.#parts, Buffer.from(this.#loose)]);
  }
}

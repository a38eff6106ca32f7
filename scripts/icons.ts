/**
 * Makes the icon font: `node scripts/icons.ts` after a change in assets/source/icons.json or
 * assets/source/icons/. The three files that it writes are committed.
 *
 * icons.json names the outline of every glyph: "bold/…" and "fill/…" come from Phosphor, "own/…"
 * from assets/source/icons/. A glyph's position in icons.json gives its code point, so add new ones
 * at the end.
 */
import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';
import PathKitInit, { type Path } from 'pathkit-wasm/bin/pathkit.js';
import svg2ttf from 'svg2ttf';

const FONT = 'RiderIcons';
const FIRST_CODE = 0xe800;
const EM = 1000;
const ASCENT = 850;
/** The side of the square in which both sources draw. */
const SOURCE_SIZE = 256;

const root = fileURLToPath(new URL('..', import.meta.url));
const require = createRequire(import.meta.url);
const pathKit = await PathKitInit({
  wasmBinary: readFileSync(require.resolve('pathkit-wasm/bin/pathkit.wasm')),
});

type Attributes = Record<string, string>;

function attributesOf(tag: string): Attributes {
  return Object.fromEntries(
    [...tag.matchAll(/([\w-]+)="([^"]*)"/g)].map((match) => [match[1], match[2]]),
  );
}

/** The shapes that the sources use, as path data. */
function pathData(tag: string, a: Attributes): string {
  if (tag === 'circle') {
    const r = Number(a.r);
    return `M${Number(a.cx) - r} ${a.cy}a${r} ${r} 0 1 1 ${2 * r} 0a${r} ${r} 0 1 1 ${-2 * r} 0Z`;
  }
  if (tag === 'rect') {
    const r = Number(a.rx);
    const width = Number(a.width) - 2 * r;
    const height = Number(a.height) - 2 * r;
    const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
    return (
      `M${Number(a.x) + r} ${a.y}h${width}${corner(r, r)}v${height}${corner(-r, r)}` +
      `h${-width}${corner(-r, -r)}v${-height}${corner(r, -r)}Z`
    );
  }
  return a.d ?? '';
}

/** Fonts have no strokes, so each line becomes the outline of its shape. */
function outline(source: string): string {
  const [set, name] = source.split('/');
  const svg = readFileSync(
    set === 'own'
      ? `${root}assets/source/icons/${name}.svg`
      : require.resolve(
          `@phosphor-icons/core/${set}/${name}${set === 'regular' ? '' : `-${set}`}.svg`,
        ),
    'utf8',
  );
  const glyph = pathKit.NewPath();
  const inherited: Attributes[] = [];
  for (const [, closing, tag = '', rest = ''] of svg.matchAll(/<(\/?)(\w+)([^>]*)>/g)) {
    if (closing) {
      inherited.pop();
      continue;
    }
    const attributes = { ...inherited.at(-1), ...attributesOf(rest) };
    if (!rest.endsWith('/')) {
      inherited.push(attributes);
      continue;
    }
    const path = pathKit.FromSVGString(pathData(tag, attributes));
    if (!path) throw new Error(`${source}: <${tag}> can't be read`);
    if (attributes.stroke && attributes.stroke !== 'none') {
      path.stroke({
        width: Number(attributes['stroke-width']),
        join: pathKit.StrokeJoin.ROUND,
        cap: pathKit.StrokeCap[attributes['stroke-linecap'] === 'butt' ? 'BUTT' : 'ROUND'],
      });
    }
    glyph.addPath(path);
  }
  return commands(glyph);
}

/** Path data with one cubic curve for each quarter of a circle. PathKit's own output has many tiny ones. */
function commands(path: Path): string {
  const at = (x = 0, y = 0) =>
    `${Math.round((x * EM) / SOURCE_SIZE)} ${Math.round((y * EM) / SOURCE_SIZE)}`;
  let [fromX, fromY] = [0, 0];
  let d = '';
  for (const [verb, ...points] of path.toCmds()) {
    const [x1 = 0, y1 = 0, x2 = 0, y2 = 0, x3 = 0, y3 = 0] = points;
    if (verb === pathKit.MOVE_VERB) d += `M${at(x1, y1)}`;
    else if (verb === pathKit.LINE_VERB) d += `L${at(x1, y1)}`;
    else if (verb === pathKit.QUAD_VERB) d += `Q${at(x1, y1)} ${at(x2, y2)}`;
    else if (verb === pathKit.CUBIC_VERB) d += `C${at(x1, y1)} ${at(x2, y2)} ${at(x3, y3)}`;
    else if (verb === pathKit.CONIC_VERB) {
      const pull = (4 * x3) / (3 * (1 + x3)); // x3 is the conic's weight
      const towards = (a: number, b: number) => a + pull * (b - a);
      d += `C${at(towards(fromX, x1), towards(fromY, y1))} ${at(towards(x2, x1), towards(y2, y1))} ${at(x2, y2)}`;
    } else d += 'Z';
    if (verb === pathKit.CONIC_VERB) [fromX, fromY] = [x2, y2];
    else if (points.length) [fromX, fromY] = points.slice(-2) as [number, number];
  }
  return d;
}

/** Turns an outline over: fonts count upwards from the base line, drawings downwards from the top. */
function upright(d: string): string {
  let isY = false;
  return d.replace(/-?\d+/g, (n) => {
    const value = isY ? ASCENT - Number(n) : Number(n);
    isY = !isY;
    return `${value}`;
  });
}

const sources: Record<string, string> = JSON.parse(
  readFileSync(`${root}assets/source/icons.json`, 'utf8'),
);
const glyphs = Object.entries(sources).map(([name, source], index) => ({
  uid: createHash('md5').update(name).digest('hex'),
  css: name,
  code: FIRST_CODE + index,
  src: 'custom_icons',
  selected: true,
  svg: { path: outline(source), width: EM },
  search: [name],
}));

const table = {
  name: '',
  css_prefix_text: 'icon-',
  css_use_suffix: false,
  hinting: true,
  units_per_em: EM,
  ascent: ASCENT,
  glyphs,
};

const svgFont = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="${FONT}" horiz-adv-x="${EM}">
<font-face font-family="${FONT}" units-per-em="${EM}" ascent="${ASCENT}" descent="${ASCENT - EM}"/>
${glyphs
  .map(
    ({ css, code, svg }) =>
      `<glyph glyph-name="${css}" unicode="&#${code};" horiz-adv-x="${EM}" d="${upright(svg.path)}"/>`,
  )
  .join('\n')}
</font></defs></svg>`;

// A fixed date, so that the same outlines give the same file.
const font = svg2ttf(svgFont, { ts: 0, description: '', url: '', version: '1.0' });

writeFileSync(`${root}assets/fonts/${FONT}.json`, `${JSON.stringify(table, null, 1)}\n`);
writeFileSync(`${root}assets/fonts/${FONT}.ttf`, font.buffer);
writeFileSync(
  `${root}src/ui/icons/glyphs.ts`,
  `// Written by scripts/icons.ts from assets/source/icons.json.
export const glyphs = {
${glyphs.map(({ css, code }) => `  ${/^[a-z]\w*$/.test(css) ? css : `'${css}'`}: 0x${code.toString(16)},`).join('\n')}
} as const;
`,
);
console.log(`${glyphs.length} glyphs, ${font.buffer.length} bytes`);

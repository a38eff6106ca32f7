/**
 * Draws the pictures of the app and of the sandbox: `node scripts/pictures.ts [part of a path]`
 * after a change in assets/source/pictures/, operator/drawings/ or scripts/pictures/. The PNG files
 * are committed: neither a build nor a test draws them. Needs Chromium (`CHROMIUM` or on the PATH).
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { crc32 } from 'node:zlib';
import { chromium } from '@playwright/test';
import { findBrowser } from './browser.ts';
import { marks } from './pictures/marks.ts';
import { pins } from './pictures/pins.ts';
import type { Picture } from './pictures/types.ts';

/**
 * Ends with a slash, so paths are appended to it without one.
 */
const root = fileURLToPath(new URL('..', import.meta.url));
const require = createRequire(import.meta.url);
const UPNG: typeof import('@pdf-lib/upng') = require('@pdf-lib/upng').default;
const operator: { name: string } = require('../operator/operator.json');
const drawing = (path: string) => readFileSync(`${root}${path}.svg`, 'utf8');

/**
 * `colours` is the size of the palette that the PNG may use. With 0 there is no palette, and the
 * picture passes through `calm` before it is encoded.
 */
const scene = (file: string, name: string, width: number, colours = 256): Picture => ({
  file,
  svg: drawing(`assets/source/pictures/${name}`),
  width,
  colours,
});
/** A logo or icon of the operator. */
const face = (name: string, width: number, colours = 256, of = name): Picture => ({
  file: `operator/images/${name}.png`,
  svg: drawing(`operator/drawings/${of}`),
  width,
  colours,
  title: operator.name,
});

/** A light rim around each vehicle: on a dark sheet, tyres and saddles would vanish without it. */
const RIM = `<filter id="rim">
  <feGaussianBlur stdDeviation="1.5"/>
  <feColorMatrix values="0 0 0 0 1 0 0 0 0 1 0 0 0 0 1 0 0 0 8 -0.6"/>
  <feComponentTransfer><feFuncA type="linear" slope="0.4"/></feComponentTransfer>
  <feComposite in="SourceGraphic"/>
</filter>`;

/**
 * `file` is relative to the root and is also what the command's argument is matched against. The
 * vehicles contain just a `<use>`, which finds its shape by id on the same page, so that shape has
 * to come from `parts`.
 */
const pictures: Picture[] = [
  face('logo', 480),
  face('logoLight', 480),
  face('logoShort', 240),
  face('splashscreen', 840),
  face('icon', 1024, 0),
  face('adaptiveForeground', 1024),
  face('favicon', 96, 256, 'logoShort'),
  face('notice', 96),
  scene('assets/images/loginBackground.png', 'loginBackground', 1080, 0),
  scene('assets/images/background/paymentBackground.png', 'paymentBackground', 1050, 0),
  scene('assets/images/background/cardDetailsBackground.png', 'cardDetailsBackground', 1050),
  scene('assets/images/branches/default.png', 'cluster', 200),
  { ...scene('assets/images/HeadingIndicator.png', 'heading', 24), densities: [1, 2, 3] },
  scene('assets/images/tutorial/slide01.png', 'ride', 900),
  scene('assets/images/tutorial/slide02.png', 'helmets', 900),
  scene('assets/images/tutorial/slide03.png', 'unlock', 900),
  scene('assets/images/tutorial/slide04.png', 'find', 900),
  ...['find', 'reserve', 'unlock', 'ride', 'park'].map((name) =>
    scene(`sandbox/assets/tutorials/${name}.png`, name, 900),
  ),
  ...['scooter', 'kickscooter', 'car', 'van', 'bike'].map((name) => ({
    file: `sandbox/assets/vehicles/${name}.png`,
    svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 20 400 280">${RIM}<g filter="url(#rim)"><use href="#${name}"/></g></svg>`,
    width: 600,
    colours: 256,
  })),
  ...marks,
  ...pins,
];

/**
 * The fonts are embedded as data, so the page needs no address from which to load them. Only these
 * two weights exist there: a drawing that asks for another gets the nearest one.
 */
const fontFaces = [500, 700]
  .map((weight) => {
    const file = require.resolve(`@fontsource/outfit/files/outfit-latin-${weight}-normal.woff2`);
    const data = readFileSync(file).toString('base64');
    return `@font-face{font-family:Outfit;font-weight:${weight};src:url(data:font/woff2;base64,${data})}`;
  })
  .join('');
/**
 * Goes into each page ahead of the picture, so that its shapes can be referenced by id. The new
 * attributes make these elements take no space. They stand first in the tag because an HTML parser
 * keeps the first of two equal attributes.
 */
const parts = ['assets/source/pictures/parts', 'operator/drawings/sign']
  .map(drawing)
  .join('')
  .replaceAll('<svg ', '<svg width="0" height="0" style="position:absolute" ');

/** Rounds colours to steps of three, which nobody sees. It undoes the browser's dithering and halves files with gradients. */
const calm = (frame: ArrayBuffer) =>
  new Uint8Array(frame).map((v, i) => (i % 4 === 3 ? v : Math.min(255, Math.round(v / 3) * 3)))
    .buffer;

/** Adds a title to a PNG, as a chunk of text after its header. */
function withTitle(png: Buffer, title: string) {
  // A PNG chunk consists of length, type, data and checksum. The length counts the data alone,
  // hence the 4 bytes less for the type, while the checksum covers type and data. The title "Abc"
  // gives 9 bytes of data: "Title", a zero byte and three letters.
  const chunk = Buffer.from(`tEXtTitle\0${title}`);
  const length = Buffer.alloc(4);
  length.writeUInt32BE(chunk.length - 4);
  const sum = Buffer.alloc(4);
  sum.writeUInt32BE(crc32(chunk));
  // The first 33 bytes are the signature (8) and the whole header chunk (25), which must remain
  // the first chunk.
  return Buffer.concat([png.subarray(0, 33), length, chunk, sum, png.subarray(33)]);
}

const browser = await chromium.launch({ executablePath: findBrowser() });
/**
 * Any part of a path will do. Without an argument, every picture is drawn.
 */
const only = process.argv[2] ?? '';
for (const { file, svg, width, densities = [1], colours = 0, title } of pictures) {
  if (!file.includes(only)) continue;
  // The height follows from the proportions of the `viewBox`: "0 20 400 280" at a width of 600
  // gives 420. Without a `viewBox`, both sides count as 1 and the picture becomes square.
  const [, , boxWidth = 1, boxHeight = 1] = (/viewBox="([^"]+)"/.exec(svg)?.[1] ?? '')
    .split(' ')
    .map(Number);
  const height = Math.round((width * boxHeight) / boxWidth);
  for (const density of densities) {
    const page = await browser.newPage({
      viewport: { width, height },
      deviceScaleFactor: density,
    });
    // `svg:last-child` sizes the picture and not the parts, so the picture has to come last.
    await page.setContent(
      `<style>${fontFaces}*{margin:0}body>svg:last-child{display:block;width:${width}px;height:${height}px}</style>${parts}${svg}`,
    );
    // Even embedded fonts load asynchronously. An earlier photograph could show words in a
    // fallback font.
    await page.evaluate(() => document.fonts.ready);
    // `Uint8Array.from` makes a copy whose `buffer` holds exactly the image. The buffer behind a
    // Node.js `Buffer` can be larger than its content.
    const shot = UPNG.decode(
      Uint8Array.from(await page.screenshot({ omitBackground: true })).buffer,
    );
    await page.close();
    const frames = UPNG.toRGBA8(shot);
    // `calm` turns a colour value of 100 into 99 and 101 into 102, and leaves the opacity, each
    // fourth byte, as it is.
    const png = UPNG.encode(colours ? frames : frames.map(calm), shot.width, shot.height, colours);
    const path = root + file.replace('.png', density === 1 ? '.png' : `@${density}x.png`);
    mkdirSync(dirname(path), { recursive: true });
    const image = Buffer.from(png);
    writeFileSync(path, title ? withTitle(image, title) : image);
    console.log(`${(png.byteLength / 1024).toFixed(1).padStart(6)} kB  ${file}`);
  }
}
await browser.close();

/*
 * Compares four sources that must change together: the names listed here, the glyph table, the
 * font's configuration and the font file itself. The font is parsed by hand, just far enough to
 * learn which characters it maps and whether each has an outline.
 */
import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { glyphs } from './glyphs';
import { Icon } from './Icon';

const fonts = resolve(__dirname, '../../../assets/fonts');

/** Names that screens draw, and those that only tenant settings and the backend use. */
const vocabulary = `
  alert-triangle apple approach arrows-left-long arrows-right-long battery bike briefcase calendar
  camera car charger chat check clock close cloud-off co2 code-scan credit-card critical danger
  direction docks down-arrow download driving-license edit electric external-link eye face-id
  facebook filters info instagram left-arrow light line link locked mail map map-pin mestral
  more-horizontal navigation notification package pause-vehicle phone phone-charger phone-fill plus
  power promotion qr-code question radar ride-pass right-arrow rotate-ccw route scooter search share
  shield slash sliders solid start-vehicle stopwatch surcharge tailbox tavik telegram trash unlocked
  up-arrow user user-plus users voucher walking wallet whatsapp x
  iec_62196_t1 tesla_s iec_62196_t2 iec_62196_t1_combo chademo iec_62196_t2_combo gbt_dc domestic_g
  list loader parking refresh clipboard collect facebook-messenger telegram-2 battery-2 battery-30%
  tashmi-circle`
  .trim()
  .split(/\s+/);

/** The characters that a TrueType font can draw, each with the length of its outline. */
function outlineLengths(font: Buffer): Map<number, number> {
  // A record in the font's table directory holds the tag, a checksum and then the table's offset,
  // hence the 8. The directory stands near the start of the file, so the first match is the
  // record.
  const table = (tag: string) => font.readUInt32BE(font.indexOf(tag) + 8);
  const [cmap, loca, head] = [table('cmap'), table('loca'), table('head')];
  // This field of the head table tells how loca stores its offsets: 1 means 32 bits, otherwise 16
  // bits holding half the offset.
  const longOffsets = font.readInt16BE(head + 50) === 1;
  const offset = (glyph: number) =>
    longOffsets ? font.readUInt32BE(loca + 4 * glyph) : 2 * font.readUInt16BE(loca + 2 * glyph);
  const lengths = new Map<number, number>();
  for (let i = 0; i < font.readUInt16BE(cmap + 2); i++) {
    const map = cmap + font.readUInt32BE(cmap + 4 + 8 * i + 4);
    // Only subtables of format 12 are read; characters mapped solely by another format would count
    // as missing.
    if (font.readUInt16BE(map) !== 12) continue;
    for (let group = 0; group < font.readUInt32BE(map + 12); group++) {
      const at = map + 16 + 12 * group;
      const [first = 0, last = 0, glyph = 0] = [0, 4, 8].map((o) => font.readUInt32BE(at + o));
      for (let code = first; code <= last; code++) {
        // Glyph ids run on within a group: if it starts at character 100 with glyph 7, character
        // 102 has glyph 9.
        const id = glyph + code - first;
        // The outline ends where the next glyph's begins, so an empty glyph has length 0.
        lengths.set(code, offset(id + 1) - offset(id));
      }
    }
  }
  return lengths;
}

test('every name of the vocabulary is a glyph, and nothing else is', () => {
  expect(vocabulary.filter((name) => !Icon.hasIcon(name))).toEqual([]);
  // "constructor" exists on every plain object's prototype, so it proves that only the table's own
  // keys count.
  expect(['', 'no-such-glyph', 'constructor'].filter(Icon.hasIcon)).toEqual([]);
});

test('the font, its configuration and the table agree', () => {
  const configuration = JSON.parse(readFileSync(`${fonts}/RiderIcons.json`, 'utf8'));
  const lengths = outlineLengths(readFileSync(`${fonts}/RiderIcons.ttf`));
  expect(
    Object.fromEntries(
      configuration.glyphs.map((g: { css: string; code: number }) => [g.css, g.code]),
    ),
  ).toEqual(glyphs);
  // Catches both a code that the font does not map (undefined) and one mapped to an empty outline
  // (0).
  expect(Object.entries(glyphs).filter(([, code]) => !lengths.get(code))).toEqual([]);
});

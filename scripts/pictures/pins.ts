/**
 * Map pins. The map draws a vehicle's pin at 0.3 (zoom 14) to 0.75 (zoom 22) of its size, with the middle of its lower
 * edge on the position; a station's sign at 0.32 to 0.5, centred; a point of interest at 0.8 to 2. One pixel is one
 * point.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Picture } from './types.ts';

const require = createRequire(import.meta.url);
const NAVY = '#0b1b2a';
const CYAN = '#00cdf9';
const WHITE = '#ffffff';
const AMBER = '#ffaa1b';

/** An outline from Phosphor or of our own, centred on x, y. */
function glyph(source: string, x: number, y: number, size: number, colour: string) {
  const [set, name] = source.split('/');
  const file =
    set === 'own'
      ? new URL(`../../assets/source/icons/${name}.svg`, import.meta.url)
      : require.resolve(`@phosphor-icons/core/${set}/${name}-${set}.svg`);
  const inner = readFileSync(file, 'utf8').replace(/^[\s\S]*?<svg[^>]*>|<\/svg>\s*$/g, '');
  const paint =
    set === 'own'
      ? `fill="none" stroke="${colour}" stroke-width="24" stroke-linecap="round" stroke-linejoin="round"`
      : `fill="${colour}"`;
  const scale = size / 256;
  return `<g transform="translate(${x - size / 2} ${y - size / 2}) scale(${scale})" ${paint}>${inner.replaceAll('#000', colour)}</g>`;
}

interface Look {
  body: string;
  ink: string;
  /** Selected pins and the rider's own stand out by size as well. */
  large?: boolean;
  ring?: string;
  badge?: { colour: string; sign: string; ink?: string };
}

const reward = { colour: AMBER, sign: 'fill/star' };
const promotion = { colour: '#ff5150', sign: 'bold/percent', ink: WHITE };
const looks: Record<string, Look> = {
  default: { body: NAVY, ink: WHITE },
  active: { body: '#01e2b3', ink: NAVY, large: true, ring: NAVY },
  reserved: { body: AMBER, ink: NAVY, large: true, ring: NAVY },
  selected: { body: CYAN, ink: NAVY, large: true, ring: NAVY },
  closed: {
    body: '#a0aeba',
    ink: WHITE,
    badge: { colour: '#646d75', sign: 'fill/lock-simple', ink: WHITE },
  },
  reward: { body: NAVY, ink: WHITE, badge: reward },
  'reward-active': { body: CYAN, ink: NAVY, large: true, ring: NAVY, badge: reward },
  promotion: { body: NAVY, ink: WHITE, badge: promotion },
  'promotion-active': { body: CYAN, ink: NAVY, large: true, ring: NAVY, badge: promotion },
  startLocation: {
    body: WHITE,
    ink: NAVY,
    ring: NAVY,
    badge: { colour: '#01b58f', sign: 'fill/flag', ink: WHITE },
  },
};

function badge(look: Look, x: number, y: number) {
  if (!look.badge) return '';
  const { colour, sign, ink = NAVY } = look.badge;
  return `<circle cx="${x}" cy="${y}" r="19" fill="${colour}" stroke="#fff" stroke-width="4"/>${glyph(sign, x, y, 26, ink)}`;
}

const shadow = (x: number, y: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="15" ry="4" fill="${NAVY}" fill-opacity=".22"/>`;

/** A drop whose tip is at 60, 136. */
function drop(look: Look, sign: string) {
  const scale = look.large ? 1 : 0.86;
  const body = 'M60 134C54 122 12 94 12 55a48 48 0 0 1 96 0c0 39-42 67-48 79Z';
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 138">
    ${shadow(60, 134)}
    <g transform="translate(60 135) scale(${scale}) translate(-60 -135)">
      <path d="${body}" fill="${look.body}" stroke="${look.body === WHITE ? NAVY : WHITE}" stroke-width="5" stroke-linejoin="round"/>
      ${look.ring ? `<circle cx="60" cy="55" r="40" fill="none" stroke="${look.ring}" stroke-width="4"/>` : ''}
      ${glyph(sign, 60, 55, look.ring ? 56 : 64, look.ink)}
      ${badge(look, 96, 22)}
    </g></svg>`;
}

/** A station's pin is centred on its position, so it is a street sign, not a drop with a tip. */
function streetSign(look: Look, sign: string) {
  const scale = look.large ? 1 : 0.88;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120">
    <g transform="translate(60 60) scale(${scale}) translate(-60 -60)">
      <rect x="13" y="16" width="94" height="94" rx="27" fill="${NAVY}" fill-opacity=".2"/>
      <rect x="13" y="12" width="94" height="94" rx="27" fill="${look.body}" stroke="#fff" stroke-width="5"/>
      ${look.ring ? `<rect x="20.500" y="19.500" width="79" height="79" rx="20" fill="none" stroke="${look.ring}" stroke-width="4"/>` : ''}
      ${glyph(sign, 60, 59, look.ring ? 56 : 64, look.ink)}
      ${badge(look, 99, 21)}
    </g></svg>`;
}

/** The map writes "3/10" into the white field: its middle lies 41.6 right of the tip and 81.6 above. */
function countPin(look: Look) {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 236 138">
    ${shadow(118, 134)}
    <path d="M118 134c-5-10-12-18-18-24H42a26 26 0 0 1-26-26V29A26 26 0 0 1 42 3h152a26 26 0 0 1 26 26v55a26 26 0 0 1-26 26h-58c-6 6-13 14-18 24Z" fill="${look.body}" stroke="#fff" stroke-width="5" stroke-linejoin="round"/>
    <rect x="103" y="13" width="107" height="87" rx="17" fill="${look.ring ? '#e9fbff' : WHITE}"/>
    ${glyph('own/docks', 59, 56, 60, look.ink)}</svg>`;
}

const folders: Record<string, [draw: (look: Look, sign: string) => string, sign: string]> = {
  Scooter: [drop, 'fill/moped'],
  Kickscooter: [drop, 'bold/scooter'],
  Car: [drop, 'fill/car'],
  Bike: [drop, 'bold/bicycle'],
  Station: [streetSign, 'fill/garage'],
  Docking: [drop, 'own/docks'],
};

const CHARGER = '#01715a';
const QUIET = '#74828f';

const places: Record<string, string> = {
  parking: 'bold/letter-circle-p',
  cafe: 'fill/coffee',
  restaurant: 'fill/fork-knife',
  shop: 'fill/storefront',
  sight: 'fill/camera',
  hotel: 'fill/bed',
  park: 'fill/tree',
  culture: 'fill/bank',
  transit: 'fill/train',
};

/** A point of interest. The closest zooms show it at twice its size. */
function place(sign: string, colour: string, scale = 1) {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 46">
    <g transform="translate(20 45) scale(${scale}) translate(-20 -45)">
    <path d="M20 44.500c-3-4-5-5.500-7-7.500H11a8 8 0 0 1-8-8V10a8 8 0 0 1 8-8h18a8 8 0 0 1 8 8v19a8 8 0 0 1-8 8h-2c-2 2-4 3.500-7 7.500Z" fill="${colour}" stroke="#fff" stroke-width="2" stroke-linejoin="round"/>
    ${glyph(sign, 20, 19.5, 24, WHITE)}</g></svg>`;
}

/** Small and in a quiet colour, so that vehicles stand out. The empty space around it still takes taps. */
const quietPlace = (sign: string) => place(sign, QUIET, 0.55);

const pin = (name: string, width: number, svg: string): Picture => ({
  file: `sandbox/assets/map_pins/${name}.png`,
  svg,
  width,
  colours: 256,
});

export const pins: Picture[] = [
  ...Object.entries(folders).flatMap(([folder, [draw, sign]]) =>
    Object.entries(looks).map(([state, look]) => pin(`${folder}/${state}`, 120, draw(look, sign))),
  ),
  ...['selected', 'default', 'closed'].map((state) =>
    pin(`Docking/text_container/${state}`, 236, countPin(looks[state] as Look)),
  ),
  pin('poi_icons/poi_universal', 40, quietPlace('fill/star')),
  ...Object.entries(places).map(([name, sign]) =>
    pin(`poi_icons/POI_${name}`, 40, quietPlace(sign)),
  ),
  // "15" is the pin of a charger with free ports: the map writes their number beside it.
  ...['charging', '15'].map((name) =>
    pin(`poi_icons/POI_${name}`, 40, place('fill/lightning', CHARGER)),
  ),
  pin('poi_icons/charger_unavailable', 40, place('fill/lightning-slash', '#858d95')),
  {
    file: 'assets/images/marker/selectPin.png',
    svg: drop({ body: NAVY, ink: WHITE, large: true }, 'fill/calendar-check'),
    width: 120,
    colours: 256,
  },
  {
    file: 'assets/images/marker/vehicle.png',
    svg: drop(looks.default as Look, 'fill/circle'),
    width: 120,
    colours: 256,
  },
  {
    file: 'assets/images/marker/bookingDefault.png',
    svg: streetSign(looks.default as Look, 'fill/garage'),
    width: 120,
    colours: 256,
  },
];

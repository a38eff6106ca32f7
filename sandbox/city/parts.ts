import type { VehiclePart } from '../../src/core/records/vehicle.ts';

/** Code, key within the texts of "Damage", and the place in the vehicle's drawing (400 by 300). */
type Spot = [code: string, text: string, x: number, y: number];

const spots = {
  scooter: [
    ['HANDLEBAR', 'handlebarRight', 250, 70],
    ['MIRROR', 'mirror', 278, 34],
    ['SEAT', 'seat', 160, 124],
    ['TOP_CASE', 'toolBox', 72, 96],
    ['FRONT_LIGHT', 'lightFront', 292, 90],
    ['BACK_LIGHT', 'lightBack', 52, 183],
    ['FRONT_WHEEL', 'wheelFront', 316, 246],
    ['BACK_WHEEL', 'wheelBack', 92, 246],
    ['STAND', 'stand', 166, 258],
  ],
  kickscooter: [
    ['HANDLEBAR', 'handlebarRight', 236, 59],
    ['FRONT_LIGHT', 'lightFront', 269, 83],
    ['BACK_LIGHT', 'lightBack', 73, 224],
    ['DECK', 'deck', 186, 236],
    ['FRONT_WHEEL', 'wheelFront', 304, 256],
    ['BACK_WHEEL', 'wheelBack', 98, 258],
  ],
  bike: [
    ['HANDLEBAR', 'handlebarRight', 244, 66],
    ['SEAT', 'seat', 134, 82],
    ['BASKET', 'basket', 297, 112],
    ['PEDALS', 'pedals', 210, 242],
    ['FRONT_WHEEL', 'wheelFront', 304, 214],
    ['BACK_WHEEL', 'wheelBack', 96, 214],
  ],
  car: [
    ['WINDSCREEN', 'windscreen', 302, 124],
    ['DOORS', 'doors', 204, 192],
    ['BUMPER', 'bumper', 368, 226],
    ['FRONT_LIGHT', 'lightFront', 366, 184],
    ['BACK_LIGHT', 'lightBack', 32, 178],
    ['INTERIOR', 'interior', 150, 130],
    ['FRONT_WHEEL', 'wheelFront', 302, 240],
    ['BACK_WHEEL', 'wheelBack', 98, 240],
  ],
  van: [
    ['WINDSCREEN', 'windscreen', 316, 100],
    ['DOORS', 'doors', 184, 170],
    ['BUMPER', 'bumper', 372, 226],
    ['FRONT_LIGHT', 'lightFront', 370, 180],
    ['BACK_LIGHT', 'lightBack', 22, 162],
    ['LOAD_SPACE', 'loadSpace', 80, 104],
    ['FRONT_WHEEL', 'wheelFront', 308, 242],
    ['BACK_WHEEL', 'wheelBack', 92, 242],
  ],
} satisfies Record<string, Spot[]>;

export type Picture = keyof typeof spots;

/** Names that the app's own English lacks. */
export const catalogueTexts: Record<string, string> = {
  'Damage.basket': 'Basket',
  'Damage.bumper': 'Bumper',
  'Damage.deck': 'Deck',
  'Damage.doors': 'Doors',
  'Damage.interior': 'Inside',
  'Damage.loadSpace': 'Load space',
  'Damage.pedals': 'Pedals',
  'Damage.seat': 'Seat',
  'Damage.windscreen': 'Windscreen',
  'Map.Bike': 'Bike',
};

/*
 * The app places a dot by its lower left corner, in points that don't grow with the screen. Its
 * picture is 273 wide, and its middle lies 154 above the dots' base.
 */
const MIDDLE = { left: 273 / 2, bottom: 154 };
/** The picture is 400 by 280. The drawing is scaled down to its height, and stands 20 too high. */
const SCALE = (273 / 400) * (280 / 300);
const RAISED = (273 / 400) * 20;
const DOT_RADIUS = 8;

export const partsOn = (picture: Picture): VehiclePart[] =>
  spots[picture].map(([code, text, x, y]) => ({
    code,
    name: `Damage.${text}`,
    posX: Math.round((MIDDLE.left + (x - 200) * SCALE - DOT_RADIUS) * 1.55),
    posY: Math.round((MIDDLE.bottom + RAISED + (150 - y) * SCALE - DOT_RADIUS) * 1.35),
  }));

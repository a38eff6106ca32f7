import { glyphs } from './glyphs';

/** The glyph of a vehicle category's type; a car for a type without one. */
export function vehicleGlyph(type = ''): string {
  const name = type.toLowerCase();
  if (name === 'bicycle') return 'bike';
  return Object.hasOwn(glyphs, name) ? name : 'car';
}

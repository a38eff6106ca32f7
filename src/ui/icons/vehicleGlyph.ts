/** The glyph of a vehicle category's type; a car for a category without one. */
export function vehicleGlyph(type: string | undefined): string {
  const name = type?.toLowerCase() || 'car';
  return name === 'bicycle' ? 'bike' : name;
}

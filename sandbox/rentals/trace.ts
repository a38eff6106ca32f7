import type { Coordinates } from '../../src/core/records/geometry.ts';
import type { Rental } from '../../src/core/records/rental.ts';
import { at, toPoint } from '../city/geometry.ts';
import { encodeLine } from '../city/line.ts';
import { addressOf } from '../city/places.ts';

const LONGEST_LINE = 400;

/** The address of the ride's picture. Leaves out points of a long ride to keep it short. */
function pictureOf(track: Coordinates[]) {
  const step = Math.ceil(track.length / LONGEST_LINE);
  const line = track.filter((_, i) => i % step === 0 || i === track.length - 1);
  return `{origin}/map/pictures/ride.png?line=${encodeURIComponent(encodeLine(line))}`;
}

/** Where an ended ride has been. */
export function traceOf(track: Coordinates[], kilometers: number): Partial<Rental> {
  const [start, end] = [at(track, 0), at(track, track.length - 1)];
  return {
    distance: kilometers,
    imageOfRouteUrl: pictureOf(track),
    startAddress: addressOf(toPoint(...start)),
    endAddress: addressOf(toPoint(...end)),
    endPosition: { type: 'Point', coordinates: end },
  };
}

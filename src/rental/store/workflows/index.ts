import { every, latest } from '../../../core/store/listeners';
import {
  getActiveRental,
  getRentalAdditions,
  getRentalRequirements,
} from '../../../map/store/actions';
import { getActiveRental$, getRentalAdditions$ } from './activeRental';
import { getRentalRequirements$ } from './requirements';

export function* rentalSagas() {
  yield* latest(getActiveRental, getActiveRental$);
  yield* latest(getRentalAdditions, getRentalAdditions$);
  yield* every(getRentalRequirements, getRentalRequirements$);
}

/*
 * Lists what the rider's wallet still lacks before a vehicle of the given category is handed over;
 * an empty list means that nothing is demanded.
 */
import type { RentalRequirement } from '../../src/core/records/rental.ts';
import { categories } from '../city/catalogue.ts';
import type { Rider } from '../riders/riders.ts';
import type { World } from '../world.ts';
import { createAccounts } from './accounts.ts';

const CAR = 13;
const VAN = 16;
const BALANCE_FOR_A_CAR = 1000;

/**
 * Looks one level up only: a category counts as a car if it is 13 itself or its direct parent is
 * 13.
 */
const isCar = (categoryId: number) =>
  categoryId === CAR || categories.find(({ id }) => id === categoryId)?.parentId === CAR;

/** Two tenants demand a pass or a balance for large vehicles. */
export function walletRequirementsOf(
  world: World,
  rider: Rider,
  categoryId: number,
): RentalRequirement[] {
  const accounts = world.use(createAccounts);
  const { slug } = world.tenant;
  if (slug === 'nightline' && categoryId === VAN) {
    if (accounts.usable(rider).some(({ kind }) => kind === 'PASS')) return [];
    return [{ rentalRequirement: 'RIDE_PASS', message: 'You need a ride pass for a van.' }];
  }
  // The comparison is strict, so exactly 1000 cents is enough and 999 is not.
  if (slug === 'meadow' && isCar(categoryId) && accounts.shownInCents(rider) < BALANCE_FOR_A_CAR) {
    const message = `You need a balance of €${BALANCE_FOR_A_CAR / 100} for a car.`;
    return [{ rentalRequirement: 'USER_HAVE_ENOUGH_BALANCE', message }];
  }
  return [];
}

/*
 * Compares a rider's account with the tenant's settings and returns an entry for each rule that it
 * fails. The rules stand in one table, and their order is the order of the answer, so the first
 * entry is the one a refusal names.
 */
import type { RentalRequirement } from '../../src/core/records/rental.ts';
import type { Rider } from '../riders/riders.ts';
import { checksLicences } from '../riders/verification.ts';
import type { World } from '../world.ts';

const licenceFree = [12, 14];
const YEAR = 365.25 * 24 * 3600_000;

/** What the rider's account still lacks for vehicles of this category. */
export function accountRequirementsOf(
  world: World,
  { customer }: Rider,
  categoryId: number,
): RentalRequirement[] {
  // A missing or zero setting means 18.
  const minimumAge = Number(world.settings.get('rental').minYears) || 18;
  const years = (world.clock.now() - Date.parse(customer.birthdate)) / YEAR;
  // `Object` turns a missing profile into an empty object, so no field is required then.
  const rules = Object(world.settings.get('user.requiredFields').profile);
  const has = (field: keyof Rider['customer']) => !rules[field]?.required || customer[field];
  const checks: [isMet: unknown, rentalRequirement: string, message: string][] = [
    [has('firstName'), 'FIRST_NAME', 'Your first name is missing.'],
    [has('lastName'), 'LAST_NAME', 'Your last name is missing.'],
    [has('birthdate'), 'BIRTHDATE', 'Your date of birth is missing.'],
    [has('street'), 'STREET', 'Your street is missing.'],
    [has('postcode'), 'POSTCODE', 'Your postcode is missing.'],
    [has('city'), 'CITY', 'Your city is missing.'],
    [!(years < minimumAge), 'MINIMUM_AGE', `You have to be ${minimumAge} years old to ride.`],
    [
      !checksLicences(world) ||
        licenceFree.includes(categoryId) ||
        customer.licenseVerificationState === 'VERIFIED',
      'LICENSE',
      'Please have your driving license checked.',
    ],
  ];
  return checks
    .filter(([isMet]) => !isMet)
    .map(([, rentalRequirement, message]) => ({ rentalRequirement, message }));
}

import type { RentalRequirement } from '../../src/core/records/rental.ts';
import type { Rider } from '../riders/riders.ts';

const licenceFree = [12, 14];
const YEAR = 365.25 * 24 * 3600_000;

/** What the rider's account still lacks for vehicles of this category. */
export function requirementsOf(
  { customer }: Rider,
  categoryId: number,
  now: number,
  minimumAge: number,
  checksLicences: boolean,
): RentalRequirement[] {
  const years = (now - Date.parse(customer.birthdate)) / YEAR;
  const checks: [isMet: unknown, rentalRequirement: string, message: string][] = [
    [customer.firstName, 'FIRST_NAME', 'Your first name is missing.'],
    [customer.lastName, 'LAST_NAME', 'Your last name is missing.'],
    [customer.birthdate, 'BIRTHDATE', 'Your date of birth is missing.'],
    [customer.street, 'STREET', 'Your street is missing.'],
    [customer.postcode, 'POSTCODE', 'Your postcode is missing.'],
    [customer.city, 'CITY', 'Your city is missing.'],
    [!(years < minimumAge), 'MINIMUM_AGE', `You have to be ${minimumAge} years old to ride.`],
    [
      !checksLicences ||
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

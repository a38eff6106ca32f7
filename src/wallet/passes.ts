import type { RidePass } from '@/core/records/wallet';
import { strings } from '@/core/texts/strings';
import { DAY, HOUR, MINUTE } from '@/core/utils/time';

const units: Record<string, number> = { HOURS: HOUR, DAYS: DAY, WEEKS: 7 * DAY, MONTHS: 30 * DAY };

/** The length of a pass in milliseconds. */
export const validityLength = ({ validityPeriod = 0, validityTimeUnit = '' }: RidePass) =>
  validityPeriod * (units[validityTimeUnit] ?? 1);

/** "3 days 5h 12minutes". A part that is 0 is left out, but not the space beside it. */
export function remainingTimeText(milliseconds: number): string {
  const word = (key: string, options?: Record<string, unknown>) =>
    strings(`RentalPriceSlots.timeUnitsTitles.${key}`, options);
  const part = (value: number, form: string, unit: string) =>
    value >= 1 ? word(form, { value: Math.floor(value), timeUnit: word(unit) }) : '';
  return [
    part(milliseconds / DAY, 'timeUnitValueWithSpace', 'DAYS'),
    part((milliseconds % DAY) / HOUR, 'timeUnitValueNoSpace', 'hoursShort'),
    part((milliseconds % HOUR) / MINUTE, 'timeUnitValueNoSpace', 'MINUTES'),
  ].join(' ');
}

/** Undefined for a pass without a limit. */
export function rentalsLeftText({ remainingNumberOfRentals, numberOfRentals }: RidePass) {
  if (typeof remainingNumberOfRentals !== 'number' || !numberOfRentals) return undefined;
  return strings('RidePasses.numberOfRemainingRentals', {
    remainingNumberOfRentals,
    numberOfRentals,
  });
}

/** Keys of the texts for a pass's benefits. */
export const bulletKeys = ({ customProperties }: RidePass) =>
  Object.keys(customProperties?.bulletPoints ?? {});

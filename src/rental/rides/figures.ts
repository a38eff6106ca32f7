import type { Rental } from '@/core/records/rental';
import { strings } from '@/core/texts/strings';
import { decimalText } from '@/core/utils/text';
import { MINUTE } from '@/core/utils/time';

/** "1.23 km": cut, not rounded, after the second decimal; a third one that rounding settles comes first. */
export function getDistanceString(kilometers: number | undefined): string {
  if (typeof kilometers !== 'number' || Number.isNaN(kilometers)) return '';
  return `${decimalText(kilometers.toFixed(3).slice(0, -1))} ${strings('Bookings.km')}`;
}

/** Begun minutes count whole, but for the few seconds that ending a ride takes. */
export function getRideTimeString({
  driveStartTime = '',
  endTime = '',
}: Pick<Rental, 'driveStartTime' | 'endTime'>): string {
  const minutes = (Date.parse(endTime) - Date.parse(driveStartTime)) / MINUTE;
  if (Number.isNaN(minutes)) return '';
  return `${Math.ceil(Math.round(minutes * 10) / 10)} ${strings('Bookings.min')}`;
}

/** What the ride cost before rebates. A part that the backend left out makes the sum unknown. */
export function getCostBeforeRebates(price: Rental['price']): number {
  const { priceForDrivingGross, priceForParkingGross, priceForReservationGross } = price ?? {};
  return [priceForDrivingGross, priceForParkingGross, priceForReservationGross].reduce<number>(
    // Null is a price of nothing.
    (sum, part) => (part === undefined ? Number.NaN : sum + Number(part)),
    0,
  );
}

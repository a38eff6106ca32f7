import type { Rental } from '@/core/records/rental';
import { strings } from '@/core/texts/strings';
import { decimalText } from '@/core/utils/text';
import { MINUTE } from '@/core/utils/time';

/** "1.23 km": cut after the second decimal, but 1.2299999 counts as 1.23. */
export function getDistanceString(kilometers: number | undefined): string {
  if (typeof kilometers !== 'number' || Number.isNaN(kilometers)) return '';
  return `${decimalText(kilometers.toFixed(3).slice(0, -1))} ${strings('Bookings.km')}`;
}

/** Counts begun minutes, without the few seconds that ending a ride takes. */
export function getRideTimeString({
  driveStartTime = '',
  endTime = '',
}: Pick<Rental, 'driveStartTime' | 'endTime'>): string {
  const minutes = (Date.parse(endTime) - Date.parse(driveStartTime)) / MINUTE;
  if (Number.isNaN(minutes)) return '';
  return `${Math.ceil(Math.round(minutes * 10) / 10)} ${strings('Bookings.min')}`;
}

/** The ride's price before rebates. NaN when a part is missing. */
export function getCostBeforeRebates(price: Rental['price']): number {
  const { priceForDrivingGross, priceForParkingGross, priceForReservationGross } = price ?? {};
  return [priceForDrivingGross, priceForParkingGross, priceForReservationGross].reduce<number>(
    // Null stands for a price of 0.
    (sum, part) => (part === undefined ? Number.NaN : sum + Number(part)),
    0,
  );
}

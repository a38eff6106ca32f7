/*
 * Turns one entry of the balance history into what a list row shows: a glyph with a title, and a
 * time. Both functions depend only on their arguments and the table of kinds.
 */
import type { BalanceHistoryEntry } from '@/core/records/payment';
import { getFormattedDate } from '@/core/utils/dates';
import { asWritten } from '@/core/utils/direction';
import { kindText } from '@/core/utils/text';

/** The titles are keys of texts below "BalanceHistory.types". */
const kinds: Record<BalanceHistoryEntry['type'], [glyph: string, title: string]> = {
  SIGNUP: ['plus', 'signUp'],
  PACKAGE: ['package', 'package'],
  REFERRAL: ['plus', 'referral'],
  PROMOTION: ['promotion', 'promotion'],
  CREDIT: ['plus', 'credit'],
  RENTAL: ['approach', 'rental'],
  TOP_UP: ['plus', 'topUp'],
  CORRECTION: ['line', 'correction'],
  BOOKING_CANCELLATION: ['calendar', 'bookingCancellation'],
  BOOKING_EXPIRED: ['calendar', 'bookingExpired'],
  INVALID: ['x', 'invalid'],
};

/** A ride is named by its vehicle type, any other movement by its kind. */
export function movementLabel({ type }: BalanceHistoryEntry, vehicleType?: string) {
  if (vehicleType) {
    const title = kindText(`BalanceHistory.types.${vehicleType}`, vehicleType);
    return { glyph: vehicleType.toLowerCase(), title };
  }
  // The own-property check covers a type the table lacks: it gets the "line" glyph and its own
  // name as title, where destructuring undefined would throw.
  const [glyph, title] = Object.hasOwn(kinds, type) ? kinds[type] : ['line', type];
  return { glyph, title: kindText(`BalanceHistory.types.${title}`, type) };
}

export function movementTime({ rental, createdAt }: BalanceHistoryEntry) {
  const { driveStartTime, endTime } = rental ?? {};
  // A ride needs both times to show a span such as "08:15 - 08:40". With one missing, the time of
  // creation stands alone.
  const times = driveStartTime && endTime ? [driveStartTime, endTime] : [createdAt];
  return asWritten(times.map((time) => getFormattedDate(time, 'HH:mm')).join(' - '));
}

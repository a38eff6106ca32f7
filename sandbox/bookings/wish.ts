/*
 * Turns a booking request into a Wish whose values have been checked, for new bookings and for
 * changes alike. readWish checks the category, the paying company, the times, the stations, the
 * additions and the pin, and the first failure refuses the whole request. It does not apply
 * rulesOf: limits on the start and the need for a reason are left to its callers.
 */
import type { BookingRequest } from '../../src/core/records/booking.ts';
import type { Coordinates } from '../../src/core/records/geometry.ts';
import { DAY, HOUR, MINUTE } from '../server/clock.ts';
import type { World } from '../world.ts';
import type { Span } from './calendar.ts';
import { additionsFor, bookableCategories } from './prices.ts';
import { invalid, pinOf, stationOf } from './stations.ts';

/** A booking as the rider asks for it. */
export interface Wish extends Span {
  branchId: number;
  categoryId: number;
  /** Codes. */
  additions: string[];
  /**
   * Undefined means that the vehicle goes back to `branchId`.
   */
  endBranchId?: number;
  /**
   * Where the vehicle is put for the pick-up. The ride also ends there, unless `endBranchId` is
   * set.
   */
  pin?: Coordinates;
  userGroupCode?: string;
  reason?: string;
}

/**
 * A start at 10:00 is still accepted at 10:05, but not after that.
 */
const LATE = 5 * MINUTE;
/**
 * Each of these divides an hour evenly. Any other setting falls back to 60.
 */
const GAPS = [5, 10, 15, 20, 30, 60];

/** The tenant's rules for bookings, with the app's own defaults. */
export function rulesOf({ settings, clock }: World) {
  const booking: {
    booking?: boolean;
    properties?: { timeGap?: number; maxDateRange?: number };
    reason?: { businessUser?: string };
  } = settings.get('booking');
  const { timeGap = 60, maxDateRange = 14 } = booking.properties ?? {};
  return {
    isOn: booking.booking === true,
    timeGap: GAPS.includes(timeGap) ? timeGap : 60,
    needsReason: booking.reason?.businessUser === 'required',
    /** Why a booking can't begin then; undefined if it can. */
    objectionTo(start: number): string | undefined {
      if (start < clock.now() - LATE) return 'This time has passed. Please choose a later one.';
      // A clock change makes the last day of the range end an hour later.
      if (start <= clock.now() + maxDateRange * DAY + HOUR) return undefined;
      return `Bookings can begin up to ${maxDateRange} days ahead.`;
    },
  };
}

/**
 * Callers get a real instant or a refusal, never NaN. A parameter given twice arrives as an array
 * and is refused as well.
 */
export const instantIn = (text: unknown): number => {
  const instant = typeof text === 'string' ? Date.parse(text) : Number.NaN;
  return Number.isNaN(instant) ? invalid('A date and a time are needed.') : instant;
};

/**
 * Equal times are refused too, so a span that comes from here is never empty.
 */
export const spanOf = (start: number, end: number): Span =>
  start < end ? { start, end } : invalid('The return has to be after the pick-up.');

/**
 * One unknown or internal code refuses the whole list. Repeated codes are merged, so no addition
 * is charged twice.
 */
function additionsIn(codes: unknown): string[] {
  const offered = additionsFor().filter(({ isInternal }) => !isInternal);
  const isOffered = (code: unknown) => offered.some((addition) => addition.code === code);
  if (Array.isArray(codes) && codes.every(isOffered)) return [...new Set<string>(codes)];
  return invalid('We do not offer this addition.');
}

/** What the request leaves out stays as it was `before`. */
export function readWish(request: Partial<BookingRequest>, before?: Wish): Wish {
  const { startTime, endTime, startPosition, endBranchId, reason, rentalType } = request;
  // The final 0 is no bookable category, so a new booking without one is refused by the next
  // check.
  const categoryId = request.vehicleCategoryId ?? before?.categoryId ?? 0;
  if (!bookableCategories.includes(categoryId)) invalid('This kind of vehicle can not be booked.');
  // Undefined keeps the held text, while null or an empty text clears it. Longer texts are cut to
  // 2000 characters.
  const text = (given: unknown, held?: string) =>
    given === undefined ? held : String(given ?? '').slice(0, 2000) || undefined;
  // A business trip that names no company keeps its present one.
  const named =
    rentalType === 'BUSINESS' ? (request.userGroupCode ?? undefined) : request.userGroupCode;
  // For a business trip a null code has become undefined above and keeps the held company; for
  // other trips null stays null and clears it.
  const userGroupCode = text(named, before?.userGroupCode);
  if (rentalType === 'BUSINESS' && !userGroupCode) invalid('Please say which company pays.');
  // A change that sends only one of the times is checked together with the held other one.
  return {
    ...spanOf(
      startTime === undefined && before ? before.start : instantIn(startTime),
      endTime === undefined && before ? before.end : instantIn(endTime),
    ),
    branchId: stationOf(request.branchId ?? before?.branchId).id,
    categoryId,
    additions: additionsIn(request.additions ?? before?.additions ?? []),
    endBranchId: endBranchId ? stationOf(endBranchId).id : before?.endBranchId,
    pin: startPosition ? pinOf(startPosition.coordinates) : before?.pin,
    userGroupCode,
    reason: text(reason, before?.reason),
  };
}

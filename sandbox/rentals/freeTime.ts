/*
 * Keeps account of the free reservation time that riders use up in a day. A reservation is granted
 * what is left when it begins, but the time is booked as used only when `stop` runs, so `stop` has
 * to follow whenever free time ends.
 */
import type { Rider } from '../riders/riders.ts';
import { DAY, MINUTE } from '../server/clock.ts';
import { refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';
import type { Held } from './held.ts';

const FREE_MINUTES = 15;
const FREE_MINUTES_A_DAY = 60;

/** How long a reservation lasts, and how much of it is free. */
export function createFreeTime({ clock }: World) {
  /** Free reservation time that a rider used, by day. */
  const freeUsed = new Map<string, number>();

  // Days change at midnight UTC, and a new day's key starts with nothing used.
  const dayOf = (rider: Rider) => `${rider.id} ${Math.floor(clock.now() / DAY)}`;
  const freeLeft = (rider: Rider) =>
    Math.max(0, FREE_MINUTES_A_DAY * MINUTE - (freeUsed.get(dayOf(rider)) ?? 0));

  const stop = (rental: Held, now: number) => {
    if (rental.freeSince === undefined) return;
    // Time after `freeUntil` isn't counted: 20 minutes into a 15-minute reservation, 15 are
    // booked.
    const used = Math.max(0, Math.min(now, rental.freeUntil) - rental.freeSince);
    const day = dayOf(rental.rider);
    freeUsed.set(day, (freeUsed.get(day) ?? 0) + used);
    // Makes a second `stop` do nothing, so no time is booked twice.
    rental.freeSince = undefined;
  };

  const reserveUntil = (rider: Rider, paidMinutes: number, now: number) => {
    if (paidMinutes) return { endTime: now + paidMinutes * MINUTE, freeUntil: now };
    // With 50 minutes used, 10 are left and the reservation lasts 10 instead of 15.
    const free = Math.min(FREE_MINUTES * MINUTE, freeLeft(rider));
    if (free < MINUTE) refuse(403, 'R240', '', 'All free reservation time is spent');
    return { endTime: now + free, freeUntil: now + free, freeSince: now };
  };

  // Overwrites the day's account: 10 minutes left is stored as 50 used.
  const setLeft = (rider: Rider, minutes: number) =>
    freeUsed.set(dayOf(rider), (FREE_MINUTES_A_DAY - minutes) * MINUTE);

  return { reserveUntil, stop, setLeft };
}

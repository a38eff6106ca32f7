/*
 * Turns free time spans into a calendar of days in a given zone, each day free, partly free or
 * closed. Days are whole numbers counted from the epoch, and their real bounds come from the zone,
 * so a day may last 23 or 25 hours.
 */
import type { AvailableSlot, DayAvailability } from '../../src/core/records/booking.ts';
import { DAY, iso } from '../server/clock.ts';
import type { Span } from './calendar.ts';
import { dayOf, instantOf, startOfDay, type Zone } from './zones.ts';

const two = (number: number) => String(number).padStart(2, '0');

/** The times that a rider can choose on a day, and its end. */
function gridOf(zone: Zone, day: number, gap: number) {
  const grid: { instant: number; text: string }[] = [];
  for (let minute = 0; minute < 24 * 60; minute += gap) {
    const instant = instantOf(zone, day, minute);
    const text = `${two(Math.floor(minute / 60))}:${two(minute % 60)}`;
    if (instant !== undefined) grid.push({ instant, text });
  }
  // The last choice reads 23:59 but stands for the next midnight, so a span that runs to the end
  // of the day reaches it.
  return [...grid, { instant: startOfDay(zone, day + 1), text: '23:59' }];
}

/** The free time of each day in a time zone. Free windows shrink to steps of `gap` minutes. */
export function daysOf(
  zone: Zone,
  { start, end }: Span,
  gap: number,
  freeSpans: (within: Span) => Span[],
): DayAvailability[] {
  const lastDay = dayOf(zone, end);
  // Asks up to the end of the last day, or that day could never count as wholly free.
  const free = freeSpans({ start, end: startOfDay(zone, lastDay + 1) });
  const days: DayAvailability[] = [];
  for (let day = dayOf(zone, start); day <= lastDay; day++) {
    const date = iso(day * DAY).slice(0, 10);
    // On the first day only the time from `start` on has to be free.
    const [from, until] = [Math.max(start, startOfDay(zone, day)), startOfDay(zone, day + 1)];
    if (free.some((span) => span.start <= from && until <= span.end)) {
      days.push({ date, availableState: 'AVAILABLE', availableSlots: [] });
      continue;
    }
    const grid = gridOf(zone, day, gap);
    const availableSlots = free.flatMap((span): AvailableSlot[] => {
      const within = grid.filter(({ instant }) => span.start <= instant && instant <= span.end);
      const [first, last] = [within[0], within.at(-1)];
      // A window needs two different choices. With steps of 30 minutes, 10:10 to 10:50 holds only
      // 10:30 and is dropped.
      return first && last && first !== last ? [{ startTime: first.text, endTime: last.text }] : [];
    });
    const availableState = availableSlots.length ? 'PARTIALLY_AVAILABLE' : 'UNAVAILABLE';
    days.push({ date, availableState, availableSlots });
  }
  return days;
}

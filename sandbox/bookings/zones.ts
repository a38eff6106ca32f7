import { DAY, HOUR, MINUTE } from '../server/clock.ts';

/** Milliseconds that a zone's clocks are ahead of UTC at an instant. */
export type Zone = (instant: number) => number;

const CITY_ZONE = 'Europe/Vienna';

/** The offset at the end of a text, such as "+05:45"; 0 without one. */
function offsetOf(text: string): number {
  const [, sign, hours, minutes] = /([+-])(\d\d):(\d\d)$/.exec(text) ?? [];
  return sign ? (sign === '-' ? -1 : 1) * (Number(hours) * HOUR + Number(minutes) * MINUTE) : 0;
}

const formats = new Map<string, Intl.DateTimeFormat>();

const named =
  (timeZone: string): Zone =>
  (instant) => {
    const format =
      formats.get(timeZone) ??
      new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' });
    formats.set(timeZone, format);
    return offsetOf(format.format(instant));
  };

export const cityZone = named(CITY_ZONE);

/** A request has two local times but names no zone. Finds a zone that fits both. */
export function zoneOf(first: string, last: string): Zone {
  const offset = offsetOf(first);
  if (offset === offsetOf(last)) return () => offset;
  const fits = (zone: Zone) =>
    [first, last].every((text) => zone(Date.parse(text)) === offsetOf(text));
  return [CITY_ZONE, ...Intl.supportedValuesOf('timeZone')].map(named).find(fits) ?? (() => offset);
}

/** A calendar day, counted from 1970. */
export const dayOf = (zone: Zone, instant: number) => Math.floor((instant + zone(instant)) / DAY);

/** When the zone's clocks first show this minute of the day; nothing when a clock change skips it. */
export function instantOf(zone: Zone, day: number, minute: number): number | undefined {
  const shown = day * DAY + minute * MINUTE;
  const [before, after] = [zone(shown - DAY), zone(shown + DAY)];
  if (before === after) return shown - before;
  return [shown - Math.max(before, after), shown - Math.min(before, after)].find(
    (instant) => instant + zone(instant) === shown,
  );
}

/** In some zones a clock change skips midnight. */
export const startOfDay = (zone: Zone, day: number): number =>
  instantOf(zone, day, 0) ?? day * DAY - zone(day * DAY - DAY);

import { type StationVehicle, stationVehicles } from '../city/stationVehicles.ts';

/** From `start` up to, but without, `end`: one may begin at the instant another ends. */
export interface Span {
  start: number;
  end: number;
}

interface Entry extends Span {
  id: number;
  vehicleId: number;
}

/** Which vehicle is spoken for when. `entries` gives the bookings that hold their time just now. */
export function createCalendar(entries: () => Entry[]) {
  /** The earliest first. A booking's own time is free for its own change. */
  const of = (vehicleId: number, exceptId?: number) =>
    entries()
      .filter((entry) => entry.vehicleId === vehicleId && entry.id !== exceptId)
      .sort((one, other) => one.start - other.start);

  const isFree = (vehicleId: number, { start, end }: Span, exceptId?: number) =>
    of(vehicleId, exceptId).every((entry) => entry.end <= start || end <= entry.start);

  function gapsOf(vehicleId: number, within: Span, exceptId?: number): Span[] {
    const gaps: Span[] = [];
    let from = within.start;
    for (const { start, end } of of(vehicleId, exceptId)) {
      gaps.push({ start: from, end: Math.min(start, within.end) });
      from = Math.max(from, end);
    }
    return [...gaps, { start: from, end: within.end }].filter(({ start, end }) => start < end);
  }

  return {
    of,
    isFree,
    /** The station's vehicles of this category that are free throughout. */
    free: (stationId: number, categoryId: number, span: Span, exceptId?: number) =>
      vehiclesAt(stationId).filter(
        (vehicle) => vehicle.categoryId === categoryId && isFree(vehicle.id, span, exceptId),
      ),
    /** When any vehicle of the station is free, the earliest first. */
    freeSpans(stationId: number, within: Span, exceptId?: number): Span[] {
      const joined: Span[] = [];
      const gaps = vehiclesAt(stationId).flatMap(({ id }) => gapsOf(id, within, exceptId));
      for (const gap of gaps.sort((one, other) => one.start - other.start)) {
        const last = joined.at(-1);
        if (last && gap.start <= last.end) last.end = Math.max(last.end, gap.end);
        else joined.push(gap);
      }
      return joined;
    },
  };
}

export const vehiclesAt = (stationId: number): StationVehicle[] =>
  stationVehicles().filter((vehicle) => vehicle.stationId === stationId);

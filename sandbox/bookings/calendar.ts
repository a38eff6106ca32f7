import { type StationVehicle, stationVehicles } from '../city/stationVehicles.ts';

/** Without `end` itself: the next span may begin at that instant. */
export interface Span {
  start: number;
  end: number;
}

interface Entry extends Span {
  id: number;
  vehicleId: number;
}

/** When each vehicle is booked. `entries` gives the bookings that count at the moment. */
export function createCalendar(entries: () => Entry[]) {
  /** A vehicle's bookings, the earliest first, without the one that is being changed. */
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
    /** When at least one vehicle of the station is free, the earliest first. */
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

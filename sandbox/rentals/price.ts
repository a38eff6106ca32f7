import type { AppliedRebate, Rental } from '../../src/core/records/rental.ts';
import type { Ground } from '../city/areas.ts';
import { cents, priceListOf, pricingDetailsOf } from '../city/catalogue.ts';

export interface Phase {
  isDriving: boolean;
  /** Milliseconds since 1970. */
  from: number;
}

interface Tariff {
  categoryId: number;
  kilometers: number;
  /** Paid minutes before the ride. */
  reservationMinutes: number;
  /** One after the other from the start of the ride, up to `end`. */
  phases: Phase[];
  end: number;
  /** Damage protection is on. */
  isInsured?: boolean;
}

const INSURANCE_PER_MINUTE = 0.05;

export const reservationPrice = (categoryId: number, minutes: number) =>
  cents((priceListOf(categoryId).reservationQuarter * minutes) / 15);

/** Each minute costs what its time slot says, counted from the start of the ride. */
function timePrices({ categoryId, phases, end }: Tariff) {
  const slots = Object.entries(pricingDetailsOf(categoryId).timeslots ?? {}).map(
    ([start, prices]) => ({
      start: Number(start),
      prices,
    }),
  );
  const amount = (price: unknown) => (price as { gross?: number } | undefined)?.gross ?? 0;
  const begin = phases[0]?.from ?? end;
  const sums = { driving: 0, parking: 0 };
  phases.forEach(({ isDriving, from }, i) => {
    const minutes = [from, phases[i + 1]?.from ?? end].map((time) => (time - begin) / 60_000);
    slots.forEach((slot, next) => {
      const first = Math.max(slot.start, minutes[0] ?? 0);
      const last = Math.min(slots[next + 1]?.start ?? Infinity, minutes[1] ?? 0);
      const price = slot.prices[isDriving ? 'pricePerUnitDriving' : 'pricePerUnitParking'];
      if (last > first) sums[isDriving ? 'driving' : 'parking'] += (last - first) * amount(price);
    });
  });
  return sums;
}

/** The gross parts; unlocking, kilometres and damage protection count as driving. */
export function priceOf(tariff: Tariff) {
  const { unlock, perKilometer, includedKilometers } = priceListOf(tariff.categoryId);
  const time = timePrices(tariff);
  const distance = Math.max(0, tariff.kilometers - includedKilometers) * perKilometer;
  const minutes = (tariff.end - (tariff.phases[0]?.from ?? tariff.end)) / 60_000;
  const insurance = tariff.isInsured ? minutes * INSURANCE_PER_MINUTE : 0;
  const driving = cents(unlock + time.driving + distance + insurance);
  const parking = cents(time.parking);
  const reservation = reservationPrice(tariff.categoryId, tariff.reservationMinutes);
  return {
    priceGross: cents(driving + parking + reservation),
    priceForDrivingGross: driving,
    priceForParkingGross: parking,
    priceForReservationGross: reservation,
  };
}

/** A price that was agreed beforehand. */
export const flatPrice = (gross: number): ReturnType<typeof priceOf> => ({
  priceGross: gross,
  priceForDrivingGross: gross,
  priceForParkingGross: 0,
  priceForReservationGross: 0,
});

/** Applies the discounts and surcharges of the vehicle and of the place where it is left. */
export function settle(
  parts: ReturnType<typeof priceOf>,
  ground: Ground,
  vehicleDiscount: number,
): { price: NonNullable<Rental['price']>; appliedRebates: AppliedRebate[] } {
  const share = (part: number) => cents(parts.priceGross * part);
  const rebates: (AppliedRebate & { amountGross: number })[] = ground.promotions.map(
    ({ type, discount = 0, value = 0 }) =>
      type === 'GeoFenceSurcharge'
        ? { type: 'GEOFENCE_SURCHARGE', amountGross: value }
        : { type: 'GEOFENCE_PROMOTION', amountGross: share(discount) },
  );
  if (vehicleDiscount) {
    rebates.push({ type: 'VEHICLE_PROMOTION', amountGross: share(vehicleDiscount) });
  }
  const total = rebates.reduce(
    (sum, { type, amountGross }) =>
      sum + (type === 'GEOFENCE_SURCHARGE' ? amountGross : -amountGross),
    parts.priceGross,
  );
  return { price: { ...parts, priceGross: Math.max(0, cents(total)) }, appliedRebates: rebates };
}

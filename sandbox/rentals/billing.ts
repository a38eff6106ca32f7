/*
 * Prices a reservation or a ride and collects the money. The amount goes to the wallet's bills
 * first, which answer with what is still due, and that remainder is charged to the rider, with the
 * rental's group passed along. A sample ride skips both steps and only issues an invoice already
 * marked as paid.
 */
import type { Vehicle } from '../../src/core/records/vehicle.ts';
import { categoryOf } from '../city/catalogue.ts';
import { createCity } from '../city/city.ts';
import { createCharges } from '../payments/charges.ts';
import { createInvoices } from '../payments/invoices.ts';
import { iso } from '../server/clock.ts';
import { createBills } from '../wallet/bills.ts';
import type { World } from '../world.ts';
import type { Held } from './held.ts';
import { flatPrice, priceOf, reservationPrice, settle } from './price.ts';

/**
 * `end` is passed in rather than read from the rental, so a ride can be priced up to a chosen
 * moment.
 */
const tariffOf = (rental: Held, end: number, kilometers: number) => ({
  categoryId: rental.categoryId,
  kilometers,
  reservationMinutes: rental.paidMinutes,
  phases: rental.phases,
  isInsured: rental.additions.includes('INSURANCE'),
  end,
});

/** What the ride costs up to `end`, before anything is taken off. */
export const partsOf = (rental: Held, end: number, kilometers: number) =>
  rental.booking
    ? flatPrice(rental.booking.price(kilometers))
    : priceOf(tariffOf(rental, end, kilometers));

/** Bills a rental that is over: first the rider's wallet, then a payment source. */
export function createBilling(world: World) {
  const city = world.use(createCity);
  const bills = world.use(createBills);
  const charge = (rental: Held, purpose: 'RIDE' | 'RESERVATION', amountInCents: number) => {
    const title = `${categoryOf(rental.categoryId)?.name} ${purpose.toLowerCase()}`;
    return world
      .use(createCharges)
      .bill(rental.rider, { amountInCents, purpose, title }, rental.group);
  };
  // `start` is the first phase; a rental that never became a ride has none, so `driveStartTime`
  // stays undefined.
  const billed = ({ id, type, categoryId, phases: [start] }: Held, end: number) => ({
    isBusiness: type === 'BUSINESS',
    rentalId: id,
    vehicleCategoryId: categoryId,
    rental: { driveStartTime: start && iso(start.from), endTime: iso(end) },
  });

  return {
    reservation(rental: Held, now: number) {
      const gross = reservationPrice(rental.categoryId, rental.paidMinutes);
      const { dueInCents } = bills.reservation(rental.rider, gross, billed(rental, now));
      if (dueInCents) charge(rental, 'RESERVATION', dueInCents);
    },

    ride(rental: Held, vehicle: Vehicle, now: number, kilometers: number) {
      const ground = city.groundAt(vehicle.position.coordinates);
      // Used as a fraction: 0.2 takes 1.00 off a gross price of 5.00.
      const discount = vehicle.pricing?.discount?.discountPercentage ?? 0;
      const price = partsOf(rental, now, kilometers);
      // A booking's price was agreed beforehand, so neither the place nor the vehicle's discount
      // changes it.
      const settled = rental.booking
        ? { price, appliedRebates: [] }
        : settle(price, ground, discount);
      const { bill, dueInCents } = bills.ride(rental.rider, settled, billed(rental, now));
      // Runs even with 0 due, unlike for a reservation, because the answer needs the invoice id.
      const { invoiceId } = charge(rental, 'RIDE', dueInCents);
      return { ...bill, invoiceId };
    },

    /** For samples: a paid invoice without a charge. `gross` replaces the tariff's price. */
    pastRide(rental: Held, end: number, kilometers: number, gross?: number) {
      // Compared with undefined so that a `gross` of 0 makes a free ride. Rounding the cents below
      // absorbs binary fractions: 1.15 * 100 is 114.99999999999999 and becomes 115.
      const price = gross === undefined ? partsOf(rental, end, kilometers) : flatPrice(gross);
      const { invoiceId } = world.use(createInvoices).issue({
        rider: rental.rider,
        title: `${categoryOf(rental.categoryId)?.name} ride`,
        amountInCents: Math.round(price.priceGross * 100),
        createdAt: end,
        isPaid: true,
      });
      return { price, invoiceId };
    },
  };
}

/*
 * Turns a held rental into the record that the app receives. `describe` takes the vehicle from
 * `vehicleOf`, adds the fields that depend on the state, and lays the stored `final` values on
 * top.
 */
import type { Rental } from '../../src/core/records/rental.ts';
import type { Vehicle } from '../../src/core/records/vehicle.ts';
import { price as priceRecord } from '../city/catalogue.ts';
import { createCity } from '../city/city.ts';
import { iso } from '../server/clock.ts';
import { notFound } from '../server/refusal.ts';
import type { World } from '../world.ts';
import { partsOf } from './billing.ts';
import { type Held, isDriving } from './held.ts';

/** A rental and its vehicle as the app gets them. */
export function createRecords(world: World) {
  const { clock } = world;
  const { vehicles } = world.use(createCity);

  function vehicleOf(rental: Held): Vehicle {
    // A rental that is over keeps the vehicle stored when it ended, so later riders of that
    // vehicle do not change an old record.
    if (rental.final) return rental.final.vehicle;
    const vehicle = vehicles.find(rental.vehicleId) ?? notFound('vehicle');
    if (rental.state !== 'ACTIVE') return vehicle;
    return { ...vehicle, rentalState: isDriving(rental) ? 'DRIVING' : 'PARKING' };
  }

  const describe = (rental: Held): Rental => {
    const vehicle = vehicleOf(rental);
    const { state, phases, startPosition, final } = rental;
    const [start] = phases;
    const record: Rental = {
      id: rental.id,
      state,
      type: rental.type,
      branchId: rental.branchId,
      bookingId: rental.booking?.id,
      startTime: iso(rental.createdAt),
      currency: vehicle.currency,
      additions: rental.additions,
      vehicle,
    };
    if (state !== 'ACTIVE') record.endTime = iso(rental.endTime);
    if (start) record.driveStartTime = iso(start.from);
    if (startPosition) record.startPosition = { type: 'Point', coordinates: startPosition };
    // Distance and price of a running ride are worked out again on each call, up to the present
    // moment. An ended ride gets its figures from `final` instead.
    if (state === 'ACTIVE') {
      const { kilometers } = vehicles.ride(rental.vehicleId);
      const { priceGross } = partsOf(rental, clock.now(), kilometers);
      record.phaseState = vehicle.rentalState;
      record.distance = kilometers;
      record.estimatedPrice = priceRecord(priceGross);
    }
    // `final` comes last so that its values win. While it is undefined, `Object.assign` adds
    // nothing.
    return Object.assign(record, final);
  };

  return { vehicleOf, describe };
}

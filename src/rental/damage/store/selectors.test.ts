/*
 * Checks that selectSubject builds a report from the records of the vehicle asked for, and of no
 * other. One shared state holds three rentals, a selected vehicle and a booking, and each row asks
 * for one of the vehicles 1 to 5. Fixed offsets keep the ids apart: vehicle 3 has category 13 and
 * own branch 23, while its rental is 103 at branch 33.
 */
import type { Booking } from '@/core/records/booking';
import type { Branch } from '@/core/records/branch';
import type { Point } from '@/core/records/geometry';
import type { Rental } from '@/core/records/rental';
import { freshState } from '@/testing/state';
import { selectSubject } from './selectors';

const at = (place: number): Point => ({ type: 'Point', coordinates: [place, place] });
const vehicle = (id: number) => ({ id, categoryId: 10 + id, branchId: 20 + id, position: at(id) });
const rental = (id: number, more: object = {}) =>
  ({
    id: 100 + id,
    state: 'RESERVATION',
    branchId: 30 + id,
    vehicle: vehicle(id),
    ...more,
  }) as Rental;

const state = freshState();
state.map.allRentals = [rental(1), rental(2), rental(3, { rentalType: 'PERSONAL' })];
state.map.rental = rental(1);
state.map.selectedSharingVehicle = vehicle(4);
// The booked vehicle 5 has no position, so the expected place 9 can come only from this branch.
state.map.branch = [{ id: 35, position: at(9) } as Branch];
state.map.activeBooking.booking = {
  id: 105,
  branchId: 35,
  vehicleCategoryId: 15,
  vehicle: { id: 5 },
} as Booking;

test.each([
  ['the reserved vehicle', 1, 101, 31, 1],
  ['a further one', 2, 102, 32, 2],
  ['one whose rental has a type', 3, '', 33, 3],
  ['the one on the sheet, while another is reserved', 4, '', 24, 4],
  ['a booked one', 5, '', 35, 9],
])('a report about %s is about no other', (_, vehicleId, currentRentalId, branchId, place) => {
  expect(selectSubject(state, vehicleId)).toEqual({
    vehicleId,
    categoryId: 10 + vehicleId,
    currentRentalId,
    branchId,
    vehiclePosition: at(place),
  });
});

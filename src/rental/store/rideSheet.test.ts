/*
 * Checks when a ride counts as too far from its return station, on states built by hand. riding
 * puts vehicle and phone at the same point and sets a limit of 150 m. booked and docked add the
 * station, one through the ride's booking and a branch, the other through the vehicle's endStation
 * and a docking station.
 */
import type { Booking } from '@/core/records/booking';
import type { Branch } from '@/core/records/branch';
import type { Rental } from '@/core/records/rental';
import type { DockingStation } from '@/core/records/station';
import type { RootState } from '@/core/store/state';
import { freshState } from '@/testing/state';
import { toLngLat } from '../../../sandbox/city/geometry';
import { selectEndBranch, selectIsTooFar } from './rideSheet';

const at = (east: number, north: number) =>
  ({ type: 'Point', coordinates: toLngLat([east, north]) }) as const;

/**
 * The store keeps the phone's place as text with the latitude first, while coordinates have the
 * longitude first.
 */
function placeRider(state: RootState, east: number, north: number) {
  const [longitude, latitude] = at(east, north).coordinates;
  state.map.setPosition.position = `${latitude};${longitude}`;
}

function riding(vehicle: object = {}): RootState {
  const state = freshState();
  placeRider(state, 0, 0);
  state.auth.settings.rental.rentalsWithEndStations.minDistanceEndStation = 150;
  state.map.rental = {
    id: 1,
    state: 'ACTIVE',
    vehicle: { position: at(0, 0), ...vehicle },
  } as Rental;
  return state;
}

/**
 * The ride's bookingId stays 9, so another heldBookingId leaves the store with a booking that
 * selectRideBooking rejects.
 */
function booked(position: object | undefined, heldBookingId = 9): RootState {
  const state = riding();
  Object.assign(state.map.rental ?? {}, { bookingId: 9 });
  state.map.branch = [{ id: 4, position } as Branch];
  state.bookings.activeRentalBooking.booking = { id: heldBookingId, endBranchId: 4 } as Booking;
  return state;
}

/**
 * selectEndDock needs both the tenant's setting and the vehicle's endStation, else it returns
 * undefined.
 */
function docked(position: object): RootState {
  const state = riding({ endStation: 801 });
  state.auth.settings.rental.dockingStations = true;
  state.docking.getDockingStations.dockingStations = [{ id: 801, position } as DockingStation];
  return state;
}

// 140 and 160 lie on either side of the 150 m limit. Vehicle and phone share one place here, so
// both give the same verdict.
describe.each([booked, docked])('a %p vehicle', (stateFor) => {
  test.each([
    [140, 0, false],
    [0, 140, false],
    [160, 0, true],
    [0, 160, true],
  ])('with its station %i m east and %i m north is too far: %s', (east, north, isTooFar) => {
    expect(selectIsTooFar(stateFor(at(east, north)))).toBe(isTooFar);
  });
});

test.each([
  [140, false],
  [160, true],
])(
  'a vehicle last seen far away, the phone %i m from the station: too far is %s',
  (metres, isTooFar) => {
    // The vehicle is 5000 m away and over the limit in both rows. Both distances must exceed it,
    // so the phone decides.
    const state = booked(at(0, 5000));
    placeRider(state, 0, 5000 - metres);
    expect(selectIsTooFar(state)).toBe(isTooFar);
  },
);

test.each([
  ['has lost its place in a garage', { errors: new Error('No fix') }],
  ['may not say where it is', { position: '' }],
])('if the phone %s, only the place of the vehicle counts', (_, place) => {
  const state = booked(at(0, 5000));
  Object.assign(state.map.setPosition, place);
  expect(selectIsTooFar(state)).toBe(true);
});

test('a station without a position, or a tenant without a limit, keeps nobody from ending the ride', () => {
  // Without coordinates the selector returns false before it measures anything; a limit of 0 ends
  // it just as early.
  expect(selectIsTooFar(booked(undefined))).toBe(false);
  const unlimited = booked(at(0, 5000));
  unlimited.auth.settings.rental.rentalsWithEndStations.minDistanceEndStation = 0;
  expect(selectIsTooFar(unlimited)).toBe(false);
});

test("an earlier ride's booking gives this one no return station", () => {
  // Branch 4 is 5000 m away and would be too far if booking 8 were taken for the ride's booking 9.
  const state = booked(at(0, 5000), 8);
  expect(selectEndBranch(state)).toBeUndefined();
  expect(selectIsTooFar(state)).toBe(false);
});

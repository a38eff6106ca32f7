/*
 * Describes the steps of a rental for `testFaults`, from reserving to ending. A step says how to
 * reach its starting state, which request the fault concerns, what the rider presses, and how to
 * count the effect. The starting states are built with `begin` from phases such as START and PARK,
 * and the counts look at the rentals held.
 */
import * as map from '@/map/store/actions';
import { type Step, testFaults } from '@/testing/faults';
import { agrees, begin, held, setUpRide, store, VEHICLE } from './ride.fixture';

const app = setUpRide();

/**
 * Undefined once no rental is held, which the steps that cancel or end one take as their effect.
 */
const truth = () => held()[0];
const QUARTER = 15 * 60_000;

/**
 * Counts the rentals in the wanted state instead of asking whether there is one, so a request
 * carried out twice gives 2, not 1.
 */
const create = (startRentalState: 'RESERVATION' | 'ACTIVE'): Step<number> => ({
  before: () => begin(),
  request: { path: '/rentals', method: 'POST' },
  press: () => map.createReservation({ vehicleId: VEHICLE, startRentalState }),
  count: () => held().filter(({ state }) => state === startRentalState).length,
  agrees,
});

const operation = { request: { path: '/rentals/*/operation' }, agrees };

/**
 * Used twice below: once with the fault in the operation and once, with another `request`, in the
 * check that comes before it.
 */
const end: Step<number> = {
  ...operation,
  before: () => begin('reserve', 'START', 'PARK'),
  press: (rentalId) => map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: false }),
  // The rental being gone is not enough; the store must also name this very ride as the ended one.
  count: (id) => !truth() && store.getState().rental.endedRentalId === id,
};

testFaults<number>(app, {
  reserve: create('RESERVATION'),
  rent: create('ACTIVE'),
  extend: {
    before: () => begin('reserve'),
    request: { path: '/rentals/*/buy-reservation' },
    press: (rentalId) => map.extendReservationTime({ rentalId, time: 15 }),
    // Whole quarters of an hour up to the end time. Buying 15 minutes raises this by exactly one
    // wherever in a quarter the end lies, and buying them twice raises it by two.
    count: () => Math.floor(Date.parse(truth()?.endTime ?? '') / QUARTER),
    agrees,
  },
  cancel: {
    before: () => begin('reserve'),
    request: { path: '/rentals/*', method: 'DELETE' },
    press: (rentalId) => map.cancelReservation({ rentalId }),
    count: () => !truth(),
    agrees,
  },
  start: {
    ...operation,
    before: () => begin('reserve'),
    press: (rentalId) => map.rentalOperation({ rentalId, state: 'START' }),
    count: () => truth()?.state === 'ACTIVE',
  },
  park: {
    ...operation,
    before: () => begin('reserve', 'START'),
    press: (rentalId) => map.rentalOperation({ rentalId, state: 'PARK' }),
    count: () => truth()?.phaseState === 'PARKING',
  },
  'drive on': {
    ...operation,
    // The ride is parked first, so that DRIVING is a result of the press and not the state it
    // began with.
    before: () => begin('reserve', 'START', 'PARK'),
    press: (rentalId) => map.rentalOperation({ rentalId, state: 'DRIVE' }),
    count: () => truth()?.phaseState === 'DRIVING',
  },
  'check of the end': { ...end, request: { path: '/rentals/*/requirements/end' } },
  end,
});

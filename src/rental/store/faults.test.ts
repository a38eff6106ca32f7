import type { ArrangedAnswer } from '../../../sandbox/server/answers';
import {
  agrees,
  begin,
  held,
  isBusy,
  map,
  pass,
  sandbox,
  setUpRide,
  store,
  VEHICLE,
} from './ride.fixture';

setUpRide();

interface Step {
  before: Parameters<typeof begin>;
  request: Pick<ArrangedAnswer, 'path' | 'method'>;
  press(id: number): { type: string };
  isDone(id: number): boolean;
}
const operation = { path: '/rentals/*/operation' };
const truth = () => held()[0];
const endTimes: Record<number, string | undefined> = {};
const steps: Record<string, Step> = {
  reserve: {
    before: [],
    request: { path: '/rentals', method: 'POST' },
    press: () => map.createReservation({ vehicleId: VEHICLE, startRentalState: 'RESERVATION' }),
    isDone: () => truth()?.state === 'RESERVATION',
  },
  rent: {
    before: [],
    request: { path: '/rentals', method: 'POST' },
    press: () => map.createReservation({ vehicleId: VEHICLE, startRentalState: 'ACTIVE' }),
    isDone: () => truth()?.state === 'ACTIVE',
  },
  extend: {
    before: ['reserve'],
    request: { path: '/rentals/*/buy-reservation' },
    press: (rentalId) => {
      endTimes[rentalId] ??= truth()?.endTime;
      return map.extendReservationTime({ rentalId, time: 15 });
    },
    isDone: (id) => truth()?.endTime !== endTimes[id],
  },
  cancel: {
    before: ['reserve'],
    request: { path: '/rentals/*', method: 'DELETE' },
    press: (rentalId) => map.cancelReservation({ rentalId }),
    isDone: () => !truth(),
  },
  start: {
    before: ['reserve'],
    request: operation,
    press: (rentalId) => map.rentalOperation({ rentalId, state: 'START' }),
    isDone: () => truth()?.state === 'ACTIVE',
  },
  park: {
    before: ['reserve', 'START'],
    request: operation,
    press: (rentalId) => map.rentalOperation({ rentalId, state: 'PARK' }),
    isDone: () => truth()?.phaseState === 'PARKING',
  },
  check: {
    before: ['reserve', 'START', 'PARK'],
    request: { path: '/rentals/*/requirements/end' },
    press: (rentalId) => map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: false }),
    isDone: (id) => !truth() && store.getState().rental.endedRentalId === id,
  },
  end: {
    before: ['reserve', 'START', 'PARK'],
    request: operation,
    press: (rentalId) => map.getEndRentalRequirements({ rentalId, takePhotoAfterRental: false }),
    isDone: (id) => !truth() && store.getState().rental.endedRentalId === id,
  },
};
const faults: Record<string, Partial<ArrangedAnswer>> = {
  refused: { status: 409, body: { errorCode: 'X1', userMessage: 'Not now.' } },
  'refused because it came twice': { status: 409, body: { errorCode: 'X2' }, afterEffect: true },
  'broken off': { status: 503, body: '' },
  'garbled after it worked': { garbled: true, afterEffect: true },
  'silent, nothing done': { hang: true },
  'silent after it worked': { hang: true, afterEffect: true },
  'slower than the app waits': { delay: 21_000 },
  'lost with the connection': { drop: true, afterEffect: true },
};
const cases = Object.keys(steps).flatMap((step) =>
  Object.keys(faults).map((fault) => [step, fault] as const),
);

test.each(cases)('%s, %s: app and backend agree, and the rider gets there', async (name, fault) => {
  const step = steps[name] as Step;
  const id = await begin(...step.before);
  sandbox.world.answers.arrange({ ...step.request, ...faults[fault] });
  store.dispatch(step.press(id));
  await pass(60_000);
  expect(isBusy(store.getState())).toBe(false);
  expect(agrees(store.getState())).toBe(true);

  if (!step.isDone(id)) {
    store.dispatch(step.press(id));
    await pass(10_000);
  }
  expect(step.isDone(id)).toBe(true);
  expect(isBusy(store.getState())).toBe(false);
  expect(agrees(store.getState())).toBe(true);
});

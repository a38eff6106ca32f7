/*
 * Checks that extra minutes for a reservation are bought once and show up in the app, even when
 * the answer to the purchase is late, lost, doubled or a refusal. The purchase tests start from a
 * reservation made by begin, arrange how the sandbox answers the purchase or send it twice,
 * dispatch to the store and move the clock with pass. They then compare the end time in the
 * sandbox with the number of recorded requests. Two shorter tests cover the ride's sheet and the
 * phase of a ride.
 */
import * as map from '@/map/store/actions';
import { isDriving } from '@/map/store/heldRental';
import { dismissAlerts, pass } from '@/testing/app';
import { setExtendingRental } from './actions';
import { begin, held, rentals, rider, sandbox, sent, setUpRide, store } from './ride.fixture';

setUpRide();

const isOpen = () => store.getState().map.isOpenReservationExtensionModal;
/**
 * Without a held rental this is NaN, so a comparison of end times fails instead of passing by
 * chance.
 */
const endTime = () => Date.parse(held()[0]?.endTime ?? '');

test.each([
  ['a gateway’s error', { status: 504 }, 10_000],
  ['silence, long afterwards', { drop: true }, 40_000],
  ['silence, while the app still looks for them', { drop: true }, 4000],
])('minutes that land after %s close the sheet, once', async (_, fault, wait) => {
  const rentalId = await begin('reserve');
  const before = endTime();
  const path = `/rentals/${rentalId}/buy-reservation`;
  // Has to follow begin, which clears the arranged answers.
  sandbox.world.answers.arrange({ path, ...fault });
  store.dispatch(setExtendingRental(rentalId));
  store.dispatch(map.openReservationExtensionModal());
  store.dispatch(map.extendReservationTime({ rentalId, time: 30 }));
  await pass(wait);
  expect(isOpen()).toBe(true);

  // Adds the minutes in the sandbox itself, so the app can learn of them only from its next read,
  // and the count of purchase requests stays at one.
  rentals.extend(rider, rentalId, 30);
  store.dispatch(map.getActiveRental());
  await pass(2000);
  expect(isOpen()).toBe(false);
  expect(endTime() - before).toBe(30 * 60_000);
  expect(sent(path)).toHaveLength(1);

  // No second success takes the sheet from a rider who wants still more.
  store.dispatch(map.openReservationExtensionModal());
  await pass(25_000);
  expect(isOpen()).toBe(true);
  dismissAlerts();
});

test('a purchase that the system sends again by itself sells its minutes once', async () => {
  const rentalId = await begin('reserve');
  const before = endTime();
  // Taken before the spy is set, because a call of fetch inside the mock would call the mock
  // again.
  const send = fetch;
  const twice = jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, options) => {
    // The first request is finished before the second goes out, and the app sees only the second
    // answer.
    if (String(url).includes('/buy-reservation')) await send(url, options);
    return send(url, options);
  });
  store.dispatch(map.extendReservationTime({ rentalId, time: 15 }));
  await pass(3000);
  twice.mockRestore();
  expect(sent(`/rentals/${rentalId}/buy-reservation`)).toHaveLength(2);
  expect(endTime() - before).toBe(15 * 60_000);
});

test('minutes that were sold although the phone heard a refusal are not sold again while nobody has looked', async () => {
  const rentalId = await begin('reserve');
  const before = endTime();
  const path = `/rentals/${rentalId}/buy-reservation`;
  const refusal = { status: 409, body: { errorCode: 'X1', userMessage: 'Not twice.' } };
  // The minutes are booked and then the refusal is sent: the end time moves by 15 minutes although
  // the app reads a 409.
  sandbox.world.answers.arrange({ path, ...refusal, afterEffect: true });
  // The second press comes after 1000 ms, while a read delayed by 1500 ms cannot yet have told the
  // app about the new end time.
  sandbox.world.answers.arrange({ path: `/rentals/${rentalId}`, delay: 1500, times: 0 });
  store.dispatch(map.extendReservationTime({ rentalId, time: 15 }));
  await pass(1000);
  store.dispatch(map.extendReservationTime({ rentalId, time: 15 }));
  await pass(6000);
  expect(endTime() - before).toBe(15 * 60_000);
  expect(sent(path)).toHaveLength(1);
  dismissAlerts();
});

test('minutes that arrive after the rider has pressed again are sold once', async () => {
  const rentalId = await begin('reserve');
  const before = endTime();
  const path = `/rentals/${rentalId}/buy-reservation`;
  // The first purchase takes effect after 60 seconds, the second press comes at 50, and the check
  // at 65 sees both requests but 15 minutes.
  sandbox.world.answers.arrange({ path, delay: 60_000 });
  store.dispatch(map.extendReservationTime({ rentalId, time: 15 }));
  await pass(50_000);
  dismissAlerts();
  store.dispatch(map.extendReservationTime({ rentalId, time: 15 }));
  await pass(15_000);
  expect(sent(path)).toHaveLength(2);
  expect(endTime() - before).toBe(15 * 60_000);
});

test('the ride’s sheet opens at the start, also when it was put away during the reservation', async () => {
  const rentalId = await begin('reserve');
  store.dispatch(map.openActiveBookingDialog(false));
  store.dispatch(map.rentalOperation({ rentalId, state: 'START' }));
  await pass(3000);
  expect(store.getState().map.isOpenActiveBookingDialog).toBe(true);
});

test('without a phase of its own, a ride is in that of its vehicle', () => {
  expect(isDriving(JSON.parse('{"phaseState": "", "vehicle": {"rentalState": "DRIVING"}}'))).toBe(
    true,
  );
});

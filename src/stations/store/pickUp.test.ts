/*
 * Runs the app's real store against a sandbox backend and checks that both agree on bookings and
 * rides after pick-ups, check-ins, cancellations and polls. A test calls `book`, which resets the
 * backend and lets the app load the new bookings, then dispatches an action, lets time pass, and
 * compares the store with the backend's own records. Answers can be arranged to come late, get
 * lost or be refused. The app and the current screen are shared by the tests, so each one begins
 * from what `book` has set up.
 */
import {
  bookingChanged,
  cancelBooking,
  clearCancelBookingErrors,
  getBookings,
} from '@/booking/store/actions';
import { selectUpcomingBookings } from '@/booking/store/selectors';
import { REWARDED } from '@/core/constants';
import type { Booking, BookingRequest } from '@/core/records/booking';
import type { RootState } from '@/core/store/state';
import { MINUTE } from '@/core/utils/time';
import * as map from '@/map/store/actions';
import { selectDueBooking, selectVehicleList } from '@/map/store/selectors';
import { acceptTermsAndConditions } from '@/signin/store/actions';
import { selectTerms } from '@/signin/store/selectors';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import { type Step, testFaults } from '@/testing/faults';
import { createBookings, type HeldBooking } from '../../../sandbox/bookings/bookings';
import { addBookings, LANTERN_SQUARE } from '../../../sandbox/bookings/due.fixture';
import { createRentals } from '../../../sandbox/rentals/rentals';
import { createTerms } from '../../../sandbox/riders/terms';
import { showsPickUpDialog } from '../conditions';
import { selectIsNoticeOpen } from './selectors';

const app = setUpApp();
/**
 * A function, because the store replaces its state with every change and a kept copy would be out
 * of date.
 */
const state = () => app.store.getState();
/**
 * Rides as the backend holds them, not as the app shows them.
 */
const rides = () => app.world.use(createRentals).of(app.rider, ['ACTIVE']);
const ids = (records: readonly { id: number }[]) => records.map(({ id }) => id);
const sent = () =>
  app.world.record.list({ method: 'POST' }).filter(({ path }) => path.startsWith('/bookings/'));
/**
 * In the order in which they were sent, which the tests of groups rely on.
 */
const pickUps = () => sent().map(({ path }) => path);

/** Ends rides and bookings of earlier tests, and makes new bookings, which the app has already loaded. */
async function book(wanted?: Parameters<typeof addBookings>[2]) {
  const { world, store, rider } = app;
  world.settings.set('rental', { rentalsWithEndStations: { minDistanceEndStation: 0 } });
  for (const { id } of rides())
    world.use(createRentals).operate(rider, id, { operationType: 'END' });
  // Cleared before the new ones are added, so that the lists loaded below hold nothing but these.
  world.use(createBookings).clear();
  const bookings = addBookings(world, rider, wanted);
  // The rentals are loaded first, so the rides that were just ended have left the app before it
  // asks for the bookings.
  store.dispatch(map.getActiveRental());
  await pass(1000);
  store.dispatch(getBookings());
  store.dispatch(map.getActivebookingVehicle());
  await pass(2000);
  // Drops the requests of this preparation; the tests count only what their own actions send.
  world.record.clear();
  // These are the backend's own records: their `state` changes when a request takes effect, which
  // the tests read later.
  return bookings;
}

/**
 * Compares ids in order, as text such as "4,7". Without rides an empty list is enough; with some,
 * the current rental must also be active and its dialog open.
 */
const showsRides = ({ map }: RootState) =>
  String(ids(map.allRentals)) === String(ids(rides())) &&
  (rides().length === 0 || (map.rental?.state === 'ACTIVE' && map.isOpenActiveBookingDialog));

let screen: 'Map' | 'Bookings' = 'Map';
jest.mock('@/core/navigation', () => ({
  ...jest.requireActual('@/core/navigation'),
  // Wrapped in a function, since this factory runs before the constants below have their values;
  // they are read only when the app calls it. Jest lets a factory refer to outer names only if
  // they begin with "mock".
  isOn: (...names: string[]) => mockIsOn(...names),
  NavigationService: { navigate: (...to: unknown[]) => mockNavigate(...to) },
}));
const mockNavigate = jest.fn();
const mockIsOn = (...names: string[]) => names.includes(screen);
// Some tests move to the list of bookings and do not go back.
beforeEach(() => {
  screen = 'Map';
});

/**
 * Builds the same step for either screen. `wanted` decides which booking is made, and also whether
 * the map should show it as due.
 */
const cancelling = (on: typeof screen, wanted: Parameters<typeof book>[0]): Step<HeldBooking> => ({
  async before() {
    screen = on;
    // An error left by an earlier step would count as this one being told.
    app.store.dispatch(clearCancelBookingErrors());
    return (await book(wanted))[0];
  },
  // The list of bookings shows the backend's refusal in a sheet of its own, not in an alert.
  isTold: ({ bookings }) => on === 'Bookings' && bookings.cancelBooking.errors !== undefined,
  request: { method: 'DELETE', path: '/bookings/*' },
  press: ({ id }) => cancelBooking({ bookingId: id }),
  count: (booking) => booking.state === 'CANCELED',
  // A cancelled booking must be gone from both the list and the map. One that is still held stays
  // listed, and is due unless it was booked for later: with 3000 minutes, 50 hours ahead, it is
  // never expected on the map.
  agrees: (now, booking) => {
    const isHeld = booking.state !== 'CANCELED';
    const isListed = ids(now.bookings.getBookings.bookings).includes(booking.id);
    const isDue = isHeld && !wanted?.inMinutes;
    return isListed === isHeld && Boolean(selectDueBooking(now)) === isDue;
  },
  shownBy: [getBookings(), map.getActivebookingVehicle()],
});

// In each step `before` makes the booking, `press` acts on it, `count` reads the effect from the
// backend, and `agrees` compares the app with that. The comparisons follow the backend's actual
// state, so they hold whether or not the request got through.
testFaults<HeldBooking>(app, {
  'check-in': {
    before: async () => (await book())[0],
    request: { method: 'POST', path: '/bookings/*/check-in' },
    press: ({ id }) => map.getPickUpVehicle({ bookingId: id }),
    count: (booking) => booking.state === 'DELIVERED',
    agrees: (now, booking) => selectDueBooking(now)?.state === booking.state,
  },
  'pick-up': {
    // Starts from a booking that is checked in already, so the pick-up is the one request to
    // disturb.
    before: async () => (await book({ state: 'DELIVERED' }))[0],
    request: { method: 'POST', path: '/bookings/*' },
    press: ({ id }) => map.pickUpVehicle({ bookingId: id }),
    count: () => rides().length,
    // The rider has either the ride or the due booking, never both and never neither.
    agrees: (now) => showsRides(now) && Boolean(selectDueBooking(now)) === (rides().length === 0),
  },
  'cancelling the due booking on the map': cancelling('Map', {}),
  'cancelling a later booking in the list': cancelling('Bookings', { inMinutes: 3000 }),
});

describe('a group', () => {
  // The fault meets the second of three, whose path is known only once they are booked.
  const request = { method: 'POST', path: '' };
  // Those not yet picked up, worked out anew at each call, as the records change with every
  // pick-up.
  const waiting = (group: readonly HeldBooking[]) =>
    group.filter((booking) => booking.state !== 'SUCCESSFUL');

  testFaults<readonly HeldBooking[]>(app, {
    'pick-up of its second vehicle': {
      async before() {
        const group = await book({ count: 3 });
        // Changed in place, because the step below refers to this same object; a new one would not
        // reach it.
        request.path = `/bookings/${group[1]?.id}`;
        return group;
      },
      request,
      // A second press asks only for what is left, and so does not pick up a vehicle twice.
      press: (group) => map.multipleVehiclesPickUps(ids(waiting(group))),
      count: (group) => waiting(group).length === 0,
      // If the second is refused and the others succeed, one is waiting and 3 - 1 = 2 rides must
      // show.
      agrees: (now, group) => showsRides(now) && rides().length === 3 - waiting(group).length,
    },
  });

  test.each([
    ['second', 1],
    ['last', 3],
  ])('whose %s is refused is busy throughout, and gets the other three', async (_, refused) => {
    // Four vehicles, with the refused one given by its index: 1 is the second, 3 the last.
    const group = ids(await book({ count: 4 }));
    const body = { errorCode: 'R302', userMessage: 'Not back yet.' };
    app.world.answers.arrange({
      method: 'POST',
      path: `/bookings/${group[refused]}`,
      status: 409,
      body,
    });
    // Collects breaches as words, so a failure says which rule was broken.
    const progress: string[] = [];
    // Looks at every change of the store, since a flag that drops between two pick-ups would be
    // back on by the end.
    const stop = app.store.subscribe(() => {
      const { pickUp, multipleRentalProcess } = state().map;
      const answered = sent().filter(({ status }) => status);
      // A request without a status is still open, and more than one open means that they overlap.
      if (pickUps().length - answered.length > 1) progress.push('two at once');
      const isBusy = pickUp.inProgress && multipleRentalProcess.inProgress;
      // From the first request until the fourth answer, both flags must stay on.
      if (pickUps().length > 0 && answered.length < 4 && !isBusy) progress.push('free too early');
    });
    app.store.dispatch(map.multipleVehiclesPickUps(group));
    // The same press again while the first is at work: it must add no requests to the four.
    app.store.dispatch(map.multipleVehiclesPickUps(group));
    await pass(8000);
    stop();

    expect(progress).toEqual([]);
    expect(pickUps()).toEqual(group.map((id) => `/bookings/${id}`));
    expect(dismissAlerts()).toEqual(['Error R302\nNot back yet.']);
    // The refusal costs one ride and does not stop the rest.
    expect(state().map.allRentals).toHaveLength(3);
    expect(state().map).toMatchObject({
      pickUp: { inProgress: false },
      multipleRentalProcess: { inProgress: false },
    });
  });

  test('stays busy when the alert about one vehicle is closed while the next is being picked up', async () => {
    const group = ids(await book({ count: 2 }));
    const body = { errorCode: 'R302', userMessage: 'Not back yet.' };
    app.world.answers.arrange({ method: 'POST', path: `/bookings/${group[0]}`, status: 409, body });
    // The second answer takes 5 seconds, so at 2 seconds the first has been refused and the second
    // is still open.
    app.world.answers.arrange({ method: 'POST', path: `/bookings/${group[1]}`, delay: 5000 });
    app.store.dispatch(map.multipleVehiclesPickUps(group));
    await pass(2000);
    // Closes the alert as well as counting it; closing must not end the busy state.
    expect(dismissAlerts()).toHaveLength(1);
    expect(state().map.multipleRentalProcess.inProgress).toBe(true);
    await pass(6000);
    expect(state().map.multipleRentalProcess.inProgress).toBe(false);
  });

  test('opens no further vehicle if the rider comes back to the app only much later', async () => {
    const group = ids(await book({ count: 2 }));
    app.world.answers.arrange({ method: 'POST', path: `/bookings/${group[0]}`, delay: 3000 });
    app.store.dispatch(map.multipleVehiclesPickUps(group));
    await pass(1000);
    // The sum is worked out while the spy still passes through to the real clock. After that the
    // time stands still, 20 minutes ahead, before the first answer arrives at 3 seconds.
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 20 * MINUTE);
    await pass(8000);
    // Put back before the checks, so that a failing one does not leave the clock wrong for later
    // tests.
    clock.mockRestore();
    expect(pickUps()).toEqual([`/bookings/${group[0]}`]);
    expect(state().map.multipleRentalProcess.inProgress).toBe(false);
  });

  test('goes on after a lost answer only when it knows what has become of that pick-up', async () => {
    const [first, second] = ids(await book({ count: 2 }));
    const path = `/bookings/${first}`;
    // The backend carries out the pick-up but its answer is lost, so the app has to ask for the
    // booking, and that takes 5 seconds.
    app.world.answers.arrange({ method: 'POST', path, drop: true, afterEffect: true });
    app.world.answers.arrange({ method: 'GET', path, delay: 5000 });
    app.store.dispatch(map.multipleVehiclesPickUps([first ?? 0, second ?? 0]));
    await pass(3000);
    // At 3 seconds the first outcome is still unknown, and the second vehicle must not have been
    // asked for.
    expect(pickUps()).toEqual([path]);
    await pass(6000);
    expect(state().map.allRentals).toHaveLength(2);
    // The first pick-up did work, so there is nothing to report.
    expect(dismissAlerts()).toEqual([]);
  });
});

test('a cancellation on the map that fails is reported even in the list of bookings, where another one works meanwhile', async () => {
  const [first, second] = await book({ count: 2 });
  const path = `/bookings/${first.id}`;
  // This refusal arrives after 5 seconds, when the other cancellation has long been done.
  app.world.answers.arrange({ method: 'DELETE', path, delay: 5000, status: 409, body: '' });
  app.store.dispatch(cancelBooking({ bookingId: first.id }));
  // The rider changes screens while the first request is open. Its failure still needs an alert,
  // as it was begun on the map.
  screen = 'Bookings';
  app.store.dispatch(cancelBooking({ bookingId: second?.id ?? 0 }));
  await pass(3000);
  expect(second?.state).toBe('CANCELED');
  await pass(4000);
  expect(dismissAlerts()).toHaveLength(1);
});

test('a booked ride shows no stations with a reward for another vehicle that the rider has looked at', async () => {
  const [{ id }] = await book();
  const rewarded = selectVehicleList(state()).find(({ benefits }) => benefits?.includes(REWARDED));
  const stations = () => state().map.getRewardStations.stations.length;
  app.store.dispatch(map.selectSharingVehicle(rewarded ?? {}));
  await pass(2000);
  // Without this the final check for no stations could pass although none were ever loaded.
  expect(stations()).toBeGreaterThan(0);
  // An empty vehicle undoes the selection before the pick-up.
  app.store.dispatch(map.selectSharingVehicle({}));
  app.store.dispatch(map.pickUpVehicle({ bookingId: id }));
  await pass(3000);
  expect(state().map.rental?.state).toBe('ACTIVE');
  expect(stations()).toBe(0);
});

test('checking in another booking in the list leaves the due one on the map', async () => {
  const [due, other] = ids(await book({ count: 2 }));
  app.store.dispatch(map.getPickUpVehicle({ bookingId: other ?? 0 }));
  await pass(2000);
  expect(selectDueBooking(state())?.id).toBe(due);
  // Both the length and the order of the list count here. `vehicle: {}` matches whatever vehicle
  // is there, but fails if there is none.
  expect(state().bookings.getBookings.bookings).toMatchObject([
    { id: due, state: 'APPROVED' },
    { id: other, state: 'DELIVERED', vehicle: {} },
  ]);
});

test.each([
  ['a check-in', (bookingId: number) => map.getPickUpVehicle({ bookingId })],
  ['a pick-up', (bookingId: number) => map.pickUpVehicle({ bookingId })],
])('%s that is refused for new terms asks for those of its own station', async (_, press) => {
  const [{ id }] = await book();
  // A backend may send the station itself, and not its id.
  const booking = { ...selectDueBooking(state()), branchId: undefined };
  // Takes the station's id out of the stored booking, so the app has to find it another way.
  app.store.dispatch(bookingChanged(id, booking as never));
  app.world.use(createTerms).publish(LANTERN_SQUARE);
  // This answer names no station either, so the id checked below can't come from it.
  app.world.answers.arrange({ path: '/termsandconditions', body: { termsAndConditions: {} } });
  app.store.dispatch(press(id));
  await pass(2000);
  expect(state().map.isModalTermsAndCond).toBe(true);
  // The fallback of 0 makes a missing id fail the comparison.
  const { branchId = 0 } = selectTerms(state());
  expect(branchId).toBe(LANTERN_SQUARE);
  app.store.dispatch(map.setModalTermsAndCond(false));
  app.store.dispatch(acceptTermsAndConditions({ branchId }));
  await pass(2000);
  app.store.dispatch(press(id));
  await pass(2000);
  // Once the terms are accepted the same action goes through: a check-in gives DELIVERED, a
  // pick-up leaves no due booking.
  expect(selectDueBooking(state())?.state).not.toBe('APPROVED');
});

test('a check-in fills the draft of a booking, except for its times, which would become filters', async () => {
  const [{ id }] = await book();
  // Kept from before the check-in, to show that it leaves them alone.
  const { startTime, endTime } = state().map.bookingData;
  app.store.dispatch(map.getPickUpVehicle({ bookingId: id }));
  await pass(1000);
  expect(selectDueBooking(state())?.state).toBe('DELIVERED');
  expect(state().map).toMatchObject({
    bookingState: 'DELIVERED',
    bookingData: { id, vehicle: {}, startTime, endTime },
  });
});

/**
 * Each row ends with the state that the due booking should have afterwards, or undefined if it is
 * no longer due.
 */
const CHANGES = [
  ['a pick-up', (bookingId: number) => map.pickUpVehicle({ bookingId }), undefined],
  ['a cancellation', (bookingId: number) => cancelBooking({ bookingId }), undefined],
  ['a check-in', (bookingId: number) => map.getPickUpVehicle({ bookingId }), 'DELIVERED'],
] as const;

/**
 * Adds half an hour, so an edit changes the end time, one of the facts compared below.
 */
const later = (time: string) => new Date(Date.parse(time) + 30 * MINUTE).toISOString();
test.each([
  ...CHANGES,
  ['a further booking', (_: number, same: BookingRequest) => map.bookingVehicle(same), 'APPROVED'],
  [
    'an edit',
    (bookingId: number, { endTime, ...same }: BookingRequest) =>
      map.editBooking({ bookingId, params: { ...same, endTime: later(endTime) } }),
    'APPROVED',
  ],
] as const)(
  'the rider sees the result of %s at once, and changes by others later',
  async (_, press, after) => {
    const [first] = await book({ count: 3 });
    const { world, store, rider } = app;
    const bookings = world.use(createBookings);
    // Reduces a booking to what both sides must agree on, as the app and the backend may differ in
    // other fields.
    const facts = (list: Booking[]) => list.map(({ id, state, endTime }) => [id, state, endTime]);
    const look = async () => {
      store.dispatch(getBookings());
      store.dispatch(map.getActivebookingVehicle());
      await pass(1000);
      const due = selectDueBooking(state());
      // With three bookings another may become due once the first is gone; that one counts as
      // undefined.
      return [facts(selectUpcomingBookings(state())), due?.id === first.id ? due.state : undefined];
    };
    const same = { ...bookings.describe(first), additions: [], reason: null, userGroupCode: null };
    store.dispatch(press(first.id, same as BookingRequest));
    await pass(2000);
    // Read from the backend after the action, and so correct for each kind of change.
    const truth = [facts(bookings.of(rider, ['APPROVED', 'DELIVERED'])), after];
    expect(await look()).toEqual(truth);

    // Removes the bookings behind the app's back, as if somebody else had done it.
    bookings.clear();
    expect(await look()).toEqual([[], undefined]);
  },
);

test.each(CHANGES)(
  'a poll that was on its way during %s does not undo it',
  async (_, press, after) => {
    const [{ id }] = await book();
    const late = { method: 'GET', delay: 4000, afterEffect: true };
    // The body is taken now, before the change, so at 4 seconds the poll brings a booking that is
    // out of date.
    app.world.answers.arrange({ ...late, path: '/bookings', body: selectDueBooking(state()) });
    app.store.dispatch(map.getActivebookingVehicle());
    await pass(1000);
    app.store.dispatch(press(id));
    await pass(8000);
    // By now 9 seconds have passed and the old answer has arrived.
    expect(selectDueBooking(state())?.state).toBe(after);
  },
);

test('a due booking shows even if each answer takes longer than the interval between polls', async () => {
  const [{ id }] = await book();
  // Takes the due booking out of the store, so that only a poll can bring it back.
  app.store.dispatch(map.getActivebookingVehicleSuccess(''));
  // Every poll is this slow. If a new poll dropped the one before it, no answer would ever be
  // used.
  app.world.answers.arrange({ method: 'GET', path: '/bookings', delay: 8000, times: 0 });
  app.store.dispatch(map.getRentalFor6sec());
  await pass(12_000);
  expect(selectDueBooking(state())?.id).toBe(id);
  // The slow answers would otherwise stay arranged for the tests that follow.
  app.world.answers.clear();
});

test('a list of rentals from before the pick-up does not remove the ride', async () => {
  const [{ id }] = await book();
  // The poll goes on waiting for this old list when the pick-up asks for a newer one.
  app.world.answers.arrange({ method: 'GET', path: '/rentals', delay: 4000, body: [] });
  app.store.dispatch(map.getActiveRental());
  app.store.dispatch(map.getRentalFor6sec());
  await pass(1000);
  app.store.dispatch(map.pickUpVehicle({ bookingId: id }));
  await pass(1000);
  let wasWiped = false;
  // Watches each change, because a later poll could restore the ride and hide that it had been
  // gone for a moment.
  const stop = app.store.subscribe(() => {
    wasWiped ||= state().map.allRentals.length === 0;
  });
  // The old, empty list arrives in this stretch, 4 seconds after it was asked for.
  await pass(6000);
  stop();
  expect({ wasWiped, isShown: showsRides(state()) }).toEqual({ wasWiped: false, isShown: true });
});

test('a due booking that the list lacks reloads the list; an equal one keeps its record; a deleted one leaves nothing', async () => {
  const { store, world } = app;
  // Leaves the app with a loaded list and nothing due. The next booking is added in the backend
  // alone, so the list lacks it until a poll finds it.
  await book({ state: 'CANCELED' });
  const [{ id }] = addBookings(world, app.rider);
  const poll = async () => {
    store.dispatch(map.getActivebookingVehicle());
    await pass(2000);
  };
  await poll();
  expect(ids(state().bookings.getBookings.bookings)).toEqual([id]);

  const held = selectDueBooking(state());
  await poll();
  // Compares identity, not content: a poll without news must keep the same object, or whatever
  // selects it would see a change.
  expect(selectDueBooking(state())).toBe(held);

  world.use(createBookings).clear();
  await poll();
  expect(state().map).toMatchObject({ stateBooking: '', activeBooking: { booking: '' } });
  expect(state().map.rental).toEqual({});
});

test('a list that can not be loaded is asked for once, not at every poll of the due booking', async () => {
  await book({ state: 'CANCELED' });
  addBookings(app.world, app.rider);
  // The list is asked for at "/bookings/", the due booking at "/bookings", so the polls themselves
  // still succeed.
  app.world.answers.arrange({ method: 'GET', path: '/bookings/', status: 500, times: 0 });
  app.store.dispatch(map.getRentalFor6sec());
  // Long enough for several polls, each of which finds a booking that the list lacks.
  await pass(30_000);
  app.world.answers.clear();
  expect(app.world.record.list({ method: 'GET', path: '/bookings/' })).toHaveLength(1);
});

test('a due booking is offered to a rider who was setting a pin of their own', async () => {
  // Set before the bookings are loaded, so the dialog has to appear in spite of this mode.
  app.store.dispatch(map.setModeApp('CUSTOM_LOCATION'));
  await book();
  expect(showsPickUpDialog(state())).toBe(true);
});

test('the notice names a booking within a day; once closed, it comes back only with a new list', async () => {
  // Chosen here, so the result doesn't depend on the mode an earlier test has left.
  app.store.dispatch(map.setModeApp('STATION_BASED'));
  // 25 hours is just outside the day and 23 just inside it.
  await book({ inMinutes: 25 * 60 });
  expect(selectIsNoticeOpen(state())).toBe(false);
  await book({ inMinutes: 23 * 60 });
  expect(selectIsNoticeOpen(state())).toBe(true);
  app.store.dispatch(map.closeUpcomingNotice());
  expect(selectIsNoticeOpen(state())).toBe(false);
  // Loads the same booking again: the new list, not a new booking, brings the notice back.
  app.store.dispatch(getBookings());
  await pass(1000);
  expect(selectIsNoticeOpen(state())).toBe(true);
  // A booking that is checked in already needs no notice, though the list is new here too.
  await book({ state: 'DELIVERED' });
  expect(selectIsNoticeOpen(state())).toBe(false);
});

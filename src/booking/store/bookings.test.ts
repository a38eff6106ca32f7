/*
 * Checks how bookings in the store keep in step with the backend when answers are late, lost or
 * refused, and how a draft becomes a request. The tests dispatch actions to a running app whose
 * backend is a sandbox, let a set time go by, and then compare the store with what the sandbox
 * holds. Faults are arranged for a path before the action that meets them. Helpers seed a booking,
 * build requests with default values and pretend that the rider is on a certain screen.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { type Begun, NavigationService, navigationRef } from '@/core/navigation';
import type { RouteName } from '@/core/navigation/names';
import type { Booking, BookingRequest } from '@/core/records/booking';
import type { BusinessMembership } from '@/core/records/business';
import type { Coordinates } from '@/core/records/geometry';
import type { Rental } from '@/core/records/rental';
import * as map from '@/map/store/actions';
import { selectRequirementsOf } from '@/map/store/selectors';
import { getAllBusinessesSuccess } from '@/profile/business/store/actions';
import { acceptTermsAndConditions } from '@/signin/store/actions';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import { type Step, testFaults } from '@/testing/faults';
import { createBookings } from '../../../sandbox/bookings/bookings';
import { createTerms } from '../../../sandbox/riders/terms';
import { roofRack } from '../filters/roofRack.fixture';
import {
  cancelBooking,
  clearCancelBookingErrors,
  getAvailableCategories,
  getBookingAdditions,
  getBookings,
  getBookingsSuccess,
} from './actions';
import { bookAnotherVehicle, changeBooking, extrasOf } from './flows';
import {
  selectAdditionsQuery,
  selectBookingRequest,
  selectChosenAdditions,
  selectOffersQuery,
} from './request';

const app = setUpApp();

const HOUR = 3_600_000;
/**
 * The first two are vehicle category ids, the third is a station id.
 */
const [CAR, VAN, LANTERN] = [15, 16, 21];
/**
 * Rounds the present up to a full hour and adds two days: at 10:20 this is 11:00 on the day after
 * tomorrow in UTC. The bookings thus lie in the future whenever the tests run.
 */
const first = Math.ceil(Date.now() / HOUR) * HOUR + 48 * HOUR;
/**
 * Hours are counted from that start, so `at(0)` to `at(2)` is a booking of two hours.
 */
const at = (hours: number) => new Date(first + hours * HOUR).toISOString();
/**
 * A personal booking of a car for two hours. `more` is spread last, so a test names just the
 * fields that matter to it.
 */
const request = (more: Partial<BookingRequest> = {}): BookingRequest => ({
  reason: null,
  branchId: LANTERN,
  startTime: at(0),
  endTime: at(2),
  vehicleCategoryId: CAR,
  userGroupCode: null,
  rentalType: 'PERSONAL',
  additions: [],
  ...more,
});

const sandbox = () => app.world.use(createBookings);
/**
 * Read from the sandbox and not from the store, and limited to approved bookings. A cancelled one
 * therefore drops out of the count.
 */
const upcoming = () => sandbox().of(app.rider, ['APPROVED']);
const state = () => app.store.getState();

/** Gives the rider just this booking, which the app is only beginning to load. */
function given(more?: Partial<BookingRequest>, held: Booking['state'] = 'APPROVED'): Booking {
  // The steps are in this order so that the list request is already under way when the booking is
  // added. Clearing first means that no booking of an earlier test is counted.
  sandbox().clear();
  app.store.dispatch(getBookingsSuccess([]));
  app.store.dispatch(getBookings());
  // `describe` gives the booking in the form in which the backend would answer, which the tests
  // hand to the app's own functions.
  return sandbox().describe(sandbox().add(app.rider, request(more), held));
}

/**
 * Reduces bookings to id, end and extras, the fields that these tests change. The JSON text makes
 * the comparison sensitive to order as well, so both lists must be sorted alike.
 */
const factsOf = (bookings: Booking[]) =>
  JSON.stringify(bookings.map((booking) => [booking.id, booking.endTime, extrasOf(booking)]));
const agrees = () => factsOf(state().bookings.getBookings.bookings) === factsOf(upcoming());

/**
 * Builds a test step for an edit: it seeds a booking in the given state, sends the changed fields
 * and looks in the sandbox for the result.
 */
const change = (held: Booking['state'], to: Partial<BookingRequest>): Step<Booking> => ({
  before: () => given({}, held),
  request: { path: '/bookings/*', method: 'PATCH' },
  press: ({ id }) => map.editBooking({ bookingId: id, params: request(to) }),
  // True once the sandbox holds the change. Comparing the number of extras is enough because the
  // seeded booking has none: after adding CHILD_SEAT the count goes from 0 to 1.
  count({ id }) {
    const { endTime, additions = [], reason = null } = sandbox().get(app.rider, id);
    const params = request(to);
    return (
      endTime === params.endTime &&
      additions.length === params.additions.length &&
      reason === params.reason
    );
  },
  agrees,
});

/** The rider looks at this screen, with this mark. */
function standOn(begun?: Begun, name: RouteName = 'BookingStack') {
  // Only the key and the name are given, hence the cast to the type of a full route.
  const route = { key: 'screen', name } as ReturnType<typeof navigationRef.getCurrentRoute>;
  const spies = [
    jest.spyOn(navigationRef, 'isReady').mockReturnValue(true),
    jest.spyOn(navigationRef, 'getCurrentOptions').mockReturnValue({ begun }),
    jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue(route),
    jest
      .spyOn(navigationRef, 'getRootState')
      .mockReturnValue({ routes: [route] } as ReturnType<typeof navigationRef.getRootState>),
  ];
  // Calls are recorded but lead nowhere, so a test can tell whether the app tried to move the
  // rider.
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  // Has to be called at the end of a test, or later ones would still see the pretended screen.
  const leave = () => {
    for (const spy of [...spies, navigate]) spy.mockRestore();
  };
  return { navigate, leave };
}

const vehicle = { branchId: LANTERN, categoryId: VAN };
/**
 * Differs from the default request in both vehicle and end, so a draft made from it cannot be
 * mistaken for one with default values.
 */
const chosen = { vehicle, startTime: at(0), endTime: at(30) };

// Each entry describes one write: how to prepare it, which request to disturb, how to press, and
// how to see its effect on both sides. The count looks at the sandbox, and `agrees` compares the
// store with it.
testFaults<Booking>(app, {
  // The further booking looks just like the first, which must not be taken for it if it was never made.
  'book a further vehicle': {
    before: () => given(),
    request: { path: '/bookings', method: 'POST' },
    press: ({ id }) => map.bookingVehicle(request({ linkedBookingId: id })),
    count: () => upcoming().length,
    // Matching lists are not enough here. The booking reported as made must also have an id other
    // than the first one's.
    agrees: (state, { id }) => agrees() && state.map.bookingVehicle.booking.id !== id,
  },
  'edit the extras': change('APPROVED', { additions: ['CHILD_SEAT'] }),
  'add the reason': change('APPROVED', { reason: 'Fair' }),
  extend: change('SUCCESSFUL', { endTime: at(5) }),
  cancel: {
    // `isTold` below reads the stored error, so one left by an earlier cancellation would count as
    // news of this one.
    before() {
      app.store.dispatch(clearCancelBookingErrors());
      return given();
    },
    request: { path: '/bookings/*', method: 'DELETE' },
    press: ({ id }) => cancelBooking({ bookingId: id }),
    count: () => upcoming().length === 0,
    agrees,
    shownBy: [getBookings()],
    isTold: ({ bookings }) => Boolean(bookings.cancelBooking.errors),
  },
});

test.each([
  ['a new booking', () => map.bookingVehicle(request())],
  [
    'an edit',
    () => map.editBooking({ bookingId: given().id, params: request({ endTime: at(5) }) }),
  ],
])(
  '%s that is refused for new terms asks for them, and works once they are accepted',
  async (_, press) => {
    app.world.use(createTerms).publish(LANTERN);
    // The action is built once and dispatched twice. The second attempt is the very same request,
    // and the edit case seeds its booking a single time.
    const confirm = press();
    app.store.dispatch(confirm);
    await pass(2000);
    expect(state().map.isModalTermsAndCond).toBe(true);
    app.store.dispatch(map.setModalTermsAndCond(false));
    app.store.dispatch(acceptTermsAndConditions({ branchId: LANTERN }));
    await pass(2000);
    app.store.dispatch(confirm);
    await pass(2000);
    // The refusal is shown as a question about the terms, so no alert may appear beside it.
    expect(dismissAlerts()).toEqual([]);
    expect(agrees()).toBe(true);
  },
);

test.each([
  ['even if the list could not be reloaded', false],
  ['also after a lost answer, from a backend that lists only the codes of the extras', true],
])('the next edit begins with the changes of the last one, %s', async (_, isAnswerLost) => {
  // The id is split off so that the rest can be put together with the new values into an answer
  // below.
  const { id, ...booked } = given();
  await pass(2000);
  const { answers } = app.world;
  // The list cannot be reloaded after the write, so the store has to learn of the change in some
  // other way.
  answers.arrange({ path: '/bookings/', method: 'GET', status: 500, body: '' });
  const params = request({ endTime: at(5), additions: ['CHILD_SEAT'] });
  if (isAnswerLost) {
    // The arranged answer lists the extras as bare codes, the form named in the test's title.
    const { endTime, additions } = params;
    const body = { id, ...booked, endTime, additions };
    // The edit takes effect in the sandbox but its answer is unreadable. Asking for the single
    // booking is then what reveals that it succeeded.
    answers.arrange({ path: '/bookings/*', method: 'PATCH', garbled: true, afterEffect: true });
    answers.arrange({ path: `/bookings/${id}`, method: 'GET', status: 200, body });
  }
  app.store.dispatch(map.editBooking({ bookingId: id, params }));
  await pass(2000);
  expect(agrees()).toBe(true);
  const [next] = state().bookings.getBookings.bookings;
  // Opening the next edit shows whether the stored booking is up to date, since the draft takes
  // its preselected extras from it.
  if (next) app.store.dispatch(changeBooking(next, { id: LANTERN }));
  expect(state().map.bookingData.preselectedAdditions).toEqual(['CHILD_SEAT']);
  app.store.dispatch(map.closeBookingDialog());
});

test('a booking that arrives after the rider has cancelled another and pressed again is made once', async () => {
  // Placed at hours 9 to 11, clear of the default request at 0 to 2, so that the two bookings
  // cannot be confused.
  const { id } = given({ startTime: at(9), endTime: at(11) });
  app.world.answers.arrange({ path: '/bookings', method: 'POST', delay: 50_000 });
  app.store.dispatch(map.bookingVehicle(request()));
  // The answer takes 50 seconds, and after 44 the rider has been alerted while the booking is
  // still on its way.
  await pass(44_000);
  expect(dismissAlerts()).toHaveLength(1);
  app.store.dispatch(cancelBooking({ bookingId: id }));
  await pass(2000);
  expect(upcoming()).toEqual([]);
  app.store.dispatch(map.bookingVehicle(request()));
  // With 46 seconds gone, the delayed booking lands about 4 seconds into these 10. The second
  // press must not add another to it.
  await pass(10_000);
  expect(upcoming()).toHaveLength(1);

  // Once the booking is made, the same one can be booked again.
  app.store.dispatch(map.bookingVehicle(request()));
  await pass(3000);
  expect(upcoming()).toHaveLength(2);
});

test('a rider who confirms again, though the booking is in their list by now, is told that they have it', async () => {
  sandbox().clear();
  app.world.answers.arrange({ path: '/bookings', method: 'POST', delay: 25_000 });
  app.store.dispatch(map.bookingVehicle(request()));
  // The 25 seconds of delay are over by now, so the booking exists in the sandbox although the
  // rider has been alerted.
  await pass(30_000);
  expect(dismissAlerts()).toHaveLength(1);
  // Brings the late booking into the store's list, where the second confirmation can find it.
  app.store.dispatch(getBookings());
  await pass(1000);
  app.store.dispatch(map.bookingVehicle(request()));
  await pass(3000);
  expect(dismissAlerts()).toEqual([expect.stringMatching(/^You have this booking already/)]);
  expect(upcoming()).toHaveLength(1);
});

test('a rider who has begun another booking meanwhile, or scans a code, is told of the first, and goes on', async () => {
  sandbox().clear();
  const { navigate, leave } = standOn('work');
  app.store.dispatch(map.bookingVehicle(request()));
  app.store.dispatch(map.openBookingFlow({ station: { id: 24 } }));
  // Opening the flow may navigate by itself. Clearing the record here leaves just the calls that
  // follow the booking's success.
  navigate.mockClear();
  await pass(3000);
  expect(dismissAlerts()).toEqual([expect.stringMatching(/^You have successfully booked/)]);
  // No navigation took place, and station 24 of the newly begun booking is still the selected one.
  expect([navigate.mock.calls, state().map.selectedBranch.id]).toEqual([[], 24]);
  leave();

  app.store.dispatch(map.closeBookingDialog());
  const scanner = standOn(undefined, 'Camera');
  // Other hours are used because the first booking, at 0 to 2, is in the list by now, and the same
  // request would be answered as a repeat.
  app.store.dispatch(map.bookingVehicle(request({ startTime: at(3), endTime: at(4) })));
  await pass(3000);
  expect([dismissAlerts().length, scanner.navigate.mock.calls]).toEqual([1, []]);
  scanner.leave();
});

test('a rider who is choosing the next return station when the booking succeeds stays there', async () => {
  sandbox().clear();
  const { navigate, leave } = standOn();
  app.store.dispatch(map.bookingVehicle(request()));
  // The rider moves on to this choice before the answer arrives, so the success finds them busy
  // with it.
  app.store.dispatch(map.openChooseEndStation({ id: 24 }));
  await pass(3000);
  expect(dismissAlerts()).toHaveLength(1);
  expect(navigate).not.toHaveBeenCalled();
  app.store.dispatch(map.chooseEndStation({ id: 31 }));
  app.store.dispatch(map.closeChooseEndStation());
  // Closing the choice drops the station picked in it, so the next one starts without a selection.
  expect(state().map.chooseEndStationOperation.endStation).toBeNull();
  leave();
});

test('a new flow keeps nothing of the one before, except the filters', () => {
  const filters = { map: { place_name: 'Lindmere' }, calendar: {}, additionalFilters: [] };
  app.store.dispatch(map.setBookingFilters(filters));
  app.store.dispatch(bookAnotherVehicle(given(), { id: LANTERN }));
  // Together with the further booking above and the pin below, this fills the draft with things
  // that a new flow must forget.
  app.store.dispatch(
    map.setBookingData({ endStation: { id: 31 }, additions: [{ code: 'CHILD_SEAT' }] }),
  );
  app.store.dispatch(map.setCustomLocationCoords([16.37, 48.2]));

  app.store.dispatch(map.openBookingFlow({ station: { id: LANTERN } }));
  expect(state().map.bookingData.vehicleCategoryId).toBeUndefined();
  app.store.dispatch(map.setBookingData(chosen));
  // The whole request is compared, and `toEqual` ignores undefined fields. A leftover return
  // station, pin or link to the first booking would therefore make it fail.
  expect(selectBookingRequest(state())).toEqual(
    request({ vehicleCategoryId: VAN, endTime: at(30) }),
  );
  expect(state().map.bookingFilters).toEqual(filters);
});

test("a further vehicle has the first one's payer, return station and pin, but extras of its own", () => {
  const startPosition = { coordinates: [16.37, 48.2] satisfies Coordinates };
  const business = { rentalType: 'BUSINESS', userGroupCode: 'LANG42', reason: 'Fair' } as const;
  const shared = { ...business, startPosition, endBranchId: 31 };
  // The first booking has an extra and the expected request has none, which shows that extras are
  // not passed on with the payer and the place.
  const booked = given({ ...shared, additions: ['CHILD_SEAT'] });
  app.store.dispatch(bookAnotherVehicle(booked, { name: 'Pin' }));
  app.store.dispatch(
    map.setBookingData({ vehicle: { branchId: booked.branchId, categoryId: CAR } }),
  );
  // `toMatchObject` compares the listed fields alone, so times, which are not set here, do not
  // matter.
  expect(selectBookingRequest(state())).toMatchObject({
    ...shared,
    additions: [],
    linkedBookingId: booked.id,
  });
});

test('the rider never pays for changes to a business booking, even if the backend does not name the company', () => {
  // Taking out `group` imitates an answer that does not name the company; the booking still says
  // that it is a business one.
  const { group: _, ...answer } = given({ rentalType: 'BUSINESS', userGroupCode: 'LANG42' });
  // Nor does it name the vehicle.
  const booked = { ...answer, rental: { currency: 'EUR' } as Rental };
  const prolong = { minProlongationDate: booked.endTime, maxProlongationDate: at(9) };
  // Opens an edit and then a further booking, chooses a vehicle in each and returns who would pay
  // for both.
  const payers = () =>
    [changeBooking(booked, {}, prolong), bookAnotherVehicle(booked, {})].map((opening) => {
      app.store.dispatch(opening);
      app.store.dispatch(map.setBookingData({ vehicle: { ...vehicle, pricing: {} } }));
      const { rentalType, userGroupCode } = selectBookingRequest(state()) ?? {};
      return [rentalType, userGroupCode];
    });
  // Without a known membership the code is null, but the type stays BUSINESS and does not fall
  // back to personal.
  const unnamed = ['BUSINESS', null];
  expect(payers()).toEqual([unnamed, unnamed]);
  // Kept so that the rider's memberships can be put back at the end, since the test replaces them.
  const lists = state().business.getAllBusinesses;
  const memberships = [{ code: 'LANG42' } as BusinessMembership];
  app.store.dispatch(getAllBusinessesSuccess({ ...lists, memberships }));
  const named = ['BUSINESS', 'LANG42'];
  expect(payers()).toEqual([named, named]);
  app.store.dispatch(getAllBusinessesSuccess(lists));
});

test('"Same Location" is where the vehicle stands, even if that is not the searched station', () => {
  const [asked, other, chosenEnd] = [{ id: LANTERN }, { id: 24 }, { id: 31 }];
  // The draft names the return station and the station it was searched at; the return counts as
  // the same location when the two ids are equal.
  const toEnd = (endStation: { id: number }) =>
    map.openBookingFlow({ station: asked, draft: { endStation, branchId: asked.id } });
  // Opens a flow, takes a vehicle from station 24 instead of the searched one, and returns where
  // the request would have it brought back.
  const endAfter = (opening: UnknownAction) => {
    app.store.dispatch(opening);
    app.store.dispatch(map.openBookingDialog(other));
    app.store.dispatch(
      map.setBookingData({ ...chosen, vehicle: { branchId: other.id, categoryId: VAN } }),
    );
    return selectBookingRequest(state())?.endBranchId;
  };
  const booked = given({ endBranchId: asked.id });
  // A return to the searched station 21 follows the vehicle to 24, in a new booking and in an edit
  // alike. Station 31 was chosen on purpose and stays.
  expect([toEnd(asked), toEnd(chosenEnd), changeBooking(booked, asked)].map(endAfter)).toEqual([
    other.id,
    chosenEnd.id,
    other.id,
  ]);
});

test("whoever has booked a station's last van can still edit that booking", async () => {
  const booked = given({ vehicleCategoryId: VAN });
  // Asks for the offers between hours 1 and 3, which overlap the van's booking at 0 to 2, and
  // looks for a free van at the station.
  const isVanOffered = async (opening: UnknownAction) => {
    app.store.dispatch(opening);
    app.store.dispatch(map.setBookingData({ startTime: at(1), endTime: at(3) }));
    const query = selectOffersQuery(state(), { station: { id: LANTERN } });
    if (query) app.store.dispatch(getAvailableCategories(query));
    await pass(2000);
    return state().bookings.availableCategories.categories.some(
      ({ branchId, categoryId, notAvailable }) =>
        branchId === LANTERN && categoryId === VAN && !notAvailable,
    );
  };
  // For anyone else the van is taken. The edit must get a different answer for the same hours,
  // because its own booking should not count against it.
  expect(await isVanOffered(map.openBookingFlow({ station: { id: LANTERN } }))).toBe(false);
  expect(await isVanOffered(changeBooking(booked, { id: LANTERN }))).toBe(true);
});

test('an edit keeps its extras until the rider changes them, and waits for their prices at the new time', async () => {
  // Gives undefined while the chosen extras are not settled, and otherwise one price for each of
  // them.
  const estimates = () =>
    selectChosenAdditions(state())?.map(
      ({ pricingInformation }) => pricingInformation?.estimation?.gross,
    );
  app.store.dispatch(changeBooking(given({ additions: ['CHILD_SEAT'] }), { id: LANTERN }));
  app.store.dispatch(map.setBookingData(chosen));
  // The extra is known from the booking but has no price for the new time yet, so there is no
  // request to send either.
  expect([estimates(), selectBookingRequest(state())]).toEqual([undefined, undefined]);

  const query = selectAdditionsQuery(state());
  if (query) app.store.dispatch(getBookingAdditions(query));
  await pass(2000);
  expect(estimates()).toEqual([9]);
  expect(selectBookingRequest(state())?.additions).toEqual(['CHILD_SEAT']);
  // A new end makes the loaded price out of date, and the estimate is withdrawn until the extras
  // are asked for again.
  app.store.dispatch(map.setBookingData({ endTime: at(3) }));
  expect(estimates()).toBeUndefined();
});

test('the newest answer for a station and category says what the rider lacks there', async () => {
  const path = '/rentals/requirements';
  const lacks = [{ rentalRequirement: 'CARD', message: '' }];
  // This first answer is slow and says that nothing is lacking. It arrives at about 3 seconds,
  // after the newer one asked for at half a second.
  app.world.answers.arrange({ path, delay: 3000, body: [] });
  app.store.dispatch(map.getRentalRequirements(LANTERN, VAN));
  await pass(500);
  app.world.answers.arrange({ path, body: lacks });
  app.store.dispatch(map.getRentalRequirements(LANTERN, VAN, at(0), at(30), 'LANG42'));
  // A third question concerns station 24. It is newer still, but must not replace the answer for
  // the other station.
  app.world.answers.arrange({ path, delay: 1000, body: [] });
  app.store.dispatch(map.getRentalRequirements(24, VAN, at(0), at(30), 'LANG42'));
  await pass(5000);
  const lackedAt = (branchId: number) =>
    selectRequirementsOf(state(), { branchId, categoryId: VAN });
  // The late empty answer has not overwritten the newer one for Lantern Square, and each station
  // keeps its own result.
  expect([lackedAt(LANTERN), lackedAt(24)]).toEqual([lacks, []]);
  expect(state().map.rentalRequirements.inProgress).toBe(false);
});

describe('filters', () => {
  const filters = {
    map: {},
    calendar: { startTime: at(0), endTime: at(2) },
    additionalFilters: roofRack,
  };
  // Gives the ids of stations with at least one matching vehicle; `flatMap` drops the others
  // because they return an empty array.
  const matching = () =>
    state().bookings.availableStations.stations.flatMap(({ branch, availableCategories }) =>
      availableCategories.length ? branch.id : [],
    );

  test('a search for a roof rack leaves the stations with a free vehicle that has one', async () => {
    // Books the van for the same two hours that the filter asks for, so it is not free for the
    // search.
    given({ vehicleCategoryId: VAN });
    app.store.dispatch(map.setBookingFilters(filters));
    await pass(2000);
    // Lantern Square has one too, on the van that is booked.
    expect(matching()).toEqual([25, 27, 29, 31]);
  });

  test('the answer for filters that are cleared meanwhile is dropped', async () => {
    app.world.answers.arrange({ path: '/bookings/available-stations', delay: 3000 });
    app.store.dispatch(map.setBookingFilters(filters));
    // One second into a three-second answer, so the filters are cleared while the search is still
    // running.
    await pass(1000);
    app.store.dispatch(map.clearBookingFilters());
    await pass(5000);
    // Long after the answer was due the list is still empty, and the loading mark has been taken
    // back as well.
    expect(state().bookings.availableStations).toMatchObject({ stations: [], inProgress: false });
  });
});

/*
 * Checks that closing the app, or signing out and in, in the middle of a request neither repeats a
 * purchase nor loses track of it. The usual path is to begin anew, delay an answer, dispatch a
 * press, bring the app back before that answer is due, and then press again or look at the state.
 * Results are read from the sandbox backend, the store and the alerts. The waiting times depend on
 * the arranged delays, so a change to one needs a look at the other.
 */
import { getBookings } from '@/booking/store/actions';
import * as map from '@/map/store/actions';
import { openPaypal, payUnpaidInvoices, requestUnpaidInvoices } from '@/payments/store/actions';
import {
  selectAwaitedSource,
  selectIsPaymentOpen,
  selectUnpaidInvoices,
} from '@/payments/store/selectors';
import { isAuthorized } from '@/signin/store/selectors';
import { dismissAlerts, moveTo, pass, setUpApp } from '@/testing/app';
import { createMembership } from '@/wallet/store/actions';
import {
  beginAnew,
  openShop,
  orderAtBank,
  orderOf,
  SAVER,
  signInAgain,
} from '@/wallet/store/wallet.fixture';
import { createBookings } from '../../sandbox/bookings/bookings';
import { createInvoices } from '../../sandbox/payments/invoices';
import { createOutsidePages } from '../../sandbox/payments/pages';
import { createRentals } from '../../sandbox/rentals/rentals';
import { chargesOf, KICK_SCOOTER, plainVehicle } from '../../sandbox/wallet/wallet.fixture';
import { booking, HOUR, start } from './booking.fixture';

const app = setUpApp({ rider: false, tenant: 'harbour' });

const charges = () => chargesOf(app.world, app.rider).length;
const reserved = () => app.world.use(createRentals).of(app.rider, ['RESERVATION']);
/**
 * Rounding absorbs the seconds that a test takes: 29 minutes and 40 seconds count as 30. Without a
 * reservation the result is NaN, which matches no expected count.
 */
const minutesLeft = () =>
  Math.round((Date.parse(reserved()[0]?.endTime ?? '') - Date.now()) / 60_000);

interface Purchase {
  path: string;
  /**
   * Runs two seconds ahead of the first press, so that whatever it requests can reach the store in
   * time.
   */
  before?(): unknown;
  press(): { type: string };
  /** How much the rider has of it. */
  count(): number;
  /**
   * What count gives after a single purchase, 1 if left out. It is needed where count measures an
   * amount instead of a number of purchases.
   */
  once?: number;
}

const purchases: Record<string, Purchase> = {
  credit: {
    path: '/packages/buy',
    press: () => orderOf('CREDIT_12'),
    count: charges,
  },
  'a pass': {
    path: '/packages/buy',
    press: () => orderOf('PASS_DAY', { timePass: true }),
    count: charges,
  },
  'a membership': {
    path: '/subscriptions/buy/*',
    before: () => app.world.settings.set('user.accounts', { subscriptions: { active: true } }),
    press: () => createMembership({ subscription: SAVER }),
    count: charges,
  },
  'an invoice': {
    path: '/invoices/retry',
    // Issues the invoice in the backend and lets the app load it, because the press below decides
    // by the unpaid invoices in the store.
    before() {
      const invoice = { rider: app.rider, title: 'Ride', amountInCents: 320, isPaid: false };
      app.world.use(createInvoices).issue(invoice);
      app.store.dispatch(requestUnpaidInvoices());
    },
    // The rider can pay only while an unpaid invoice shows.
    press: () =>
      selectUnpaidInvoices(app.store.getState()).length
        ? payUnpaidInvoices()
        : requestUnpaidInvoices(),
    count: charges,
  },
  'a booking': {
    path: '/bookings',
    // Frees the few vehicles of this kind.
    before: () => app.world.use(createBookings).clear(),
    press: () => map.bookingVehicle(booking),
    count: () => app.world.use(createBookings).of(app.rider, ['APPROVED']).length,
  },
  'more minutes': {
    path: '/rentals/*/buy-reservation',
    // The reservation is made directly in the backend, so the app has to fetch it before it can
    // extend it.
    before() {
      const vehicleId = plainVehicle(app.world, KICK_SCOOTER).id;
      const request = { vehicleId, startRentalState: 'RESERVATION' } as const;
      app.world.use(createRentals).create(app.rider, request);
      app.store.dispatch(map.getActiveRental());
    },
    // One extension has to leave 30 minutes in all. A second one would add another 15 and give 45.
    press: () => map.extendReservationTime({ rentalId: reserved()[0]?.id ?? 0, time: 15 }),
    count: minutesLeft,
    once: 30,
  },
};

const reopen = () => app.reopen();
/**
 * Serves both as a test's title and as the condition that makes the backend ignore keys, so the
 * two places must share it.
 */
const KEYS_IGNORED = 'already bought from a backend that ignores keys';

describe.each(Object.entries(purchases))('%s', (_, { path, before, press, count, once = 1 }) => {
  // With afterEffect the purchase is made at once and only its answer is late. Without it, the
  // purchase itself is still open when the app goes away 4 seconds after the press.
  test.each([
    ['already bought when the app is closed', { delay: 6000, afterEffect: true }, reopen],
    [KEYS_IGNORED, { delay: 6000, afterEffect: true }, reopen],
    ['still being bought when the app is closed', { delay: 12_000 }, reopen],
    ['still being bought when the rider signs out and in', { delay: 12_000 }, signInAgain],
  ])('%s, and then ordered again, is bought once', async (name, late, comeBack) => {
    await beginAnew(app);
    // Set in every run, so that the value from one case does not reach the next.
    app.world.answers.ignoresKeys = name === KEYS_IGNORED;
    before?.();
    await pass(2000);
    app.world.answers.arrange({ path, method: 'POST', ...late });
    app.store.dispatch(press());
    await pass(4000);
    await comeBack(app);
    // The press for an invoice depends on the list in the store, so the list is loaded again
    // before the second press.
    app.store.dispatch(requestUnpaidInvoices());
    await openShop(app);
    app.store.dispatch(press());
    await pass(15_000);
    // Only alerts that begin with 'Error' count as complaints. Other messages to the rider are
    // allowed.
    const complaints = dismissAlerts().filter((text) => text.startsWith('Error'));
    expect([count(), complaints]).toEqual([once, []]);
  });
});

test('credit is bought once, even if another branch is the closest after the restart', async () => {
  await beginAnew(app);
  const buy = orderOf('CREDIT_12');
  app.world.answers.arrange({ path: '/packages/buy', delay: 12_000 });
  app.store.dispatch(buy);
  await pass(4000);
  await app.reopen();
  app.store.dispatch(moveTo(3));
  await pass(2000);
  // About 6 seconds after the first press, the delayed order is still open, so both orders overlap
  // although the closest branch has changed.
  app.store.dispatch(buy);
  await pass(15_000);
  dismissAlerts();
  expect(charges()).toBe(1);
});

test('after a booking whose answer was lost has been moved, the first time can be booked again', async () => {
  await beginAnew(app);
  app.world.answers.arrange({ path: '/bookings', method: 'POST', delay: 6000, afterEffect: true });
  app.store.dispatch(map.bookingVehicle(booking));
  await pass(4000);
  await app.reopen();
  app.store.dispatch(getBookings());
  // Gives the app time to learn from the backend about the booking whose answer it never got.
  await pass(2000);
  const booked = () => app.world.use(createBookings).of(app.rider, ['APPROVED']);
  const later = new Date(start + 24 * HOUR).toISOString();
  const params = {
    ...booking,
    startTime: later,
    endTime: new Date(start + 26 * HOUR).toISOString(),
  };
  app.store.dispatch(map.editBooking({ bookingId: booked()[0]?.id ?? 0, params }));
  await pass(2000);
  // The first booking now lies 24 hours later, so this is a new wish for a free time and must not
  // be taken for a repeat of the old one.
  app.store.dispatch(map.bookingVehicle(booking));
  await pass(3000);
  dismissAlerts();
  expect(booked().map(({ startTime }) => startTime)).toEqual([later, booking.startTime]);
});

test('a rider who books the same time again is first told so, and can then make a second booking', async () => {
  await beginAnew(app);
  const startTime = new Date(start + 12 * HOUR).toISOString();
  const endTime = new Date(start + 14 * HOUR).toISOString();
  const press = () => map.bookingVehicle({ ...booking, startTime, endTime });
  app.world.answers.arrange({ path: '/bookings', method: 'POST', delay: 6000, afterEffect: true });
  app.store.dispatch(press());
  await pass(4000);
  await app.reopen();
  app.store.dispatch(getBookings());
  await pass(2000);
  const count = () => app.world.use(createBookings).of(app.rider, ['APPROVED']).length;
  // Makes the same press each time and returns the alerts together with the number of bookings, so
  // the two calls below show how the second differs.
  const book = async () => {
    app.store.dispatch(press());
    await pass(10_000);
    return [dismissAlerts(), count()];
  };
  // The first press after the restart only informs the rider and leaves one booking. The next one
  // goes through without an alert and makes it two.
  expect(await book()).toEqual([[expect.stringContaining('You have this booking already')], 1]);
  expect(await book()).toEqual([[], 2]);
});

test('a rider stays signed in if the app is closed while their session is being renewed', async () => {
  await beginAnew(app);
  // The backend renews the session, but its answer never arrives, so the app comes back with only
  // what it had stored before.
  app.world.answers.arrange({ path: '/refresh-token', hang: true, afterEffect: true });
  // An expiry long past makes the app renew its session when the next request is sent.
  localStorage.setItem('secure:EXPIRES', '1');
  app.store.dispatch(requestUnpaidInvoices());
  await pass(2000);
  await app.reopen();
  await pass(5000);
  expect([isAuthorized(app.store.getState()), dismissAlerts()]).toEqual([true, []]);
  // One renewal was lost with the closed app, and the second is the one made after the restart.
  expect(app.world.record.list({ path: '/refresh-token' })).toHaveLength(2);
});

/** Answers with the pages that the app has opened outside. */
function watchPages(opening = Promise.resolve()) {
  const { links } = require('@/platform/links') as typeof import('@/platform/links');
  // Spying again on a method that is already spied on gives the same mock, so the reset keeps the
  // calls of an earlier test out of the list.
  const open = jest.spyOn(links, 'open').mockReset().mockReturnValue(opening);
  // The list is read when the returned function is called, so pages opened in the meantime are
  // included. An address without a page name gives an empty text.
  return () => open.mock.calls.map(([address]) => /page_\w+/.exec(address)?.[0] ?? '');
}

test('a sign-up fee through a bank is charged once, and the app still waits for it after it was closed', async () => {
  await beginAnew(app, { signupFeeSettled: false, paymentState: 'NONE' });
  app.rider.paymentSources = [];
  const pay = orderAtBank('SIGNUP_BASIC');
  app.world.answers.arrange({ path: '/packages/buy', delay: 6000 });
  app.store.dispatch(pay);
  await pass(4000);
  await app.reopen();
  await openShop(app);
  // The phone stops the app as soon as the bank's page is in front.
  const pages = watchPages(new Promise(() => {}));
  app.store.dispatch(pay);
  await pass(6000);
  await app.reopen();
  expect(selectIsPaymentOpen(app.store.getState())).toBe(true);
  // Confirms each page that was opened, so if the two orders had led to two payments, more than
  // one charge would appear below.
  for (const page of pages()) app.world.use(createOutsidePages).find(page)?.confirm({});
  expect(chargesOf(app.world, app.rider)).toEqual([500]);
});

test('an app that was closed still knows that a payment source is being added', async () => {
  await beginAnew(app);
  const pages = watchPages();
  app.store.dispatch(openPaypal({}));
  await pass(2000);
  expect(pages()).toHaveLength(1);
  await app.reopen();
  // An empty object still means that a source is awaited. A forgotten one would be undefined or
  // null and fail here.
  expect(selectAwaitedSource(app.store.getState())).toEqual({});
});

test('a ride shows even if the app is closed right after "Rent"', async () => {
  await beginAnew(app);
  app.world.answers.arrange({ path: '/rentals', method: 'POST', delay: 15_000 });
  const vehicleId = plainVehicle(app.world, KICK_SCOOTER).id;
  app.store.dispatch(map.createReservation({ vehicleId, startRentalState: 'ACTIVE' }));
  await pass(3000);
  await app.reopen();
  app.store.dispatch(map.getRentalFor6sec());
  await pass(8000);
  // At about 11 seconds the delayed request has not made the ride yet. It does so at 15, and the
  // app must then find it without a further action from the test.
  expect(app.store.getState().map.rental?.state).toBeUndefined();
  await pass(12_000);
  expect(app.store.getState().map.rental?.state).toBe('ACTIVE');
});

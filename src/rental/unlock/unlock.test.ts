/*
 * Tests the plain functions behind an unlock, without rendering anything: how a code is cut from a
 * text, which request a code leads to, and which accounts can pay. Each case changes a fresh state
 * and compares the result with its row in a table.
 */
import type { BusinessGroup, BusinessMembership } from '@/core/records/business';
import type { Rental } from '@/core/records/rental';
import { createReservation, rentalOperation } from '@/map/store/actions';
import { freshState } from '@/testing/state';
import { type Account, selectAccounts } from './account';
import { codeIn, selectCodeLength } from './code';
import { requestFor } from './request';

// An address yields its last characters: 4 digits make '1234' of 'AB1234'. The setting may also be
// a text, as the minus sign in `codeIn` turns '6' into -6.
test.each([
  ['https://rides.example/vehicle/AB1234', 4, '1234'],
  ['https://rides.example/vehicle/AB1234', '6', 'AB1234'],
  ['XY12AB', 4, '12AB'],
  ['XYAB12', 4, 'XYAB12'],
])('%s with %p digits is the code %s', (text, numberOfDigits, code) => {
  const state = freshState();
  Object.assign(state.auth.settings['qr.code'], { numberOfDigits });
  expect(codeIn(text, selectCodeLength(state))).toBe(code);
});

const account: Account = { type: 'PERSONAL', userGroupCode: null, source: 'INTERNAL' };

// A reservation of 1001 starts even with the code 2002, because being reserved is enough. A
// running ride answers only to its own code, so 2002 becomes a further rental. With the setting
// off, nothing held is started.
test.each([
  [true, 'RESERVATION', '1001', 'starts'],
  [true, 'RESERVATION', '2002', 'starts'],
  [true, 'ACTIVE', '1001', 'starts'],
  [true, 'ACTIVE', '2002', 'creates'],
  [true, 'APPROVED', '1001', 'creates'],
  [false, 'RESERVATION', '1001', 'creates'],
])('with qrUnlock %s and 1001 held as %s, the code %s %s', (qrUnlock, held, vehicleCode, does) => {
  const state = freshState();
  state.auth.settings.rental.qrUnlock = qrUnlock;
  state.map.rental = { id: 7, state: held, vehicle: { code: '1001' } } as Rental;
  // The handlers passed above are empty and add no fields, so the expected actions can be built
  // without them.
  expect(requestFor(state, { vehicleCode, account }, {})).toEqual(
    does === 'starts'
      ? rentalOperation({ rentalId: 7, state: 'START', vehicleCode })
      : createReservation({ vehicleCode, startRentalState: 'ACTIVE', ...account }),
  );
});

/**
 * Type, source and group code in one text, as the last test prints them. A missing group code
 * appears as 'null'.
 */
const personal = 'PERSONAL INTERNAL null';
const tavik = 'PERSONAL TAVIK null';

// A group the rider has joined comes before their own. The order of the accounts counts too,
// because the wording of the question depends on it.
test.each([
  ['no group', {}, [personal]],
  ['a group of their own', { owns: true }, [personal, 'BUSINESS null OWN']],
  ['both kinds of group', { owns: true, belongs: true }, [personal, 'BUSINESS null JOINED']],
  ['a group and Tavik', { owns: true, isTavik: true }, [personal, 'BUSINESS null OWN', tavik]],
  ['Tavik and no card', { owns: true, isTavik: true, hasNoCard: true }, [tavik]],
])('who can pay for a rider with %s', (_, rider: Record<string, boolean>, accounts) => {
  const state = freshState();
  // On for every row, so the rider's groups and sign-in decide the result.
  state.auth.settings['user.accounts'].businessAccounts.active = true;
  Object.assign(state.auth.getCustomer.customer, {
    signInMethods: [rider.isTavik ? 'TAVIK' : 'EMAIL'],
    paymentSourceIsAvailable: !rider.hasNoCard,
  });
  Object.assign(state.business.getAllBusinesses, {
    businesses: rider.owns ? [{ code: 'OWN' } as BusinessGroup] : [],
    memberships: rider.belongs ? [{ code: 'JOINED' } as BusinessMembership] : [],
  });
  expect(
    selectAccounts(state).map(({ account: a }) => `${a.type} ${a.source} ${a.userGroupCode}`),
  ).toEqual(accounts);
});

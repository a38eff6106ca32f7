/*
 * Each case starts from a fresh state with vehicle 7 selected and applies one change function to
 * it. The first table then reads the state through `selectOffer` and `heightOf`, the second
 * through `selectPayer`. The helpers between return such change functions or are ones themselves,
 * so `all` can chain several into a single case. They write straight into the state, without
 * actions or reducers. Expected values are partial: a row checks only the fields that it names.
 */
import type { Rental } from '@/core/records/rental';
import type { Vehicle } from '@/core/records/vehicle';
import type { RootState } from '@/core/store/state';
import { freshState, hold } from '@/testing/state';
import { selectPayer } from '../payer';
import { heightOf, type Offer, selectOffer, selectTallestOffer } from './offer';

/**
 * Branch 2 and category 3 have to agree with the entries in `commands` and `lacksCard`, or those
 * changes would not touch this vehicle.
 */
const vehicle = { id: 7, branchId: 2, categoryId: 3 } as Vehicle;
/**
 * Shares the category with `vehicle`, so only the id can tell whose reservation it is.
 */
const other = { id: 8, categoryId: 3 } as Vehicle;
const rentalOf = (state: string, rented: Vehicle) => ({ id: 1, state, vehicle: rented }) as Rental;

function stateWith(change: (state: RootState) => void): RootState {
  // A new state per case, since the changes mutate it. The vehicle is selected first, so a change
  // could still replace it.
  const state = freshState();
  state.map.selectedSharingVehicle = vehicle;
  change(state);
  return state;
}

const commands =
  (...names: string[]) =>
  (state: RootState) => {
    // A category that lists no commands counts as offering all of them. With `commands('locate')`
    // the list lacks 'reservation', so the action becomes 'rent' although nothing is reserved, and
    // `canLocate` stays false because that also needs a reservation.
    state.map.vehiclesCategories.categories = [
      { id: 3, name: 'Moped', appProperties: { commands: names } },
    ];
  };
const holds = (rental: Rental) => (state: RootState) => hold(state, rental);
/** What the map still has of a rental that is over. */
const leaves = (rental: Partial<Rental> | null) => (state: RootState) => {
  // Sets `map.rental` alone, without `hold`. Null, CANCELLED and EXPIRED must all leave the
  // vehicle open to a new reservation.
  state.map.rental = rental;
};
const booked =
  (state: string) =>
  ({ map }: RootState) => {
    // Replaces the booking and keeps the other fields of `activeBooking`. The cases expect
    // APPROVED to count as due and EXPIRED not to.
    Object.assign(map.activeBooking, { booking: { id: 5, state } });
  };
const isDue = booked('APPROVED');
const lacksCard = ({ auth: { settings }, map }: RootState) => {
  // Requirements show only with this setting on and a list that isn't empty, so both are set here.
  settings.rental.displayRentalRequirements = true;
  // The first entry has the same branch but another category and an empty list: a lookup that went
  // by branch alone could stop there and find nothing missing.
  map.rentalRequirements.requirements = [
    { branchId: 2, categoryId: 4, requirementsArray: [] },
    {
      branchId: 2,
      categoryId: 3,
      requirementsArray: [{ rentalRequirement: 'PAYMENT_SOURCE', message: '' }],
    },
  ];
};
const isPartner = (paymentSourceIsAvailable: boolean) => (state: RootState) => {
  // Without a payment source of their own, riders have only the partner to pay, so no accounts are
  // offered. With one, partner and rider are both possible.
  const customer = { signInMethods: ['TAVIK'], paymentSourceIsAvailable };
  Object.assign(state.auth.getCustomer.customer, customer);
};
/**
 * Decides whether requirements still count while a business pays: false lifts them, true keeps
 * them.
 */
const ridesForBusiness =
  (checkRentalRequirements = false) =>
  (state: RootState) => {
    state.auth.settings['user.accounts'].businessAccounts.active = true;
    const lists = state.business.getAllBusinesses;
    lists.businesses = [{ id: 1, name: 'Own', code: 'OWN', email: '', checkRentalRequirements }];
    lists.memberships = [{ code: 'MEMBER', name: 'Other', approvalState: 'APPROVED' }];
  };
/**
 * 'business' and 'TAVIK' choose those payers; a wallet such as '17' leaves the rider paying.
 */
const pays = (account: string) => (state: RootState) => {
  state.payment.selectedBalance = account;
};

const all =
  (...changes: ((state: RootState) => void)[]) =>
  (state: RootState) => {
    // Runs from left to right on the same state, so a later change wins where two write the same
    // field.
    for (const change of changes) change(state);
  };

// Heights are 250 plus 75 for each card. A business that checks its riders shows the accounts and
// the requirements: 250 + 2 × 75 = 400. A due booking hides the other cards, which leaves 250 + 75
// = 325.
test.each<[string, (state: RootState) => void, Partial<Offer> & { height?: number }]>([
  ['nothing is held', () => {}, { action: 'reserve', canLocate: false, height: 250 }],
  ['a ride has just ended', leaves(null), { action: 'reserve' }],
  ['it is reserved', holds(rentalOf('RESERVATION', vehicle)), { action: 'rent', canLocate: true }],
  ['another one is reserved', holds(rentalOf('RESERVATION', other)), { action: 'reserve' }],
  ['its reservation was cancelled', leaves(rentalOf('CANCELLED', vehicle)), { action: 'reserve' }],
  ['its reservation has run out', leaves(rentalOf('EXPIRED', vehicle)), { action: 'reserve' }],
  ['a booking waits to be picked up', isDue, { action: 'booking', height: 325 }],
  ["a booking can't be picked up any more", booked('EXPIRED'), { action: 'reserve' }],
  [
    'another one is reserved beside that booking',
    all(isDue, holds(rentalOf('RESERVATION', other))),
    { action: 'reserve' },
  ],
  ['it can only be rented at once', commands('locate'), { action: 'rent', canLocate: false }],
  [
    'it is reserved and cannot be located',
    all(commands('reservation'), holds(rentalOf('RESERVATION', vehicle))),
    { action: 'rent', canLocate: false },
  ],
  [
    'the rider lacks a card',
    lacksCard,
    { action: 'requirements', hasRequirements: true, height: 325 },
  ],
  [
    'a partner pays for riders without a card',
    all(lacksCard, isPartner(false)),
    { action: 'reserve', hasRequirements: false, accounts: undefined },
  ],
  [
    'the partner or the rider may pay',
    isPartner(true),
    { accounts: { business: false, tavik: true }, height: 325 },
  ],
  [
    'an employer pays',
    all(lacksCard, ridesForBusiness(), pays('business')),
    { action: 'reserve', accounts: { business: true, tavik: false } },
  ],
  [
    'a business pays, and the rider’s own one checks its riders',
    all(lacksCard, ridesForBusiness(true), pays('business')),
    { action: 'requirements', height: 400 },
  ],
  [
    'an employer pays for the reservation',
    all(
      lacksCard,
      ridesForBusiness(),
      holds({ ...rentalOf('RESERVATION', vehicle), type: 'BUSINESS' }),
    ),
    { action: 'rent' },
  ],
  [
    'who pays was settled with the reservation',
    all(ridesForBusiness(), isPartner(true), holds(rentalOf('RESERVATION', vehicle))),
    { accounts: undefined },
  ],
])('what the sheet offers when %s', (_, change, offer) => {
  const state = stateWith(change);
  const offered = selectOffer(state);
  // The height joins the offer so that one match covers both. A row with `accounts: undefined`
  // does check that no choice is offered.
  expect({ ...offered, height: heightOf(offered) }).toMatchObject(offer);
  // The map's buttons stay above the tallest sheet. Beside a due booking, no vehicle shows its reward or discount.
  expect(heightOf({ ...offered, hasBenefit: !offered.isBookingDue })).toBeLessThanOrEqual(
    selectTallestOffer(state),
  );
});

// The last two rows leave out `userGroupCode`, so it isn't checked there. The partner without a
// choice must pay even though no balance is selected.
test.each<[string, (state: RootState) => void, object]>([
  ['the rider', () => {}, { type: 'PERSONAL', source: 'INTERNAL', userGroupCode: null }],
  [
    'the employer',
    all(ridesForBusiness(), pays('business')),
    { type: 'BUSINESS', source: 'INTERNAL', userGroupCode: 'MEMBER' },
  ],
  [
    'the partner',
    all(isPartner(true), pays('TAVIK')),
    { type: 'PERSONAL', source: 'TAVIK', userGroupCode: null },
  ],
  ['the partner, without a choice', isPartner(false), { type: 'PERSONAL', source: 'TAVIK' }],
  ['the rider, with a wallet chosen', pays('17'), { type: 'PERSONAL', source: 'INTERNAL' }],
])('%s pays', (_, change, payer) => {
  expect(selectPayer(stateWith(change))).toMatchObject(payer);
});

/*
 * Renders the sheets for a reservation and for its extension, and checks when the rider's choices
 * are open, locked or lost. The cases prepare a plain state from `signedIn` before `show`, and
 * change it afterwards only by pressing or by dispatching to the store that `show` returns. What
 * the rider can do is read from the roles and the disabled state on the screen.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import type { PaymentSource } from '@/core/records/payment';
import type { Rental } from '@/core/records/rental';
import type { Vehicle } from '@/core/records/vehicle';
import * as map from '@/map/store/actions';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { freshState, hold } from '@/testing/state';
import { ExtendReservationModal } from './ExtendReservationModal';
import { SharingModal } from './SharingModal';

/**
 * The pricings below name the same vehicle as text, '7'.
 */
const vehicle = { id: 7, categoryId: 3 } as Vehicle;

function signedIn() {
  const state = freshState();
  state.auth.isAuthorized = true;
  state.map.isEnabledLocation = true;
  state.map.selectedSharingVehicle = vehicle;
  state.map.isOpenSharingModal = true;
  // The active business accounts and the approved membership give the rider a second payer, so the
  // sheet has a choice between Business and Personal.
  state.auth.settings['user.accounts'].businessAccounts.active = true;
  const memberships = [{ code: 'MEMBER', name: 'Other', approvalState: 'APPROVED' }];
  Object.assign(state.business.getAllBusinesses, { memberships, isKnown: true });
  return state;
}
/**
 * False means that the radio is either disabled or absent. The tests therefore expect true before
 * they expect false.
 */
const canChoose = (name: string | RegExp) =>
  screen.queryByRole('radio', { name, disabled: false }) !== null;

test('who pays can be changed until the rider asks for the vehicle, and no longer', async () => {
  const store = await show(<SharingModal />, {
    state: signedIn(),
    mapScreen: { getDeepLinkRef: () => undefined },
  });
  // Ends on Business, so that Personal is the option left to switch to.
  for (const payer of ['Business', 'Personal', 'Business']) await press(payer, 'radio');
  expect(canChoose('Personal')).toBe(true);
  await press('Reservation');
  // The request is still running here, which is what locks the payer; its failure below has to
  // unlock it again.
  expect(store.getState().map.createReservation.inProgress).toBe(true);
  expect(canChoose('Personal')).toBe(false);
  await act(async () => store.dispatch(map.createReservationFail({})));
  expect(canChoose('Personal')).toBe(true);
});

// The payer of a held reservation wins over the selected balance, in both directions. Only the
// rows without a rental go by the balance.
test.each<[string, string, Partial<Rental>[], string | RegExp]>([
  ['a company’s reservation', 'default', [{ type: 'BUSINESS' }], 'Business payment'],
  ['the rider’s own reservation', 'business', [{ type: 'PERSONAL' }], /4242/],
  ['a vehicle that the company is chosen for', 'business', [], 'Business payment'],
  ['a vehicle that nobody else is chosen for', 'default', [], /4242/],
])('the sheet of minutes names who pays for %s', async (_, selected, rentals, payer) => {
  const state = signedIn();
  state.map.isOpenReservationExtensionModal = true;
  state.payment.selectedBalance = selected;
  state.payment.creditCards.cards = [{ id: 'card', brand: 'visa', last4: '4242' } as PaymentSource];
  hold(
    state,
    ...rentals.map((rental) => ({ id: 1, state: 'RESERVATION', vehicle, ...rental }) as const),
  );
  // Has to be the id of the rental held above, or null in the rows that hold none.
  state.rental.extendingRentalId = rentals.length ? 1 : null;
  await show(<ExtendReservationModal />, { state });
  // `getByText` throws on no match and on several, so the sheet must name the payer in a single
  // place.
  expect(screen.getByText(/4242|Business payment/)).toHaveTextContent(payer);
  // Nobody can change the company's card from here, nor who pays.
  expect(screen.queryByText('Switch') === null).toBe(payer === 'Business payment');
});

test('the choice of minutes cannot be changed while they are being paid for', async () => {
  const state = signedIn();
  state.map.isOpenReservationExtensionModal = true;
  const store = await show(<ExtendReservationModal />, { state });
  // Only the numeric keys become options, so this offers 15 and 30 minutes.
  const pricing = { vehicleId: '7', currency: 'EUR', 15: { gross: 1 }, 30: { gross: 2 } };
  await act(async () => store.dispatch(map.setReservationPricing(pricing)));
  expect(canChoose(/30/)).toBe(true);
  // Pays for 15 and then looks at 30, because the option that isn't being bought must be locked
  // too.
  await act(async () => store.dispatch(map.extendReservationTime({ rentalId: 1, time: 15 })));
  expect(canChoose(/30/)).toBe(false);
});

test('if the chosen minutes are no longer on offer, the rider has to choose again before buying', async () => {
  const state = signedIn();
  state.map.isOpenReservationExtensionModal = true;
  const store = await show(<ExtendReservationModal />, { state });
  // Sends the whole pricing each time, so minutes that are left out are withdrawn.
  const offer = (minutes: object) =>
    act(async () =>
      store.dispatch(map.setReservationPricing({ vehicleId: '7', currency: 'EUR', ...minutes })),
    );
  // Looks for Buy in exactly the expected state, so a missing button fails either way.
  const untilBuy = (canBuy: boolean) =>
    waitFor(() =>
      expect(screen.queryByRole('button', { name: 'Buy', disabled: !canBuy })).toBeTruthy(),
    );
  await offer({ 15: { gross: 1 }, 30: { gross: 2 } });
  // Buy is enabled before any press, so some minutes are already chosen.
  await untilBuy(true);
  await offer({ 30: { gross: 2 } });
  // With 15 gone the choice must not slide over to 30, or the rider could buy minutes they never
  // picked.
  await untilBuy(false);
  await press(/30/, 'radio');
  await untilBuy(true);
});

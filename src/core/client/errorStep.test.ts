/*
 * Checks which alerts and store actions a failed answer leads to. A test builds a failure from a
 * status and up to three texts, hands it to `showBackendError`, and reads the outcome from the
 * mocked `showAlert` and `dispatch`. The store's state is fixed, because dispatching changes
 * nothing, so a test that needs an open alert says so through `connect` before the failure.
 */
import { showAlert } from '@/platform/alert';
import { secureStorage } from '@/platform/storage';
import { NavigationService } from '../navigation';
import { connectStore } from '../store/access';
import { logoutUser, setIsAlertOpen, setModalTermsAndCond } from '../store/actions';
import { tellFailure } from '../store/requests';
import { showBackendError } from './errorStep';

jest.mock('@/platform/alert', () => ({ showAlert: jest.fn() }));

const alert = jest.mocked(showAlert);
const dispatch = jest.fn();

function connect(isAlertOpen = false, canBuyTime = true) {
  const auth = { isAlertOpen, settings: { 'reservation.extension': { active: canBuyTime } } };
  connectStore({ getState: () => ({ auth }), dispatch } as never);
}

type Text = string | null;
const fail = (
  status: number,
  errorCode: Text = '',
  userMessage: Text = '',
  errorMessage: Text = '',
) =>
  showBackendError(
    {
      status,
      headers: {},
      data: { errorCode, userMessage, errorMessage } as object,
    },
    'rider',
  );

const titles = () => alert.mock.calls.map(([title]) => title);
const types = () => dispatch.mock.calls.map(([{ type }]) => type);

beforeEach(() => {
  alert.mockClear();
  dispatch.mockClear();
  connect();
});

// The last column lists the titles in order. A `null` code becomes an empty string, so that title
// keeps the space after "Error". R240 gives the title of the offer and not its own "Spent". JWT006
// stays silent because no token is stored.
test.each([
  ['a message for the rider', 409, 'V1', 'Taken', '', ['Error V1']],
  ['a technical message', 500, 'V2', '', 'null', ['Error V2']],
  ['a busy service', 503, '', '', '', ['Error']],
  ['a busy service that says why', 503, 'V3', 'Closed', '', ['Error V3']],
  ['a refusal without any word', 403, 'U601', '', '', ['Error']],
  ['no word at all', 500, '', '', '', []],
  ['a refusal that names no code', 409, null, 'Taken', null, ['Error ']],
  ['terms to accept', 409, 'U601', 'Accept', '', []],
  ['free time spent', 400, 'R240', 'Spent', '', ['Cannot make reservation']],
  ['a code that never shows', 422, 'X001.33', 'Hidden', '', []],
  ['nobody signed in', 401, 'JWT006', 'Sign in', '', []],
])('%s', async (_, status, code, userMessage, errorMessage, expected) => {
  await fail(status, code, userMessage, errorMessage);
  expect(titles()).toEqual(expected);
});

test('a load shows refusals but no outages, a press shows both', async () => {
  const load = (status: number, body = {}) =>
    showBackendError({ status, headers: {}, data: body }, 'load');
  await load(503);
  await load(429, { userMessage: 'Slow down' });
  await load(500, { errorMessage: 'Out of memory' });
  expect(titles()).toEqual([]);
  // A refusal with a reason is no outage, so a load shows it. It appears twice because the fixed
  // state still says that no alert is open.
  await load(409, { errorCode: 'V1', userMessage: 'Taken' });
  await load(409, { errorCode: 'V1', userMessage: 'Taken' });
  await fail(503);
  expect(titles()).toEqual(['Error V1', 'Error V1', 'Error']);
});

test('an alert that the system has closed does not keep back later ones', async () => {
  await fail(409, 'V1', 'Taken');
  // The mock closes nothing, so the test calls `onDismiss` itself. Without this dispatch
  // `isAlertOpen` would stay true and hold back later messages.
  alert.mock.lastCall?.[3]?.onDismiss?.();
  expect(dispatch).toHaveBeenLastCalledWith(setIsAlertOpen({ isOpen: false }));
});

test('a request without a token shows an error only if somebody is signed in', async () => {
  await secureStorage.setItem('TOKEN', 'x');
  await fail(401, 'JWT006', 'Sign in');
  expect(titles()).toEqual(['Error JWT006']);
  await secureStorage.clear();
});

test('while an alert is open, only errors that lead somewhere have an effect', async () => {
  connect(true);
  // V1 leads nowhere and leaves no trace. U602 opens the terms, U106.1 ends the session with the
  // app's own alert, and R240 still makes its offer.
  await fail(409, 'V1', 'Taken');
  await fail(409, 'U602', 'Accept');
  await fail(401, 'U106.1', 'Gone');
  await fail(400, 'R240', 'Spent');
  expect(titles()).toEqual([
    'Your session has ended: please sign in again.',
    'Cannot make reservation',
  ]);
  expect(types()).toEqual([setModalTermsAndCond.type, logoutUser.type]);
});

test('an error that an open alert kept back can be shown later, in the same words', async () => {
  // `shownMessage` outlives a test. The last text shown before this one is "Sign in", so "Taken"
  // counts as kept back; had "Taken" been the last, the failure would count as told.
  connect(true);
  const error = { status: 409, headers: {}, data: { errorCode: 'V1', userMessage: 'Taken' } };
  await showBackendError(error, 'rider');
  tellFailure({ error });
  expect(alert.mock.calls.map(([title, text]) => [title, text])).toEqual([['Error V1', 'Taken']]);
});

test.each([
  ['U134', 'Invoices'],
  ['U143', 'Payment'],
])('closing the alert of %s opens the screen that solves the problem', async (code, route) => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  await fail(400, code, 'Pay first');
  // The route opens only because the failure has a `userMessage`; with a technical message alone
  // the handler returns before it.
  alert.mock.calls[0]?.[2]?.[0]?.onPress?.();
  expect(navigate).toHaveBeenCalledWith(route);
});

test('the alert offers to buy time only where the tenant sells it', async () => {
  connect(false, false);
  await fail(400, 'R240');
  connect(false, true);
  await fail(400, 'R240');
  expect(alert.mock.calls.map(([, , buttons]) => buttons?.map(({ text }) => text))).toEqual([
    ['Cancel'],
    ['Buy time', 'Cancel'],
  ]);
});

import { showAlert } from '@/platform/alert';
import { secureStorage } from '@/platform/storage';
import { AUTH_CONFIG } from '../config';
import {
  AUTH_HEADER_MISSING_ERROR,
  ERRORS_TO_IGNORE,
  FREE_RESERVATION_TIME_SPENT,
  IGNORED_ERROR_CODES,
  REPEATING_ERRORS_STATUSES,
  STATUSES_TO_THROW_GENERAL_MESSAGE,
} from '../constants';
import { NavigationService, type RouteName } from '../navigation';
import { store } from '../store/access';
import {
  buyTime,
  logoutUser,
  setIsAlertOpen,
  setModalTermsAndCond,
  setMultipleRentalProcess,
} from '../store/actions';
import { strings } from '../texts/strings';
import { endSession, isExpired } from './tokens';
import { type ErrorResponse, errorCodeOf, type Failure, NotSent, type Response } from './transport';

const SESSION_ENDED = 'U106.1';
const TERMS_TO_ACCEPT = ['U601', 'U602'];
/** Closing the alert of one of these codes opens the screen where the rider can solve the problem. */
const MENDED_ON: Record<string, RouteName> = { U134: 'Invoices', U143: 'Payment' };

/** The words of the alert that was shown last. */
let shownMessage: string | undefined;

function showOnce(title: string, message: string, status: number, onClose: () => void) {
  shownMessage = message;
  store.dispatch(setIsAlertOpen({ isOpen: true, alertErrorStatus: status }));
  showAlert(title, message, [{ text: strings('Alert.ok'), onPress: onClose }], {
    onDismiss: () => store.dispatch(setIsAlertOpen({ isOpen: false })),
  });
}

/** An error's body may lack any of these texts. */
function textsOf({ data }: Response): ErrorResponse {
  const body = Object(data) as Partial<Record<keyof ErrorResponse, unknown>>;
  const text = (value: unknown) => (typeof value === 'string' ? value : '');
  return {
    errorCode: text(body.errorCode),
    errorMessage: text(body.errorMessage),
    userMessage: text(body.userMessage),
  };
}

/**
 * Whether the backend has refused only the token, so that the request has done nothing and can be sent again with a new
 * one. If the first token, `refused`, was refused as well, that's true only if the new one has expired meanwhile.
 * Otherwise the session has ended.
 */
export const isTokenSpent = (answer: Response, token?: string, refused?: string): token is string =>
  // Not every 401 is about the rider's session: a partner's token is refused that way, too.
  errorCodeOf(answer) === SESSION_ENDED &&
  token !== undefined &&
  (refused === undefined || isExpired(token));

/**
 * Shows the backend's message; false if there is none. For some codes, closing it opens the screen where the rider can
 * solve the problem.
 */
export function showWords(failure: Failure): boolean {
  const { errorCode, errorMessage, userMessage } = textsOf(failure);
  const message = userMessage || errorMessage;
  if (!message) return false;
  showOnce(`${strings('Alert.error')} ${errorCode}`, message, failure.status, () => {
    const remembered = userMessage ? failure.status : errorCode;
    store.dispatch(setIsAlertOpen({ isOpen: false, alertErrorStatus: remembered }));
    if (!userMessage) return;
    store.dispatch(setMultipleRentalProcess(false, null, ''));
    const route = MENDED_ON[errorCode];
    if (route) NavigationService.navigate(route);
  });
  return true;
}

async function isSilentSignInError(errorCode: string): Promise<boolean> {
  if (errorCode !== AUTH_HEADER_MISSING_ERROR) return false;
  return !(await secureStorage.getItem(AUTH_CONFIG.token).catch(() => null));
}

function offerReservationTime() {
  const buttons = [{ text: strings('Map.cancel') }];
  const canBuy = store.getState().auth.settings['reservation.extension'].active;
  showAlert(
    strings('Map.reservationErrorTitle'),
    strings('Map.reservationErrorDescription'),
    canBuy
      ? [{ text: strings('Map.buyTime'), onPress: () => store.dispatch(buyTime()) }, ...buttons]
      : buttons,
  );
}

/**
 * Who has caused a request. For "rider", who pressed a button, every failure is shown. For "load", which gets what a
 * screen shows, refusals are shown, but no outages. For "app", which acts by itself, nothing is shown.
 */
export type Asker = 'rider' | 'load' | 'app';

const told = new WeakSet<object>();

/**
 * Failures of writes that the rider caused. They aren't shown yet, because the sender first finds out whether the write
 * has worked all the same.
 */
const untold = new WeakSet<object>();

export function leaveToSender(failure: Failure | undefined): void {
  if (failure) untold.add(failure);
}

/** Called by the sender to show such a failure, once. */
export async function tellUntold(error: unknown): Promise<void> {
  if (untold.delete(Object(error))) await showBackendError(error as Failure, 'rider');
}

/** Whether the rider has seen this failure, or isn't meant to. */
export const isRiderTold = (error: unknown): boolean =>
  error instanceof NotSent ? error.isTold : told.has(Object(error));

/**
 * Shows a backend error to the rider: one alert at a time, chosen by status and code. Some codes also open the terms or
 * an offer, even while an alert is open.
 */
export async function showBackendError(failure: Failure | undefined, asker: Asker): Promise<void> {
  if (!failure) return;
  const { status } = failure;
  const { errorCode, errorMessage, userMessage } = textsOf(failure);
  const isSilent = await isSilentSignInError(errorCode);
  // Read before logging out, which resets it.
  const { isAlertOpen } = store.getState().auth;
  const isIgnored = isSilent || asker === 'app' || IGNORED_ERROR_CODES.includes(errorCode);
  const message = userMessage || errorMessage;
  // The backend is down or busy, or gives no reason: the request itself may be fine.
  const isPassing = status >= 500 || REPEATING_ERRORS_STATUSES.includes(String(status)) || !message;
  const isAllowed = !isAlertOpen && !isIgnored && !(asker === 'load' && isPassing);
  const isOnScreen = isAlertOpen && message === shownMessage;

  if (isIgnored || isOnScreen || ERRORS_TO_IGNORE.has(errorCode)) told.add(failure);
  if (errorCode === SESSION_ENDED) {
    // Signs out without the app's own alert, because the backend's message is shown below.
    if (isAllowed && message) store.dispatch(logoutUser('ended'));
    else endSession();
  }

  const isGeneral = !message && STATUSES_TO_THROW_GENERAL_MESSAGE.has(String(status));
  if (isAllowed && (isGeneral || (message && !ERRORS_TO_IGNORE.has(errorCode)))) {
    told.add(failure);
    if (isGeneral) {
      showOnce(strings('Alert.error'), strings('Alert.ridersEnjoyingService'), status, () =>
        store.dispatch(setIsAlertOpen({ isOpen: false })),
      );
    } else showWords(failure);
  }

  if (TERMS_TO_ACCEPT.includes(errorCode)) store.dispatch(setModalTermsAndCond(true));
  if (errorCode === FREE_RESERVATION_TIME_SPENT) offerReservationTime();
}

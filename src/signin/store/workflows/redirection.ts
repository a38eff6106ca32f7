import { call, cancel, put, select } from 'typed-redux-saga';
import { TUTORIAL_TYPES } from '@/core/constants';
import {
  type Destination,
  isElsewhere,
  NavigationService,
  type RouteName,
} from '@/core/navigation';
import {
  selectNavigation,
  selectPayment,
  selectSignupFeePaymentSources,
  selectTutorialSettings,
} from '@/core/settings/selectors';
import { setError } from '@/core/store/actions';
import { createCustomSlidesList } from '@/core/utils/tutorials';
import { selectTavikDeeplinkData } from '@/map/store/selectors';
import { getAsyncPaymentEnd } from '@/payments/asyncPayment';
import { setAsyncPaymentStatus } from '@/payments/store/actions';
import { selectAsyncPaymentStatus } from '@/payments/store/selectors';
import { storage } from '@/platform/storage';
import {
  isLicenseVerifiedSelector,
  isManuallyVerifiedSelector,
} from '@/profile/store/verificationSelectors';
import { getPackages$ } from '@/wallet/store/workflows/packages';
import {
  getCustomer,
  setCustomerPaymentDone,
  setCustomerProfileDone,
  setCustomerVerificationDone,
  setZelLoginInProcess,
} from '../actions';
import { owedPayment, owedProfileRoutes } from '../gates';
import { selectProfileFields } from '../profileFields';
import {
  selectCustomer,
  selectCustomerInProgress,
  selectIsCustomerMissing,
  selectIsPaymentDone,
  selectIsProfileDone,
  selectIsVerificationDone,
  selectTutorialsList,
} from '../selectors';
import { waitForAction$ } from './waitForAction';

/**
 * Opens a screen on which the rider has something to do first. That ends the chain, and with it
 * every workflow that waits for the chain: nothing is done yet that they could report.
 */
function* leadTo$({ route, params }: Destination) {
  NavigationService.navigate(route, params);
  yield* cancel();
}

export function* checkProfile$() {
  const rules = yield* select(selectProfileFields);
  const [route] = owedProfileRoutes(rules, yield* select(selectCustomer));
  if (route) yield* leadTo$({ route });
  yield* put(setCustomerProfileDone(true));
}

export function* checkVerificationRedirect$() {
  const isVerified =
    (yield* select(isLicenseVerifiedSelector)) && (yield* select(isManuallyVerifiedSelector));
  if (!isVerified) yield* leadTo$({ route: 'DrivingLicense' });
  yield* put(setCustomerVerificationDone(true));
}

export function* checkPayment$() {
  const packages = yield* call(getPackages$);
  const { wallet } = yield* select(selectNavigation);
  const { obligatory } = yield* select(selectPayment);
  const { signupFeeSettled, paymentState } = yield* select(selectCustomer);
  const owed = owedPayment({
    wallet,
    obligatory,
    signupFeePaymentSources: yield* select(selectSignupFeePaymentSources),
    hasSignUpPackage: packages.some(({ signup }) => signup),
    signupFeeSettled,
    paymentState,
    hasAsyncPaymentFailed: yield* select(selectAsyncPaymentStatus),
    isAsyncPaymentOpen: (yield* call(getAsyncPaymentEnd)) > Date.now(),
  });
  if (owed) {
    // The rider chooses anew how to pay: the lost payment is history.
    if (owed.route === 'SignUpAllPayment') yield* put(setAsyncPaymentStatus(false));
    yield* call(leadTo$, owed);
  }
  yield* put(setCustomerPaymentDone(true));
}

const TUTORIAL_SEEN = `isTutorialSeen[${TUTORIAL_TYPES.SIGNUP}]`;

/** Answers whether it opened one. */
export function* navigateToSignupTutorial$() {
  const isSeen = yield* call(storage.getItem, TUTORIAL_SEEN);
  const tutorials = yield* select(selectTutorialsList);
  const tutorial = tutorials.find(({ trigger }) => trigger?.includes(TUTORIAL_TYPES.SIGNUP));
  if (!tutorial?.slides?.length || (isSeen && tutorial.singleView)) return false;
  yield* call(storage.setItem, TUTORIAL_SEEN, 'true');
  const { mandatory } = yield* select(selectTutorialSettings);
  NavigationService.navigate('Tutorial', {
    hideCloseButton: mandatory,
    customTutorialSlides: createCustomSlidesList(tutorial.slides),
  });
  return true;
}

interface Chain {
  isMapOpen?: boolean;
  onlyFrom?: RouteName[];
}

/**
 * Leads the rider to what the tenant still demands before riding, and else to the map. A gate that
 * opens a screen ends the calling workflow.
 *
 * A sign-in has opened the map long before (`isMapOpen`): whoever has gone on from there, e.g. to
 * end a ride, must not be taken back. After a long wait it leads on `onlyFrom` the screens named.
 */
export function* redirection$({ isMapOpen = false, onlyFrom }: Chain = {}) {
  try {
    const isProfileDone = yield* select(selectIsProfileDone);
    if (isProfileDone || (yield* select(selectIsCustomerMissing))) {
      yield* put(getCustomer({ forceReload: true }));
    }
    yield* call(waitForAction$, selectCustomerInProgress);
    if (onlyFrom?.every(isElsewhere)) return;
    const { token } = yield* select(selectTavikDeeplinkData);
    // Nobody can say what is missing in a record that could not be loaded.
    if (!token && !(yield* select(selectIsCustomerMissing))) {
      if (!isProfileDone) yield* call(checkProfile$);
      if (!(yield* select(selectIsVerificationDone))) yield* call(checkVerificationRedirect$);
      if (!(yield* select(selectIsPaymentDone))) yield* call(checkPayment$);
    }
    if (yield* call(navigateToSignupTutorial$)) return;
    if (!isMapOpen || !isElsewhere('Map')) NavigationService.navigate('Map');
  } catch (error) {
    yield* put(setError({ error, reThrow: true }));
    yield* put(setZelLoginInProcess(false));
  }
}

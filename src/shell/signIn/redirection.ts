import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { TUTORIAL_TYPES } from '@/core/constants';
import {
  currentScreen,
  type Destination,
  isOn,
  NavigationService,
  type RouteName,
  untilMoved$,
} from '@/core/navigation';
import {
  selectNavigation,
  selectPayment,
  selectSignupFeePaymentSources,
  selectTutorialSettings,
} from '@/core/settings/selectors';
import { setError } from '@/core/store/actions';
import { hasFailed } from '@/core/store/operation';
import { untilFalse$ } from '@/core/store/untilFalse';
import { recall, remember } from '@/core/utils/recall';
import { createCustomSlidesList } from '@/core/utils/tutorials';
import { selectTavikDeeplinkData } from '@/map/store/selectors';
import { setAsyncPaymentStatus } from '@/payments/store/actions';
import { selectAsyncPaymentStatus, selectIsPaymentOpen } from '@/payments/store/selectors';
import {
  isLicenseVerifiedSelector,
  isManuallyVerifiedSelector,
} from '@/profile/store/verificationSelectors';
import {
  getCustomer,
  redirectionDone,
  setCustomerPaymentDone,
  setCustomerProfileDone,
  setCustomerVerificationDone,
  setZelLoginInProcess,
} from '@/signin/store/actions';
import { owedPayment, owedProfileRoutes } from '@/signin/store/gates';
import { selectProfileFields } from '@/signin/store/profileFields';
import {
  selectCustomer,
  selectCustomerInProgress,
  selectIsCustomerMissing,
  selectIsPaymentDone,
  selectIsProfileDone,
  selectIsVerificationDone,
  selectTutorialsList,
} from '@/signin/store/selectors';
import { selectPackagesLoad } from '@/wallet/store/selectors';
import { getPackages$ } from '@/wallet/store/workflows/packages';

/** Stores whether the rider has passed; if not, answers with the screen that they have to complete. */
type Gate = SagaGenerator<Destination | undefined>;

function* checkProfile$(): Gate {
  const rules = yield* select(selectProfileFields);
  const [route] = owedProfileRoutes(rules, yield* select(selectCustomer));
  yield* put(setCustomerProfileDone(!route));
  return route && { route };
}

function* checkVerificationRedirect$(): Gate {
  const isVerified =
    (yield* select(isLicenseVerifiedSelector)) && (yield* select(isManuallyVerifiedSelector));
  yield* put(setCustomerVerificationDone(isVerified));
  return isVerified ? undefined : { route: 'DrivingLicense' };
}

function* checkPayment$(): Gate {
  const packages = yield* call(getPackages$);
  const { errors } = yield* select(selectPackagesLoad);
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
    isAsyncPaymentOpen: yield* select(selectIsPaymentOpen),
  });
  // Without the packages the fee is unknown: the next run asks again.
  const isKnown = !hasFailed(errors) || signupFeeSettled;
  if (owed || isKnown) yield* put(setCustomerPaymentDone(!owed));
  return owed;
}

const GATES = [
  { selectIsDone: selectIsProfileDone, check$: checkProfile$ },
  { selectIsDone: selectIsVerificationDone, check$: checkVerificationRedirect$ },
  { selectIsDone: selectIsPaymentDone, check$: checkPayment$ },
];

/** A press checks all gates again; otherwise a gate that was passed once stays open. */
function* findOwed$(isAsked: boolean): Gate {
  for (const { selectIsDone, check$ } of GATES) {
    const isPassed = !isAsked && (yield* select(selectIsDone));
    const owed = isPassed ? undefined : yield* check$();
    if (owed) return owed;
  }
  return undefined;
}

function* leadTo$({ route, params }: Destination) {
  // The rider chooses again how to pay.
  if (route === 'SignUpAllPayment') yield* put(setAsyncPaymentStatus(false));
  NavigationService.navigate(route, params);
}

const TUTORIAL_SEEN = `isTutorialSeen[${TUTORIAL_TYPES.SIGNUP}]`;

/** Answers whether it has opened one. */
function* navigateToSignupTutorial$() {
  const isSeen = yield* call(recall, TUTORIAL_SEEN);
  const tutorials = yield* select(selectTutorialsList);
  const tutorial = tutorials.find(({ trigger }) => trigger?.includes(TUTORIAL_TYPES.SIGNUP));
  if (!tutorial?.slides?.length || (isSeen && tutorial.singleView)) return false;
  yield* call(remember, TUTORIAL_SEEN, 'true');
  const { mandatory } = yield* select(selectTutorialSettings);
  NavigationService.navigate('Tutorial', {
    hideCloseButton: mandatory,
    customTutorialSlides: createCustomSlidesList(tutorial.slides),
  });
  return true;
}

/** After a sign-in the map is in front, or the tutorial that has opened over it. */
export const AFTER_SIGN_IN: RouteName[] = ['Map', 'Tutorial'];

/**
 * Leads the rider to the next screen that the tenant demands before riding, or else to the map. Answers whether there
 * was such a screen. Without `onlyFrom`, the rider has just asked for this. It may take a while: a rider who has gone
 * to another screen meanwhile stays there, and can go on from the map's banner.
 */
export function* redirection$(onlyFrom?: RouteName[]): SagaGenerator<boolean> {
  const waitingScreens = onlyFrom ?? [currentScreen()];
  try {
    const isOld = (yield* select(selectIsProfileDone)) || (yield* select(selectIsCustomerMissing));
    if (isOld) yield* put(getCustomer({ forceReload: true }));
    yield* call(untilFalse$, selectCustomerInProgress);
    const { token } = yield* select(selectTavikDeeplinkData);
    // Without the rider's record nobody knows what is missing.
    const isKnown = !token && !(yield* select(selectIsCustomerMissing));
    const owed = isKnown ? yield* findOwed$(!onlyFrom) : undefined;

    // The map may have opened this page by itself. The rider has to close it first.
    if (onlyFrom === AFTER_SIGN_IN) {
      yield* untilMoved$(() => currentScreen() !== 'PermissionManagement');
    }
    const leadsOn = isOn(...waitingScreens);
    if (leadsOn && owed) yield* leadTo$(owed);
    else if (leadsOn) {
      const isTutorialOpen = yield* call(navigateToSignupTutorial$);
      if (!isTutorialOpen && currentScreen() !== 'Tutorial') NavigationService.navigate('Map');
    }
    yield* put(redirectionDone());
    return leadsOn && Boolean(owed);
  } catch (error) {
    yield* put(setError({ error, reThrow: true }));
    yield* put(setZelLoginInProcess(false));
    yield* put(redirectionDone());
    return false;
  }
}

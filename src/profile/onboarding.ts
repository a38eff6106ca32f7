/*
 * Works out from the store which step a rider has to do next, and which number that step carries.
 * selectOnboarding asks in a fixed order (record loaded, profile, licence, payment) and stops at
 * the first open point, so later checks may rely on the earlier ones. isPaymentOpen weighs the
 * sign-up fee, the wallet and the payment source against each other.
 */
import {
  selectNavigation,
  selectPayment,
  selectSignupFeePaymentSources,
} from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { selectIsCustomerLoaded } from '@/core/utils/profile';
import { owedProfileRoutes } from '@/signin/store/gates';
import { selectProfileFields } from '@/signin/store/profileFields';
import { isAuthorized, selectCustomer } from '@/signin/store/selectors';
import { selectPackages } from '@/wallet/store/selectors';
import {
  isLicenseRejectedSelector,
  isLicenseVerifiedSelector,
  isManuallyVerifiedSelector,
} from './store/verificationSelectors';

export type OpenStep = 'profile' | 'verification' | 'payment';

/** "unknown" until the rider's record has come. A "rejected" rider has no next step. */
export type Onboarding = OpenStep | 'unknown' | 'rejected' | 'done';

function isPaymentOpen(state: RootState): boolean {
  const { paymentState, signupFeeSettled } = selectCustomer(state);
  const hasFee = selectPackages(state).some(({ signup }) => signup);
  const isFeeByCard = selectSignupFeePaymentSources(state).includes('CREDIT_CARD');
  const hasSource = paymentState === 'SOURCE_ADDED';

  const isFeeDue = hasFee && isFeeByCard && !signupFeeSettled;
  // Stands before the wallet check, because a fee payable by card is asked for even when the
  // wallet is off.
  if (isFeeDue && ['NONE', 'PUSH_INITIATED'].includes(paymentState)) return true;
  if (!selectNavigation(state).wallet) return false;
  // With obligatory payment a completed push is not enough: a source must exist, and a fee due by
  // card must be settled as well.
  if (selectPayment(state).obligatory) return !hasSource || isFeeDue;
  // A stored source closes the step only if the fee can't be paid by card; otherwise the fee
  // itself must be settled.
  if (hasFee) return !signupFeeSettled && (isFeeByCard || !hasSource);
  return !hasSource && paymentState !== 'PUSH_COMPLETED';
}

/** The first step that the rider still has to do before riding. */
export function selectOnboarding(state: RootState): Onboarding {
  const customer = selectCustomer(state);
  if (!isAuthorized(state) || !selectIsCustomerLoaded(state)) return 'unknown';
  if (owedProfileRoutes(selectProfileFields(state), customer).length > 0) return 'profile';
  // Comes before the next check, so that a refused licence ends here and the rider is not sent to
  // verification again.
  if (isLicenseRejectedSelector(state)) return 'rejected';
  if (!isLicenseVerifiedSelector(state) || !isManuallyVerifiedSelector(state))
    return 'verification';
  return isPaymentOpen(state) ? 'payment' : 'done';
}

/**
 * Without an identity check payment moves up from 3 to 2. The count is the upper limit, so the
 * number shown can't exceed the total.
 */
export function stepNumber(step: OpenStep, hasIdentityCheck: boolean, count: number): number {
  const numbers = { profile: 1, verification: 2, payment: hasIdentityCheck ? 3 : 2 };
  return Math.min(numbers[step], count);
}

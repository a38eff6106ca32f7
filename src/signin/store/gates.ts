import { CREDIT_CARD } from '@/core/constants';
import type { Destination } from '@/core/navigation';
import type { Customer } from '@/core/records/customer';
import type { ProfileFieldRules } from '@/core/utils/profile';
import { REGISTRATION_STEPS } from './profileFields';

/*
 * The rules for what a signed-in rider still owes before the map. `redirection$` opens the screens.
 */

/** The screens of required fields that the rider's record lacks, in their order. */
export const owedProfileRoutes = (rules: ProfileFieldRules, customer: Customer) =>
  REGISTRATION_STEPS.filter(({ fields }) =>
    fields.some((field) => rules[field].required && !customer[field]),
  ).map(({ route }) => route);

export interface PaymentFacts {
  /** The tenant's wallet is switched on. */
  wallet: boolean;
  /** The tenant lets nobody ride without a payment source. */
  obligatory: boolean;
  signupFeePaymentSources: readonly string[];
  hasSignUpPackage: boolean;
  signupFeeSettled: boolean;
  paymentState: Customer['paymentState'];
  /** The last payment at the rider's bank has failed. */
  hasAsyncPaymentFailed: boolean;
  /** Such a payment may still arrive. */
  isAsyncPaymentOpen: boolean;
}

/** The screen on which the rider still has to pay or to add a source. */
export function owedPayment(facts: PaymentFacts): Destination | undefined {
  const { wallet, obligatory, signupFeeSettled, paymentState } = facts;
  if (!wallet) return undefined;
  const hasSource = paymentState === 'SOURCE_ADDED';
  const isFeeByCard = facts.signupFeePaymentSources.includes(CREDIT_CARD);
  const isFeeOpen = facts.hasSignUpPackage && !signupFeeSettled;
  const fee: Destination = isFeeByCard
    ? // An empty `payment` names no bank. Left out, a screen that is still open would keep the last bank.
      { route: 'SignUpFee', params: { payment: '' } }
    : { route: 'SignUpAllPayment' };

  if (obligatory) {
    if (['NONE', 'PUSH_INITIATED', 'PUSH_COMPLETED'].includes(paymentState)) {
      return { route: 'AddCreditCard', params: { routeName: 'Map', userGroupId: undefined } };
    }
    return hasSource && isFeeOpen && isFeeByCard ? fee : undefined;
  }

  if (!signupFeeSettled) {
    const isPushed = paymentState === 'PUSH_INITIATED';
    const isPushLost = facts.hasAsyncPaymentFailed || !facts.isAsyncPaymentOpen;
    if (paymentState === 'NONE' || (isPushed && isPushLost)) return { route: 'SignUpAllPayment' };
    if (isPushed) return { route: 'SignUpProcessed' };
  }
  return isFeeOpen && (isFeeByCard || !hasSource) ? fee : undefined;
}

import { selectNavigation, selectPayment } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { owesProfile, selectIsCustomerAwaited } from '@/core/utils/profile';
import { getIsTavikUser } from '@/core/utils/tavik';
import { selectCustomer } from '@/signin/store/selectors';
import {
  isLicenseVerifiedSelector,
  verificationStateSelector,
} from './store/verificationSelectors';

/** What the account still needs, or `ready`. */
export type AccountStatus =
  | 'ready'
  | 'profileIncomplete'
  | 'documentsProcessing'
  | 'documentsRejected'
  | 'documentsRetry'
  | 'documentsMissing'
  | 'paymentMissing';

/** What both the status and the next step depend on. */
function selectFacts(state: RootState) {
  const customer = selectCustomer(state);
  const { verification, manualVerification, manualDrivingLicenseVerification, wallet } =
    selectNavigation(state);
  const isCheckedByHand = verification && (manualVerification || manualDrivingLicenseVerification);
  const license = verificationStateSelector(state);
  const byHand = customer.manualVerificationState;
  // Staff may have refused a blurred photo, for example: the rider can then send a new one.
  const isAskedAgain =
    [license, byHand].includes('RETRY') && byHand !== 'PROCESSING' && byHand !== 'VERIFIED';
  return {
    isVerified:
      isLicenseVerifiedSelector(state) &&
      !(isCheckedByHand && (byHand === 'UNVERIFIED' || isAskedAgain)),
    isProcessing: verification && [license, byHand].includes('PROCESSING'),
    isRejected: verification && license === 'REJECTED',
    isRetry: verification && [license, byHand].includes('RETRY'),
    isPaymentAvailable: !wallet || !['NONE', 'PUSH_INITIATED'].includes(customer.paymentState),
  };
}

export function selectAccountStatus(state: RootState): AccountStatus {
  if (getIsTavikUser(selectCustomer(state)) || selectIsCustomerAwaited(state)) return 'ready';
  const facts = selectFacts(state);
  if (owesProfile()) return 'profileIncomplete';
  if (facts.isProcessing) return 'documentsProcessing';
  if (facts.isRejected) return 'documentsRejected';
  if (facts.isRetry) return 'documentsRetry';
  if (!facts.isVerified) return 'documentsMissing';
  return facts.isPaymentAvailable ? 'ready' : 'paymentMissing';
}

/** `gates`: the screens that a rider passes after signing in. */
type NextStep = 'gates' | 'DrivingLicense' | 'EditProfile' | 'SignUpAllPayment';

/** Where a press on the account leads; undefined after a refused licence, and until the record has come. */
export function selectNextStep(state: RootState): NextStep | undefined {
  const facts = selectFacts(state);
  if (facts.isRejected || selectIsCustomerAwaited(state)) return undefined;
  if (owesProfile()) return 'gates';
  if (!facts.isVerified) return 'DrivingLicense';
  if (facts.isPaymentAvailable) return 'EditProfile';
  return selectPayment(state).obligatory ? 'gates' : 'SignUpAllPayment';
}

/*
 * Derives from the tenant's settings and the customer record whether the rider's licence and
 * documents stand in the way. A check that the tenant hasn't switched on counts as passed,
 * whatever the record says.
 */
import { selectNavigation } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { selectCustomer } from '@/signin/store/selectors';

export const verificationStateSelector = (state: RootState) =>
  selectCustomer(state).licenseVerificationState;

/**
 * Both switches are needed: `veriff` without `verification` checks nothing.
 */
const isLicenseChecked = (state: RootState) => {
  const { verification, veriff } = selectNavigation(state);
  return verification && veriff;
};

/** A licence that is being checked counts as verified. */
export const isLicenseVerifiedSelector = (state: RootState) =>
  !isLicenseChecked(state) || ['PROCESSING', 'VERIFIED'].includes(verificationStateSelector(state));

/**
 * Not the opposite of verified: with the check on, `RETRY` is neither verified nor rejected.
 */
export const isLicenseRejectedSelector = (state: RootState) =>
  isLicenseChecked(state) && verificationStateSelector(state) === 'REJECTED';

/** Missing documents count only if the tenant's staff check both kinds. */
export const isManuallyVerifiedSelector = (state: RootState) => {
  const { verification, manualVerification, manualDrivingLicenseVerification } =
    selectNavigation(state);
  const isChecked = verification && manualVerification && manualDrivingLicenseVerification;
  // Only `UNVERIFIED` fails, so documents in `PROCESSING` pass.
  return !isChecked || selectCustomer(state).manualVerificationState !== 'UNVERIFIED';
};

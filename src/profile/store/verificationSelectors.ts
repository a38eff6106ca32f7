import { selectNavigation } from '@/core/settings/selectors';
import type { SettingsRoot } from '@/core/store/state';
import { selectCustomer } from '@/signin/store/selectors';
import type { AuthRoot } from '@/signin/store/state';

type Root = AuthRoot & SettingsRoot;

export const verificationStateSelector = (state: AuthRoot) =>
  selectCustomer(state).licenseVerificationState;

const isLicenseChecked = (state: SettingsRoot) => {
  const { verification, veriff } = selectNavigation(state);
  return verification && veriff;
};

/** A licence that is being checked holds nobody back. */
export const isLicenseVerifiedSelector = (state: Root) =>
  !isLicenseChecked(state) || ['PROCESSING', 'VERIFIED'].includes(verificationStateSelector(state));

export const isLicenseRejectedSelector = (state: Root) =>
  isLicenseChecked(state) && verificationStateSelector(state) === 'REJECTED';

/** Documents count as missing only where the tenant checks both kinds by hand. */
export const isManuallyVerifiedSelector = (state: Root) => {
  const { verification, manualVerification, manualDrivingLicenseVerification } =
    selectNavigation(state);
  const isChecked = verification && manualVerification && manualDrivingLicenseVerification;
  return !isChecked || selectCustomer(state).manualVerificationState !== 'UNVERIFIED';
};

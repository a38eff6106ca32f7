import { REFERRAL_CREDIT } from './catalogue.ts';

/** Texts about passes, credit and invitations that depend on the backend's offers. */
export const offerTexts = {
  'Passes.threeRides': 'Three rides in seven days',
  'Passes.fortyRides': 'Forty rides in thirty days',
  'Passes.noLimit': 'As many rides as you like',
  'Passes.upToFour': 'Up to €4 off each ride, unlocking included',
  'Passes.everyVehicle': 'Good for every vehicle',
  'Balance.balanceInfoGreen': 'It pays for your rides.',
  'Referral.shareCode': `Share your code with friends to receive €${REFERRAL_CREDIT}. Your friend will receive the credit too.`,
  'Referral.credit': `€${REFERRAL_CREDIT} of credit.`,
};

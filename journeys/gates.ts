/*
 * Defines the ordered list of demands that can stand between a sign-in and the map. The profile
 * steps come from one factory and differ in the customer fields they cover and in how they fill
 * them in; verification is written out, and payment is imported. Whether a gate is owed is worked
 * out afresh from the tenant's settings and the rider's customer record, so passing a profile step
 * means filling in the screen and then waiting until that record has changed.
 */
import type { Rider } from '../sandbox/riders/riders.ts';
import { createVerification, DOCUMENTS } from '../sandbox/riders/verification.ts';
import type { Gate } from './hands.ts';
import { paymentGate } from './paymentGate.ts';

export type { Hands } from './hands.ts';

type Field = keyof Rider['customer'];

/** A step of the profile. The rider owes it while one of its `fields` is required and empty. */
function profileStep(name: string, sign: string, fields: Field[], fill: Gate['pass']): Gate {
  const isOwed: Gate['isOwed'] = (world, { customer }) => {
    // `Object` turns a missing `profile` into an empty object, so a tenant without such rules asks
    // for none of these steps.
    const rules = Object(world.settings.get('user.requiredFields').profile);
    // One gap is enough: with city and street filled, a required but empty postcode still makes
    // the address step owed.
    return fields.some((field) => rules[field]?.required && !customer[field]);
  };
  const pass: Gate['pass'] = async (hands, world, rider) => {
    await fill(hands, world, rider);
    await hands.press('Next');
    // The next check asks all gates, this one included. Without the wait it could still find this
    // step owed and leave the confirmation open.
    await hands.until(() => !isOwed(world, rider));
    // Only the last step shows a confirmation.
    if (!gates.some((gate) => gate.isOwed(world, rider)) && hands.on === 'browser') {
      await hands.press('OK');
    }
  };
  return { name, sign, isOwed, pass };
}

const verification: Gate = {
  name: 'verification',
  sign: 'Verification',
  isOwed(world, { customer }) {
    const on = world.settings.get('navigation');
    // A licence still in processing counts as handed in, so the rider isn't held up while it is
    // checked.
    const lacksLicence =
      on.veriff && !['PROCESSING', 'VERIFIED'].includes(customer.licenseVerificationState);
    const lacksDocuments =
      on.manualVerification &&
      on.manualDrivingLicenseVerification &&
      customer.manualVerificationState === 'UNVERIFIED';
    return Boolean(on.verification && (lacksLicence || lacksDocuments));
  },
  /** Passes the check in the sandbox, as if on another phone. `profile.spec.ts` passes it in the app. */
  async pass(hands, world, rider) {
    await hands.press('Close');
    await hands.closeMenu();
    await hands.seeButton('Complete your Profile: Verification');
    const checks = world.use(createVerification);
    if (world.settings.get('navigation').veriff) checks.finish(checks.begin(rider));
    else checks.handIn(rider, DOCUMENTS);
    await hands.press('Complete your Profile: Verification');
  },
};

/** In the order in which a new rider meets them: profile, verification, payment. */
export const gates: Gate[] = [
  profileStep('phone', 'Enter your phone number', ['phone'], (hands, _, { id }) =>
    hands.type('Your phone number', `+43660556${id}`),
  ),
  profileStep('name', "What's your name?", ['firstName', 'lastName'], async (hands) => {
    await hands.type('First Name', 'Nora');
    await hands.type('Last Name', 'Brandt');
  }),
  profileStep('email', 'Enter your email', ['email'], (hands, _, { id }) =>
    hands.type('Enter your email', `nora${id}@velmora.example`),
  ),
  profileStep('birthday', 'Date of birth', ['birthdate'], async (hands) => {
    await hands.type('Day', '17');
    await hands.type('Month', '03');
    await hands.type('Year', '1991');
  }),
  profileStep('country', 'Country', ['country'], async (hands) => {
    await hands.press('Country');
    await hands.type('Type to search', 'Aus');
    await hands.press('Australia');
    // The button's name now carries the first choice. Choosing again shows that a country can be
    // changed, and Austria is what gets submitted.
    await hands.press('Country: Australia');
    await hands.type('Type to search', 'Aus');
    await hands.press('Austria');
  }),
  profileStep('address', 'Address', ['city', 'street', 'postcode'], async (hands) => {
    await hands.type('City', 'Arvenholm');
    await hands.type('Street', 'Heron Lane 4');
    await hands.type('Postcode', '1030');
  }),

  verification,

  paymentGate,
];

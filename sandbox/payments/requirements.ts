/*
 * Turns a rider's payment state into the list of money matters still open. Each check runs, and
 * the failed ones come back in table order, so a rider can get several at once; an empty list
 * means that nothing stands in the way.
 */
import type { RentalRequirement } from '../../src/core/records/rental.ts';
import type { Group } from '../business/groups.ts';
import type { Rider } from '../riders/riders.ts';
import { createPackages } from '../wallet/packages.ts';
import type { World } from '../world.ts';
import { createInvoices } from './invoices.ts';

/** Error codes on which the app opens the screen where the rider can put it right. */
export const paymentRefusals: Record<string, string> = {
  PAYMENT_SOURCE: 'U143',
  USER_HAS_NO_UNPAID_INVOICES: 'U134',
};

/** What a rider must settle about money before the next vehicle. */
export function paymentRequirementsOf(
  world: World,
  rider: Rider,
  group?: Group,
): RentalRequirement[] {
  const { customer, paymentSources } = rider;
  // Bank payment counts only where the settings don't make payment methods obligatory and the
  // rider's push payment is complete.
  const paysByBank =
    !world.settings.get('payment.methods').obligatory && customer.paymentState === 'PUSH_COMPLETED';
  // The first element may be any truthy value, such as a group or a source count; a count of 0
  // leaves the requirement unmet.
  const checks: [isMet: unknown, rentalRequirement: string, message: string][] = [
    [
      group || (customer.paymentSourceIsAvailable && paymentSources.length) || paysByBank,
      'PAYMENT_SOURCE',
      'Please add a way to pay.',
    ],
    [
      customer.signupFeeSettled || !world.use(createPackages).hasSignUpFee(),
      'SIGNUP_FEE_SOURCE',
      'Please pay the sign-up fee.',
    ],
    [
      !world.use(createInvoices).unpaid(rider).length,
      'USER_HAS_NO_UNPAID_INVOICES',
      'Please pay your open invoices first.',
    ],
  ];
  return checks
    .filter(([isMet]) => !isMet)
    .map(([, rentalRequirement, message]) => ({ rentalRequirement, message }));
}

import type { Rider } from '../riders/riders.ts';
import { createPackages } from '../wallet/packages.ts';
import type { World } from '../world.ts';
import { createInvoices } from './invoices.ts';

type Check = [isMet: unknown, rentalRequirement: string, message: string];

/** What a rider must have settled about money before the next vehicle. */
export function paymentChecks(world: World, rider: Rider): Check[] {
  const { customer, paymentSources } = rider;
  const paysByBank =
    !world.settings.get('payment.methods').obligatory && customer.paymentState === 'PUSH_COMPLETED';
  return [
    [
      (customer.paymentSourceIsAvailable && paymentSources.length) || paysByBank,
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
}

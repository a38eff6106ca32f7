import { UnexpectedAnswer } from '@/core/client/answers';
import type { PaymentSetup } from '@/core/records/payment';
import { links } from '@/platform/links';

/** The address of a bank's or provider's page. Anything but a web address is no answer. */
export function webAddress(address: unknown): string {
  if (typeof address === 'string' && /^https?:\/\/\S/i.test(address)) return address;
  throw new UnexpectedAnswer('Expected a web address');
}

/** Providers name the page to go on at in one of three ways. */
export const redirectOf = ({ redirectUrl, redirectToUrl, redirectionUrl }: PaymentSetup) =>
  redirectUrl || redirectToUrl || redirectionUrl;

/** Opens a page in the system's browser; rejects when the rider does not get to see it. */
export const openPaymentPage = async (address: unknown) => links.open(webAddress(address));

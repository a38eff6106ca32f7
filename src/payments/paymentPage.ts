import { UnexpectedAnswer } from '@/core/client/answers';
import type { PaymentSetup } from '@/core/records/payment';
import { links } from '@/platform/links';

/** The address of a bank's or provider's page. Throws if the backend has sent anything but a web address. */
export function webAddress(address: unknown): string {
  if (typeof address === 'string' && /^https?:\/\/\S/i.test(address)) return address;
  throw new UnexpectedAnswer('Expected a web address');
}

/** Providers name the next page in one of three fields. */
export const redirectOf = ({ redirectUrl, redirectToUrl, redirectionUrl }: PaymentSetup) =>
  redirectUrl || redirectToUrl || redirectionUrl;

/** Opens a page in the system's browser. Rejects when it was not opened. */
export const openPaymentPage = async (address: unknown) => links.open(webAddress(address));

import { profileConfig } from '@/core/config';

const PAYMENT_RETURN = /^(addPayment|buyPackage|buyRidePass|wallet)\?(.*&)?(success|pending)\b/;
const SIGN_IN_RETURN = /^signin\/openid\/zel\b/;

const below = (link: string) => link.slice(profileConfig.deepLinkUrl.length);

/** Whether a bank or provider sends the rider back with this link. */
export const isPaymentReturn = (link: string) => PAYMENT_RETURN.test(below(link));

/** Whether any page outside the app, also one for signing in, sends the rider back with this link. */
export const isReturnLink = (link: string) =>
  isPaymentReturn(link) || SIGN_IN_RETURN.test(below(link));

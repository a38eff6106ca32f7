import { profileConfig } from '@/core/config';

const PAYMENT_RETURN = /^(addPayment|buyPackage|buyRidePass|wallet)\?(.*&)?(success|pending)\b/;
const SIGN_IN_RETURN = /^signin\/openid\/zel\b/;

/** Whether an outside page sends the rider back with this link. */
export function isReturnLink(link: string): boolean {
  const below = link.slice(profileConfig.deepLinkUrl.length);
  return PAYMENT_RETURN.test(below) || SIGN_IN_RETURN.test(below);
}

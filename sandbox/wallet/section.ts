/*
 * Renders the promotion codes as HTML for the sandbox page, and adds a rider's referral code where
 * the tenant's navigation has referrals.
 */
import { escapeHtml } from '../server/page.ts';
import type { PageSection } from '../world.ts';
import { REFERRAL_CREDIT } from './catalogue.ts';
import { promotionsOf } from './codes.ts';

export const codesSection: PageSection = (world) => {
  const rows = promotionsOf(world).map(
    ({ code, about }) => `<p><b>${code}</b> ${escapeHtml(about)}</p>`,
  );
  if (world.settings.get('navigation').referral) {
    // The first rider in the list serves as the example of an inviting rider.
    const [host] = world.riders.list();
    rows.push(
      `<p><b>${host?.customer.referralCode}</b> a rider's own code: €${REFERRAL_CREDIT} for both, before the friend's first ride</p>`,
    );
  }
  return `<h2>Promotion codes</h2>\n${rows.join('\n')}`;
};

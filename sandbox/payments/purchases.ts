import type { Rider } from '../riders/riders.ts';
import { refuse } from '../server/refusal.ts';
import { createPackages } from '../wallet/packages.ts';
import type { World } from '../world.ts';
import { createCharges, type Due, defaultSourceOf } from './charges.ts';
import { createOutsidePages, returnLink } from './pages.ts';
import { createSpentTokens } from './tokens.ts';

type Order = Record<string, unknown>;

/** Payments that the rider starts at their bank. `setting` is the switch in "payment.methods". */
const pushMethods = [
  { method: 'SOFORT', setting: 'sofort', name: 'Sofort' },
  { method: 'IDEAL', setting: 'ideal', name: 'iDEAL' },
  { method: 'BANCONTACT', setting: 'bancontact', name: 'Bancontact' },
  { method: 'APAYA', setting: 'apaya', name: 'Apaya' },
];

const euros = (cents: number) => `€${(cents / 100).toFixed(2)}`;

/** Packages and passes are paid here, and granted only once the money is there. */
export function createPurchases(world: World) {
  const packages = world.use(createPackages);
  const charges = world.use(createCharges);
  const pages = world.use(createOutsidePages);
  /** The bank page that each rider opened last. */
  const pushPages = new Map<Rider, { cancel(): void }>();

  /** Called again right before each charge: a bank's page may have been open for long. */
  function saleOf(rider: Rider, order: Order, by: 'CREDIT_CARD' | 'ASYNC') {
    const sale = packages.demandSale(rider, order.branchId ?? order.branch, order.packageCode);
    const { signup, name, code } = sale.offer;
    if (signup && rider.customer.signupFeeSettled) {
      refuse(409, 'P105', 'Your sign-up fee is paid already.');
    }
    const { signupFeePaymentSources: allowed } = world.settings.get('packages');
    if (signup && Array.isArray(allowed) && !allowed.includes(by)) {
      refuse(409, 'P106', 'The sign-up fee can not be paid this way.');
    }
    const due: Due = { amountInCents: sale.priceInCents, purpose: 'PACKAGE', title: name ?? code };
    return { sale, due, leaveTo: returnLink(sale.isPass ? 'buyRidePass' : 'buyPackage') };
  }

  return {
    /** By Apple Pay when the order has its token, else by the default source. */
    buy(rider: Rider, order: Order): { redirectUrl?: string } {
      const { sale, due, leaveTo } = saleOf(rider, order, 'CREDIT_CARD');
      if (order.token !== undefined) {
        world.use(createSpentTokens).spendApplePay(order.token, '');
        charges.receive(rider, due, 'APPLEPAY');
        packages.grant(sale);
        return {};
      }
      const source = defaultSourceOf(rider);
      const settle = (): undefined => {
        const now = saleOf(rider, order, 'CREDIT_CARD');
        charges.pay(rider, now.due, source);
        packages.grant(now.sale);
      };
      if (source.behaviour !== 'ASKS_BANK') return settle() ?? {};
      const text = `Pay ${euros(due.amountInCents)} to ${world.tenant.name} with your card ending in ${source.last4}?`;
      return {
        redirectUrl: pages.open({ title: '3-D Secure', text, confirm: settle, leaveTo }).url,
      };
    },

    /** Returns the page of the rider's bank. Cancels an older one that is still unpaid. */
    push(rider: Rider, order: Order): { url: string } {
      const push = pushMethods.find(({ method }) => method === order.pushMethod);
      if (!push || !world.settings.get('payment.methods')[push.setting]) {
        return refuse(409, 'P106', 'This way to pay is not offered here.');
      }
      if (push.method === 'IDEAL' && !/^\d{4}$/.test(String(order.info))) {
        refuse(400, 'P106', 'Please choose your bank.');
      }
      const { due, leaveTo } = saleOf(rider, order, 'ASYNC');
      const page = pages.open({
        title: push.name,
        text: `Pay ${euros(due.amountInCents)} to ${world.tenant.name} for ${due.title}?`,
        confirm() {
          const now = saleOf(rider, order, 'ASYNC');
          charges.receive(rider, now.due, push.method);
          packages.grant(now.sale);
          if (!rider.paymentSources.length) rider.customer.paymentState = 'PUSH_COMPLETED';
          return undefined;
        },
        // Apaya's page opens inside the app, where only this link leads back.
        leaveTo: push.method === 'APAYA' ? returnLink('buyPackage') : leaveTo,
      });
      pushPages.get(rider)?.cancel();
      pushPages.set(rider, page);
      if (rider.customer.paymentState === 'NONE') rider.customer.paymentState = 'PUSH_INITIATED';
      return { url: page.url };
    },
  };
}

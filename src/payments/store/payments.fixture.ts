import { links } from '@/platform/links';
import { getCustomer } from '@/signin/store/actions';
import { pass, setUpApp } from '@/testing/app';
import { createGroups } from '../../../sandbox/business/groups';
import { GROUP_OWNER } from '../../../sandbox/business/samples';
import { createCharges } from '../../../sandbox/payments/charges';
import { createSources, type Payer } from '../../../sandbox/payments/sources';
import { addAdyenCard, addCheckoutCard } from '../typedCard';
import { getSourcesOf, type OfPayer } from './actions';

const typed = (number: string) => ({ number, name: 'Zoë Moß', expires: '09/39', cvc: '123' });

export const addByAdyen = (number = '4242 4242 4242 4242', payer: OfPayer = {}) =>
  addAdyenCard(typed(number), payer);

export const addByCheckout = (number = '4242 4242 4242 4242') => addCheckoutCard(typed(number), {});

let payments = 0;
export const applePayToken = () =>
  JSON.stringify({
    version: 'EC_v1',
    data: 'a',
    signature: 'b',
    header: { transactionId: `t${++payments}` },
  });

/** The owner of a business group, in the tenant that takes every way to pay. */
export function setUpPayments() {
  const app = setUpApp({
    tenant: 'harbour',
    rider: ({ sampleRiders }) => sampleRiders.find(({ email }) => email === GROUP_OWNER),
  });
  const open = jest.spyOn(links, 'open');
  beforeEach(() => {
    open.mockReset().mockResolvedValue();
    app.world.settings.reset();
  });

  const userGroupId = () => app.world.use(createGroups).demandPayer(app.rider, 'LANG42').id;
  const payerOf = ({ userGroupId }: OfPayer = {}): Payer =>
    app.world.use(createSources).payerOf(app.rider, userGroupId);

  return Object.assign(app, {
    /** What the system's browser was asked to show. */
    open,
    group: () => ({ userGroupId: userGroupId() }),
    payerOf,
    charges: () => app.world.use(createCharges).list(app.rider.id),
    use: (provider: string) => app.world.settings.set('payment.methods', { provider }),

    /** Gives the payer exactly these cards, named by their last four digits. The first one is the default. */
    async hold(lastFours: string[], of: OfPayer = {}) {
      payerOf(of).paymentSources = lastFours.map((last4) => ({
        id: last4,
        type: 'CARD',
        last4,
        owner: 'A',
      }));
      app.store.dispatch(getSourcesOf(of));
      app.store.dispatch(getCustomer({ forceReload: true }));
      await pass(2000);
    },
  });
}

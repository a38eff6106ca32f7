import type { Subscription } from '@/core/records/wallet';
import { type App, dismissAlerts, pass } from '@/testing/app';
import { type Customer, hashPassword } from '../../../sandbox/riders/riders';
import { riderNamed } from '../../../sandbox/wallet/wallet.fixture';

export const SAVER: Subscription = {
  code: 'PLAN_SAVER',
  price: 6.9,
  currency: 'EUR',
  interval: 'MONTHLY',
};

const password = 'Wallet-123';
const hash = hashPassword(password);

/** Signs in a rider like Jonas who has bought nothing yet. */
export async function beginAnew(app: App, changes: Partial<Customer> = {}) {
  const { riders } = app.world;
  const { customer, paymentSources } = riderNamed(app.world, 'jonas');
  // Each rider has a code of their own.
  const { referralCode, ...fields } = customer;
  const email = `rider${riders.list().length}@velmora.example`;
  const rider = riders.add({ ...fields, email, phone: '', ...changes }, hash);
  Object.assign(rider, {
    balanceInCents: 0,
    paymentSources: paymentSources.map((card) => ({ ...card })),
  });
  await app.signIn({ email, password });
  await pass(3000);
  dismissAlerts();
  app.world.record.clear();
}

/** What riders try when nothing moves. */
export const signInAgain = (app: App) => app.signIn({ email: app.rider.customer.email, password });

import type { PackagePurchaseRequest, Subscription } from '@/core/records/wallet';
import { postAsyncPayment } from '@/payments/store/actions';
import { type App, dismissAlerts, pass } from '@/testing/app';
import { type Customer, hashPassword } from '../../../sandbox/riders/riders';
import { riderNamed } from '../../../sandbox/wallet/wallet.fixture';
import { buyPackage, getPackages, getRidePasses, getSubscriptions } from './actions';

export const SAVER: Subscription = {
  code: 'PLAN_SAVER',
  price: 6.9,
  currency: 'EUR',
  interval: 'MONTHLY',
};

export const orderOf = (packageCode: string, more: Partial<PackagePurchaseRequest> = {}) =>
  buyPackage({ packageToBuy: { packageCode, ...more } });

export const orderAtBank = (packageCode: string) =>
  postAsyncPayment({ branch: 2, packageCode, pushMethod: 'SOFORT' });

const password = 'Wallet-123';
const hash = hashPassword(password);

/** Loads all that is for sale, as the pages do before a rider can buy there. */
export async function openShop({ store }: App) {
  for (const load of [getPackages(), getRidePasses(), getSubscriptions()]) store.dispatch(load);
  await pass(3000);
}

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
  await openShop(app);
  dismissAlerts();
  app.world.record.clear();
}

/** Signs the same rider in again, as riders do when the app seems stuck. */
export const signInAgain = (app: App) => app.signIn({ email: app.rider.customer.email, password });

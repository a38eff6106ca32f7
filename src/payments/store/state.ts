import type {
  BalanceHistoryEntry,
  Invoice,
  PaymentSetup,
  PaymentSource,
} from '@/core/records/payment';
import { idle } from '@/core/store/operation';
import type { UnderWay } from '../underWay';

export const emptyBalanceHistory = () => ({
  ...idle(),
  balanceHistoryList: [] as BalanceHistoryEntry[],
  nextPage: 0,
  allBalancesFetched: false,
});

export const initialState = () => ({
  failAsyncPayment: false,
  asyncPaymentEnd: 0,
  awaitedSource: null as UnderWay['awaitedSource'],
  stripePayment: { ...idle(), stripeSetup: undefined as PaymentSetup | undefined },
  /** `sprite` is the encrypted card, until it has been sent. */
  getAdyenToken: { ...idle(), sprite: undefined as string | undefined },
  getApcoPayment: { ...idle(), response: {} as PaymentSetup },
  postApcoPayment: { ...idle(), response: {} as unknown },
  addCreditCard: { ...idle(), card: {} as unknown },
  addBusinessCreditCard: { ...idle(), card: {} as unknown },
  openPaypal: idle(),
  deletePaymentSource: idle(),
  setPaymentDefault: idle(),
  /** The first one is the default. The list is empty until `isKnown`. */
  creditCards: { ...idle(), cards: [] as PaymentSource[], isKnown: false },
  postAsyncPayment: { ...idle(), response: {} as { url?: string } },
  cardDetails: { card: {} as Partial<PaymentSource>, defaultParam: false },
  businessCreditCards: { ...idle(), businessCards: [] as PaymentSource[] },
  deleteBusinessPaymentSource: idle(),
  setBusinessPaymentDefault: idle(),
  /** Who pays for the next ride: "default", "business" or "TAVIK"; any other value means the rider. */
  selectedBalance: null as string | null,
  checkoutPayment: { ...idle(), checkout: {} as { token?: string } },
  balanceHistory: emptyBalanceHistory(),
  unpaidInvoices: { ...idle(), invoices: [] as Invoice[] },
  payInvoices: idle(),
});

export type PaymentState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    payment: PaymentState;
  }
}

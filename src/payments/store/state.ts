import type { PaymentSource } from '@/core/records/payment';

export const initialState = () => ({
  failAsyncPayment: false,
  /** The first one is the default. */
  creditCards: { inProgress: false, errors: {} as unknown, cards: [] as PaymentSource[] },
  /** Who pays for the next ride: "default", "business" or "TAVIK"; anything else means the rider. */
  selectedBalance: null as string | null,
});

export type PaymentState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    payment: PaymentState;
  }
}

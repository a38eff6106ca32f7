export const initialState = () => ({ failAsyncPayment: false });

export type PaymentState = ReturnType<typeof initialState>;

export interface PaymentRoot {
  payment: PaymentState;
}

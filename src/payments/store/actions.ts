import { createAction } from '@reduxjs/toolkit';

/** Whether the last payment through the rider's bank did not complete. */
export const setAsyncPaymentStatus = createAction<boolean>('[PAYMENT] set asyn payment status');

export const setSelectedBalance = createAction<string>('[PAYMENT] set selected account');

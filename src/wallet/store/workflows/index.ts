/*
 * Ties the wallet's actions to the workflows that carry them out. Actions that only load something
 * are registered with `latest`, those that buy, redeem, cancel or reactivate with `leading`, so a
 * new action belongs to one group or the other by whether it changes what the rider has.
 */
import { latest, leading } from '@/core/store/listeners';
import * as actions from '../actions';
import {
  cancelMembership$,
  createMembership$,
  getMembership$,
  getSubscriptions$,
  reactivateMembership$,
} from './membership';
import { getPackages$, getRidePasses$ } from './packages';
import { buyPackage$ } from './purchase';
import { getConstraintVouchers$, getVouchers$, redeemVoucher$ } from './vouchers';

export function* walletSagas() {
  yield* latest(actions.getPackages, getPackages$);
  yield* latest(actions.getRidePasses, getRidePasses$);
  yield* leading(actions.buyPackage, buyPackage$);

  yield* latest(actions.getVouchers, getVouchers$);
  yield* latest(actions.getConstraintVouchers, getConstraintVouchers$);
  yield* leading(actions.redeemVoucher, redeemVoucher$);

  yield* latest(actions.getMembership, getMembership$);
  yield* latest(actions.getSubscriptions, getSubscriptions$);
  yield* leading(actions.createMembership, createMembership$);
  yield* leading(actions.cancelMembership, cancelMembership$);
  yield* leading(actions.reactivateMembership, reactivateMembership$);
}

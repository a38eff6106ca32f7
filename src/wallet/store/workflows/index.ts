import { latest, writing } from '@/core/store/listeners';
import { lookLater$ } from '@/core/store/poll';
import { paymentMade } from '@/payments/store/actions';
import * as actions from '../actions';
import { getBought$ } from './bought';
import {
  cancelMembership$,
  createMembership$,
  getMembership$,
  getNewMembership$,
  getSubscriptions$,
  reactivateMembership$,
} from './membership';
import { getPackages$, getRidePasses$ } from './packages';
import { buyPackage$ } from './purchase';
import { getConstraintVouchers$, getVouchers$, redeemVoucher$ } from './vouchers';

export function* walletSagas() {
  yield* latest(actions.getPackages, getPackages$);
  yield* latest(actions.getRidePasses, getRidePasses$);
  yield* writing(actions.buyPackage, buyPackage$, {
    wish: ({ payload }) => payload.packageToBuy.packageCode,
  });
  for (const paid of [actions.buyPackageSuccess, paymentMade, actions.redeemVoucherSuccess]) {
    yield* latest(paid, () => lookLater$(getBought$));
  }

  yield* latest(actions.getVouchers, getVouchers$);
  yield* latest(actions.getConstraintVouchers, getConstraintVouchers$);
  yield* writing(actions.redeemVoucher, redeemVoucher$);

  yield* latest(actions.getMembership, getMembership$);
  yield* latest(actions.getSubscriptions, getSubscriptions$);
  yield* writing(actions.createMembership, createMembership$);
  yield* latest(actions.createMembershipSuccess, () => lookLater$(getNewMembership$));
  for (const changed of [actions.cancelMembershipSuccess, actions.reactivateMembershipSuccess]) {
    yield* latest(changed, () => lookLater$(getMembership$));
  }
  yield* writing(actions.cancelMembership, cancelMembership$);
  yield* writing(actions.reactivateMembership, reactivateMembership$);
}

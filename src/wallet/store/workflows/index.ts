import type { Action } from '@reduxjs/toolkit';
import { select } from 'typed-redux-saga';
import { latest, writing } from '@/core/store/listeners';
import { lookAgain$, lookLater$ } from '@/core/store/poll';
import { cancelReservationSuccess, endRentalHistorySuccess } from '@/map/store/actions';
import { paymentMade } from '@/payments/store/actions';
import { appLoaded } from '@/signin/store/actions';
import { isAuthorized } from '@/signin/store/selectors';
import { getBranchBalanceInfo$ } from '@/signin/store/workflows/customer';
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
  yield* latest([actions.buyPackageSuccess, paymentMade, actions.redeemVoucherSuccess], () =>
    lookLater$(getBought$),
  );
  // Credit or a pass may have paid for them.
  yield* latest([endRentalHistorySuccess, cancelReservationSuccess], () => lookAgain$(getBought$));
  // The app may have been closed right after a purchase.
  yield* latest(appLoaded, function* () {
    if (yield* select(isAuthorized)) yield* lookAgain$(getBranchBalanceInfo$);
  });

  yield* latest(actions.getVouchers, getVouchers$);
  yield* latest(actions.getConstraintVouchers, getConstraintVouchers$);
  yield* writing(actions.redeemVoucher, redeemVoucher$);

  yield* latest(actions.getMembership, getMembership$);
  yield* latest(actions.getSubscriptions, getSubscriptions$);
  yield* writing(actions.createMembership, createMembership$);
  yield* latest(
    [
      actions.createMembershipSuccess,
      actions.cancelMembershipSuccess,
      actions.reactivateMembershipSuccess,
    ],
    // One that does not know of the new one yet must not take it away.
    (action: Action) =>
      lookLater$(
        actions.createMembershipSuccess.match(action) ? getNewMembership$ : getMembership$,
      ),
  );
  yield* writing(actions.cancelMembership, cancelMembership$);
  yield* writing(actions.reactivateMembership, reactivateMembership$);
}

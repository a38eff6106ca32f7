import { forgetTry } from '@/core/client/keys';
import { ADD_PAYMENT_ROUTE, BUY_PACKAGE_ROUTE, BUY_RIDE_PASS_ROUTE } from '@/core/constants';
import { isOn, type Link, NavigationService } from '@/core/navigation';
import { store } from '@/core/store/access';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { getCustomer } from '@/signin/store/actions';
import { getConstraintVouchers } from '@/wallet/store/actions';
import { tellPurchaseFailed, tellSourceReturn } from './alerts';
import { scheduleGetCreditCards, setUnderWay } from './store/actions';
import { selectAwaitedSource } from './store/selectors';

/** After the bank's word, the next press no longer looks for it. */
function closePages(success?: string) {
  if (success === 'true' || success === 'false') forgetTry('bank');
}

/** Stops waiting for the bank if it has declined the purchase. What it has confirmed can be bought again at once. */
export function noteOutcome(success?: string) {
  closePages(success);
  if (success === 'true') forgetTry('package');
  if (success === 'false') store.dispatch(setUnderWay({ asyncPaymentEnd: 0 }));
}

/**
 * Follows the link by which a bank or provider leads back to the app. Anybody can write such a link, so this only shows
 * a message, reloads, and lets the rider buy the same again. Only the backend knows what was paid.
 */
export function followPaymentReturn({
  deeplinkPath,
  success,
  pending,
}: Pick<Link<'Payment'>, 'deeplinkPath' | 'success' | 'pending'>) {
  const { dispatch, getState } = store;
  const reloadRider = () => dispatch(getCustomer({ forceReload: true }));

  if (deeplinkPath === ADD_PAYMENT_ROUTE) {
    const { userGroupId } = selectAwaitedSource(getState()) ?? {};
    tellSourceReturn(success);
    if (success === 'true') dispatch(scheduleGetCreditCards({ userGroupId }));
    if (userGroupId && isOn('Payment')) NavigationService.navigate('BusinessPayment');
    return;
  }
  if (deeplinkPath === BUY_PACKAGE_ROUTE || deeplinkPath === BUY_RIDE_PASS_ROUTE) {
    noteOutcome(success);
    if (success !== 'true') return tellPurchaseFailed();
    showAlert(strings('Packages.buySuccessful'));
    reloadRider();
    dispatch(getConstraintVouchers());
    dispatch(scheduleGetCreditCards());
    return;
  }
  closePages(success);
  if (success === 'false') tellPurchaseFailed();
  else if (success) {
    showAlert(strings('Packages.alertSuccess'), strings('Packages.packageBoughtDesc'));
    reloadRider();
  }
  if (pending) {
    showAlert(strings('Packages.alertPendingTitle'), strings('Packages.alertPendingDescription'));
    reloadRider();
  }
}

import { ADD_PAYMENT_ROUTE, BUY_PACKAGE_ROUTE } from '@/core/constants';
import { type Link, NavigationService } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { getCustomer } from '@/signin/store/actions';
import { getConstraintVouchers } from '@/wallet/store/actions';
import { tellPurchaseFailed, tellSourceReturn } from '../alerts';
import {
  getCreditCards,
  paymentDeclined,
  scheduleGetCreditCards,
  sourceReturned,
} from '../store/actions';
import { selectAwaitedSource } from '../store/selectors';

/**
 * What the wallet does when a bank or provider sends the rider back. Anybody can write such a link,
 * so it only tells and reloads: what was paid is the backend's to say.
 */
export function usePaymentReturn() {
  const dispatch = useDispatch();
  const source = useSelector(selectAwaitedSource);
  const reloadRider = () => dispatch(getCustomer({ forceReload: true }));

  return function handlePaymentChange({ deeplinkPath, success, pending }: Link<'Payment'>) {
    if (deeplinkPath === ADD_PAYMENT_ROUTE) {
      if (!source) {
        reloadRider();
        dispatch(getCreditCards());
        return;
      }
      tellSourceReturn(success);
      dispatch(sourceReturned({ isDeclined: success === 'false' }));
      if (success === 'true') dispatch(scheduleGetCreditCards());
      if (source.userGroupId) NavigationService.navigate('BusinessPayment');
      return;
    }
    if (success === 'false') dispatch(paymentDeclined());
    if (deeplinkPath === BUY_PACKAGE_ROUTE) {
      if (success !== 'true') return tellPurchaseFailed();
      showAlert(strings('Packages.buySuccessful'));
      reloadRider();
      dispatch(getConstraintVouchers());
      dispatch(scheduleGetCreditCards());
      return;
    }
    if (success === 'false') tellPurchaseFailed();
    else if (success) {
      showAlert(strings('Packages.alertSuccess'), strings('Packages.packageBoughtDesc'));
      reloadRider();
    }
    if (pending) {
      showAlert(strings('Packages.alertPendingTitle'), strings('Packages.alertPendingDescription'));
      reloadRider();
    }
  };
}

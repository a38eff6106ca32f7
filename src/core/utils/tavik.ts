import type { Action } from '@reduxjs/toolkit';
import { showAlert } from '@/platform/alert';
import { TAVIK } from '../constants';
import { NavigationService } from '../navigation';
import type { Customer } from '../records/customer';
import { store } from '../store/access';
import { strings } from '../texts/strings';

type Rider = Partial<Pick<Customer, 'paymentSourceIsAvailable' | 'signInMethods'>>;

/** Whether the rider has an account of the partner platform, too. */
export const getIsTavikUser = (customer?: Rider): boolean =>
  customer?.signInMethods?.includes(TAVIK) ?? false;

/** Whether the rider came through the partner platform and can't pay here yet. */
export const getIsOnlyTavikUser = (customer?: Rider): boolean =>
  customer?.paymentSourceIsAvailable !== true && getIsTavikUser(customer);

/**
 * Stops such a rider at a feature for full members and offers the way to become one: the given
 * action, or the screen that adds a payment source. True when the feature must not go on.
 */
export function checkIsOnlyTavikUser(customer?: Rider, action?: Action): boolean {
  const isOnlyTavikUser = getIsOnlyTavikUser(customer);
  if (isOnlyTavikUser) {
    const becomeMember = () =>
      action ? store.dispatch(action) : NavigationService.navigate('SignUpAllPayment');
    showAlert(strings('Tavik.notSupported'), strings('Tavik.disclaimer'), [
      { text: strings('Tavik.getFullTundralAccess'), onPress: becomeMember },
      { text: strings('Modal.cancel') },
    ]);
  }
  return isOnlyTavikUser;
}

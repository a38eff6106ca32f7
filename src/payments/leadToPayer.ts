import { NavigationService } from '@/core/navigation';
import { store } from '@/core/store/access';
import { selectAreCardsKnown, selectCards } from './store/selectors';

/**
 * For a rider without a source that can be charged here: leads to the wallet, or, when they have no source at all, to
 * adding one.
 */
export function leadToPayer() {
  const state = store.getState();
  if (!selectAreCardsKnown(state) || selectCards(state).length > 0) {
    return NavigationService.navigate('Payment');
  }
  NavigationService.navigate('AddCreditCard', { routeName: 'Payment', userGroupId: undefined });
}

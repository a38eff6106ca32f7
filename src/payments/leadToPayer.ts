import { NavigationService } from '@/core/navigation';
import { store } from '@/core/store/access';
import { selectAreCardsKnown, selectCards } from './store/selectors';

/**
 * Leads a rider without a source that can be charged here to the wallet, or, if they have no source at all, to adding
 * one.
 */
export function leadToPayer() {
  const state = store.getState();
  if (!selectAreCardsKnown(state) || selectCards(state).length > 0) {
    return NavigationService.navigate('Payment');
  }
  NavigationService.navigate('AddCreditCard', { routeName: 'Payment', userGroupId: undefined });
}

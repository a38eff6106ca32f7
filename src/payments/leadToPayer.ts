import { NavigationService } from '@/core/navigation';
import { store } from '@/core/store/access';
import { selectAreCardsKnown, selectCards } from './store/selectors';

/**
 * For a rider of whom nothing can be charged here. The wallet changes what pays, and says when no source could be
 * loaded; who has none adds the first at once.
 */
export function leadToPayer() {
  const state = store.getState();
  if (!selectAreCardsKnown(state) || selectCards(state).length > 0) {
    return NavigationService.navigate('Payment');
  }
  NavigationService.navigate('AddCreditCard', { routeName: 'Payment', userGroupId: undefined });
}

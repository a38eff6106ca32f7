/*
 * Presses the confirming button of the purchase question through a mocked alert, with tokens
 * present or removed.
 */
import { removeTokens } from '@/core/client/tokens';
import { NavigationService } from '@/core/navigation';
import { showAlert } from '@/platform/alert';
import { confirmPurchase } from './alerts';

jest.mock('@/platform/alert');

test('a purchase that is confirmed after the session has ended leads to signing in', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  const onBuy = jest.fn();
  // The alert's third argument is its list of buttons; index 0 cancels and index 1 buys.
  const pressBuy = () => jest.mocked(showAlert).mock.lastCall?.[2]?.[1]?.onPress?.();
  confirmPurchase('€9.00', onBuy);
  pressBuy();
  expect(onBuy).toHaveBeenCalledTimes(1);

  await removeTokens();
  pressBuy();
  expect(onBuy).toHaveBeenCalledTimes(1);
  expect(navigate).toHaveBeenCalledWith('LoginOptions');
});

import { watchRider } from '@/core/client/tokens';
import { NavigationService } from '@/core/navigation';
import { strings } from '@/core/texts/strings';
import { askAlert, showAlert } from '@/platform/alert';
import type { AlertOptions } from '@/platform/alert/types';

export const tellSourceAdded = () =>
  showAlert(strings('Payment.sourceAddedTitle'), strings('Payment.sourceAddedDescription'));

export const tellSourceNotAdded = () =>
  showAlert(strings('Payment.sourceNotAddedTitle'), strings('Payment.sourceNotAddedDescription'));

/** The question outlives a session that ends meanwhile: then "yes" leads to signing in again. */
export function confirmPurchase(onBuy: () => void, options?: AlertOptions) {
  const isRiderThere = watchRider();
  const buy = () => (isRiderThere() ? onBuy() : NavigationService.navigate('LoginOptions'));
  showAlert(
    strings('Packages.alertQuestion'),
    strings('Packages.alertQuestionDescription'),
    [
      { text: strings('Packages.alertNO'), style: 'cancel' },
      { text: strings('Packages.alertYES'), onPress: buy },
    ],
    options,
  );
}

export const askToPayAgain = () =>
  askAlert(strings('Packages.alertPendingTitle'), strings('Packages.alertPayTwice'), [
    { text: strings('Packages.alertNO'), style: 'cancel', answer: false },
    { text: strings('Packages.alertYES'), answer: true },
  ]);

export const tellPurchaseFailed = () =>
  showAlert(strings('Packages.buyFailTitle'), strings('Packages.buyFailDescription'));

/** What the return link of a provider's page says. */
export function tellSourceReturn(success?: string) {
  if (success === 'true') tellSourceAdded();
  if (success === 'false') tellSourceNotAdded();
}

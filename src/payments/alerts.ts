import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import type { AlertOptions } from '@/platform/alert/types';

export const tellSourceAdded = () =>
  showAlert(strings('Payment.sourceAddedTitle'), strings('Payment.sourceAddedDescription'));

export const tellSourceNotAdded = () =>
  showAlert(strings('Payment.sourceNotAddedTitle'), strings('Payment.sourceNotAddedDescription'));

export const confirmPurchase = (onBuy: () => void, options?: AlertOptions) =>
  showAlert(
    strings('Packages.alertQuestion'),
    strings('Packages.alertQuestionDescription'),
    [
      { text: strings('Packages.alertNO'), style: 'cancel' },
      { text: strings('Packages.alertYES'), onPress: onBuy },
    ],
    options,
  );

export const tellPurchaseFailed = () =>
  showAlert(strings('Packages.buyFailTitle'), strings('Packages.buyFailDescription'));

/** What the return link of a provider's page says. */
export function tellSourceReturn(success?: string) {
  if (success === 'true') tellSourceAdded();
  if (success === 'false') tellSourceNotAdded();
}

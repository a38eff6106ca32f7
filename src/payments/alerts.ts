import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { applePay } from '@/platform/applePay';

export const tellSourceAdded = () =>
  showAlert(strings('Payment.sourceAddedTitle'), strings('Payment.sourceAddedDescription'));

export const tellSourceNotAdded = () =>
  showAlert(strings('Payment.sourceNotAddedTitle'), strings('Payment.sourceNotAddedDescription'));

/** Tells a rider what to do if their card works only with Apple Pay, which can't be used here. */
export const applePayAdvice = () =>
  strings(
    applePay.existsHere ? 'Payment.noApplePay' : 'Payment.switchPrimaryCardAlert.description',
  );

export const tellNoApplePay = () =>
  showAlert(strings('Payment.switchPrimaryCardAlert.title'), applePayAdvice());

export const confirmPurchase = (onBuy: () => void) =>
  showAlert(
    strings('Packages.alertQuestion'),
    strings('Packages.alertQuestionDescription'),
    [
      { text: strings('Packages.alertNO'), style: 'cancel' },
      { text: strings('Packages.alertYES'), onPress: onBuy },
    ],
    { cancelable: false },
  );

export const tellPurchaseFailed = () =>
  showAlert(strings('Packages.buyFailTitle'), strings('Packages.buyFailDescription'));

/** Tells the outcome that a provider's return link names. */
export function tellSourceReturn(success?: string) {
  if (success === 'true') tellSourceAdded();
  if (success === 'false') tellSourceNotAdded();
}

import { Platform } from 'react-native';
import { loadKit } from '../kits';
import type { ApplePay, ApplePayRequest } from './types';

type Kit = typeof import('@rnw-community/react-native-payments');

/** The kit's native half doesn't know these networks, and one unknown network fails the whole sheet. */
const MISSING: string[] = ['bancontact', 'dankort', 'mir'];

/** Throws if the build has no Apple Pay, or if the tenant's settings aren't enough for a request. */
function build({ merchant, label, currency, price }: ApplePayRequest) {
  // Required here, so that the bundler leaves the kit out of the Android app.
  const kit =
    Platform.OS === 'ios' &&
    loadKit(
      '@rnw-community/react-native-payments',
      (): Kit => require('@rnw-community/react-native-payments'),
    );
  const { merchantIdentifier, supportedNetworks, paymentRequestCountryCode } = merchant;
  if (!kit || !merchantIdentifier || !paymentRequestCountryCode) throw new Error('No Apple Pay');
  const networks = Object.values(kit.SupportedNetworkEnum).filter(
    (network) => supportedNetworks.includes(network) && !MISSING.includes(network),
  );
  if (networks.length === 0) throw new Error('No card network');
  const data = {
    merchantIdentifier,
    supportedNetworks: networks,
    countryCode: paymentRequestCountryCode.toUpperCase(),
    currencyCode: currency,
  };
  // Apple allows a total of 0, but the kit refuses it. The kit checks the total only in this constructor and reads it
  // again for the sheet, so the real price is set afterwards.
  const amount = { currency, value: String(price === 0 ? 1 : price) };
  const request = new kit.PaymentRequest(
    [{ supportedMethods: kit.PaymentMethodNameEnum.ApplePay, data }],
    { total: { label, amount } },
  );
  amount.value = String(price);
  return { kit, request };
}

export const applePay: ApplePay = {
  existsHere: Platform.OS === 'ios',
  async canPay(asked) {
    try {
      return await build(asked).request.canMakePayment();
    } catch {
      return false;
    }
  },
  async pay(asked) {
    const { kit, request } = build(asked);
    try {
      const response = await request.show();
      await response.complete(kit.PaymentComplete.SUCCESS);
      // In Apple's simulator the payment succeeds with empty data.
      const { paymentData } = response.details.applePayToken;
      return paymentData.data ? JSON.stringify(paymentData) : undefined;
    } catch {
      // Not awaited, because it gets no answer if there is no sheet to close.
      request.abort().catch(() => {});
      return undefined;
    }
  },
};

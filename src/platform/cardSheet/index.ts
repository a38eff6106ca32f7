/*
 * Runs the provider's native card sheet on phones: `prepare` sets up the kit and then the sheet,
 * and `present` opens it. A failure of either step comes back as a value, where undefined means
 * success.
 */
import {
  handleURLCallback,
  initPaymentSheet,
  initStripe,
  presentPaymentSheet,
} from '@stripe/stripe-react-native';
import type { CardSheet } from './types';

export const cardSheet: CardSheet = {
  async prepare({ publicKey, merchantDisplayName, clientSecret, returnAddress, colors }) {
    try {
      await initStripe({ publishableKey: publicKey });
    } catch (error) {
      // `Object()` lets even a thrown null or undefined be read; the message is then "undefined".
      return { code: 'Failed', message: String(Object(error).message) };
    }
    const { error } = await initPaymentSheet({
      merchantDisplayName,
      setupIntentClientSecret: clientSecret,
      returnURL: returnAddress,
      appearance: { colors, shapes: { borderRadius: 8, borderWidth: 1 } },
    });
    return error;
  },
  present: async () => (await presentPaymentSheet()).error,
  handleReturn(link) {
    handleURLCallback(link).catch(() => {});
  },
};

import {
  handleURLCallback,
  initPaymentSheet,
  initStripe,
  presentPaymentSheet,
} from '@stripe/stripe-react-native';
import { showKit } from '../kitScreen';
import type { CardSheet, CardSheetError } from './types';

export const cardSheet: CardSheet = {
  async prepare({ publicKey, merchantDisplayName, clientSecret, returnAddress, colors }) {
    try {
      await initStripe({ publishableKey: publicKey });
    } catch (error) {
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
  async present() {
    const closed = { error: { code: 'NoAnswer', message: '' } };
    const { error } = await showKit<{ error?: CardSheetError }>(presentPaymentSheet, closed);
    return error;
  },
  handleReturn(link) {
    handleURLCallback(link).catch(() => {});
  },
};

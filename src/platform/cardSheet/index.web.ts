import { askSandbox } from '../standIn/askSandbox.web';
import { showStandIn } from '../standIn/index.web';
import type { CardSheet, CardSheetError, CardSheetSetup } from './types';

const cancelled = { code: 'Canceled', message: 'The payment flow has been canceled' };
const failed = { code: 'Failed', message: 'The card could not be stored' };

let prepared: CardSheetSetup | undefined;

export const cardSheet: CardSheet = {
  async prepare(setup) {
    prepared = setup;
    return undefined;
  },
  async present() {
    // Without a setup there is no token to send, so this ends before a window opens.
    if (!prepared) return failed;
    const { merchantDisplayName, clientSecret: token } = prepared;
    const outcome = await showStandIn<
      { error?: CardSheetError },
      'number' | 'owner' | 'expiry' | 'cvc'
    >({
      service: 'Card sheet',
      message: `${merchantDisplayName} keeps this card for your rides. Test cards stand on /sandbox.`,
      fields: [
        { name: 'number', label: 'Card number', inputMode: 'numeric' },
        { name: 'owner', label: 'Card holder' },
        { name: 'expiry', label: 'Expiry', placeholder: 'MM/YY' },
        { name: 'cvc', label: 'CVC', inputMode: 'numeric' },
      ],
      choices: [
        {
          text: 'Save card',
          kind: 'main',
          answer: (card) => askSandbox('/card-sheet', { ...card, token }),
        },
        { text: 'Fail', kind: 'failure', answer: () => ({ error: failed }) },
      ],
    });
    // An outcome without `error` gives undefined, which means success. No outcome at all counts as
    // cancelled.
    return outcome ? outcome.error : cancelled;
  },
  handleReturn() {},
};

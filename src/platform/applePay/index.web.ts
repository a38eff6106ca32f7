import { randomHex } from '../random/hex';
import { showStandIn } from '../standIn/index.web';
import type { ApplePay } from './types';

/**
 * A function, so that each payment gets new random values.
 */
const paymentData = () =>
  JSON.stringify({
    version: 'EC_v1',
    data: randomHex(32),
    signature: randomHex(32),
    header: { transactionId: randomHex(32) },
  });

export const applePay: ApplePay = {
  existsHere: true,
  canPay: async ({ merchant }) =>
    merchant.merchantIdentifier !== '' && merchant.supportedNetworks.length > 0,
  pay: ({ label, currency, price }) =>
    showStandIn({
      service: 'Apple Pay',
      details: { For: label, Total: `${price.toFixed(2)} ${currency}` },
      choices: [
        { text: 'Pay', kind: 'main', answer: paymentData },
        { text: 'Fail', kind: 'failure', answer: () => undefined },
      ],
    }),
};

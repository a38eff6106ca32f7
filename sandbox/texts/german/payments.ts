/**
 * Maps payment text keys to German; names in double braces are placeholders and stay untranslated.
 */
export const payments = {
  'Payment.cumulativePriceWithUnlock':
    '{{currency}}{{unlock}} Start + {{kmPrice}} + {{currency}}{{price}}',
  'Payment.priceWithUnlock': '{{currency}}{{unlock}} Start + {{kmPrice}} + {{currency}}{{price}}',
  'Payment.switch': 'Ändern',
  'Payment.tavikPayment': 'Zahlt Tavik',
};

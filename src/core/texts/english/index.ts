import type { Texts } from '../strings';

/** The built-in wording of every text, by domain; the texts of last resort. */
export const englishTranslations: Texts = {
  Currency: '€',
  PriceCurrencyFormat: '{{currency}}{{price}}',
};

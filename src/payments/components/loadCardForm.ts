/** Phones carry it in their one bundle. */
export const loadCardForm = async (): Promise<typeof import('./CreditCardForm')> =>
  require('./CreditCardForm');

/** A chunk of its own, with the libraries that know cards. */
export const loadCardForm = () => import('./CreditCardForm');

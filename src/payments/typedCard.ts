import { CARD } from '@/core/constants';
import type { AdyenCard, CheckoutCard } from '@/core/records/payment';
import { getAdyenToken, getCheckoutToken, type OfPayer } from './store/actions';

/** A card as the rider has typed it. Only the form and the action that asks for its token hold it, never the state. */
export interface TypedCard {
  /** In groups, such as "4242 4242 4242 4242". */
  number: string;
  name: string;
  /** "MM/YY". */
  expires: string;
  cvc: string;
}

export const digitsOf = ({ number }: Pick<TypedCard, 'number'>) => number.replaceAll(' ', '');

export function adyenCardOf(card: TypedCard): AdyenCard {
  const [expiryMonth = '', year] = card.expires.split('/');
  return {
    holderName: card.name,
    cvc: card.cvc,
    number: digitsOf(card),
    expiryMonth,
    expiryYear: `20${year}`,
  };
}

export function checkoutCardOf(card: TypedCard): CheckoutCard {
  const [month, year] = card.expires.split('/');
  return {
    type: CARD,
    number: digitsOf(card),
    expiry_month: Number(month),
    // This provider takes two digits.
    expiry_year: Number(year),
    cvv: card.cvc,
    name: card.name,
  };
}

/** Encrypts the card on the phone. */
export const addAdyenCard = (card: TypedCard, payer: OfPayer) =>
  getAdyenToken({ cardInfo: adyenCardOf(card), ...payer });

/** Sends the card to the provider for a token. */
export const addCheckoutCard = (card: TypedCard, payer: OfPayer) =>
  getCheckoutToken({ cardInfo: checkoutCardOf(card), ...payer });

import { refuse } from '../server/refusal.ts';

/** How the bank treats a source. */
type Behaviour = 'GOOD' | 'ASKS_BANK' | 'DECLINED' | 'CHARGES_FAIL';

/** All that is kept of a way to pay: never a card's number or code. */
export interface Source {
  id: string;
  type: 'CARD' | 'PAYPAL';
  brand?: string;
  last4?: string;
  expMonth?: number;
  expYear?: number;
  owner: string;
  /** 'GOOD' by default. */
  behaviour?: Behaviour;
  /** The provider lists it only from this time on. */
  listedFrom?: number;
}

export type NewSource = Omit<Source, 'id'>;

export const testCards: { number: string; behaviour: Behaviour; about: string }[] = [
  { number: '4242 4242 4242 4242', behaviour: 'GOOD', about: 'works, as any other valid number' },
  { number: '4000 0000 0000 3220', behaviour: 'ASKS_BANK', about: 'needs 3-D Secure, also to buy' },
  { number: '4000 0000 0000 0002', behaviour: 'DECLINED', about: 'is declined' },
  {
    number: '4000 0000 0000 0341',
    behaviour: 'CHARGES_FAIL',
    about: 'is stored, but every charge fails',
  },
];

export const refuseDeclined = () =>
  refuse(402, 'P102', 'Your bank declined this card. Please use another one.');

const digitsOf = (value: unknown) => String(value ?? '').replaceAll(' ', '');

function hasChecksum(number: string) {
  const sum = [...number].reverse().reduce((total, digit, place) => {
    const value = Number(digit) * (place % 2 ? 2 : 1);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return sum % 10 === 0;
}

function brandOf(number: string) {
  if (/^3[47]/.test(number)) return 'amex';
  if (/^(5[1-5]|2[2-7])/.test(number)) return 'mc';
  return number.startsWith('4') ? 'visa' : 'card';
}

type TypedCard = Record<'number' | 'month' | 'year' | 'cvc' | 'owner', unknown>;

/** Checks a typed card, and returns what may be kept of it. */
export function checkCard(typed: TypedCard, now: number): NewSource {
  const invalid = (message: string) => refuse(400, 'P101', message);
  const number = digitsOf(typed.number);
  if (!/^\d{12,19}$/.test(number) || !hasChecksum(number)) invalid('This is no card number.');
  const brand = brandOf(number);
  if (!(brand === 'amex' ? /^\d{4}$/ : /^\d{3}$/).test(digitsOf(typed.cvc))) {
    invalid('Please check the security code of your card.');
  }
  const expMonth = Number(typed.month);
  const expYear = Number(typed.year) + (Number(typed.year) < 100 ? 2000 : 0);
  if (![expMonth, expYear].every(Number.isInteger) || expMonth < 1 || expMonth > 12) {
    invalid('Please check the expiry date of your card.');
  }
  // A card is good through the last day of its month.
  if (!(Date.UTC(expYear, expMonth) > now)) invalid('This card has expired.');
  const owner = typeof typed.owner === 'string' ? typed.owner.trim().slice(0, 200) : '';
  if (!owner) invalid('Please enter the name on your card.');
  const behaviour = testCards.find((card) => digitsOf(card.number) === number)?.behaviour ?? 'GOOD';
  return { type: 'CARD', brand, last4: number.slice(-4), expMonth, expYear, owner, behaviour };
}

/** The fields of a card form, with the expiry as "MM/YY". */
export function checkCardForm(fields: Record<string, unknown> | undefined, now: number) {
  const { number, expiry, cvc, owner } = fields ?? {};
  const [month, year] = String(expiry ?? '').split('/');
  return checkCard({ number, month, year, cvc, owner }, now);
}

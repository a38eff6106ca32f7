import valid from 'card-validator';
import { toDigits } from '@/core/utils/text';
import { digitsOf, type TypedCard } from './typedCard';

const SHORTEST_NAME = 3;

const checkIsAMEX = (number: string) => /^3[47]\d*$/.test(digitsOf({ number }));

const cvcLengthOf = (number: string) => (checkIsAMEX(number) ? 4 : 3);

/** The digits of a text, in a form such as "99/99", where each 9 stands for a digit. */
function inForm(text: string, form: string) {
  let filled = '';
  for (const digit of toDigits(text)) {
    if (filled.length === form.length) break;
    if (form[filled.length] !== '9') filled += form[filled.length];
    filled += digit;
  }
  return filled;
}

/** Only some cards have a fifth group of digits. For the others, all digits after the fourth group are dropped. */
export function formatNumber(text: string) {
  const digits = toDigits(text);
  if (checkIsAMEX(digits)) return inForm(digits, '9999 999999 99999');
  const isComplete = valid.number(digits.slice(0, 16)).isValid && !valid.number(digits).isValid;
  return inForm(digits, isComplete ? '9999 9999 9999 9999' : '9999 9999 9999 9999 999');
}

/** Phones that fill in the form give the year with four digits. */
export const formatExpiry = (text: string) =>
  inForm(text.replace(/^(\d\d)\D*20(\d\d)$/, '$1$2'), '99/99');

export const formatCvc = (text: string, number: string) =>
  toDigits(text).slice(0, cvcLengthOf(number));

export function findProblem(card: TypedCard, minCardNameCharacters: number) {
  const shortest = Math.max(minCardNameCharacters, SHORTEST_NAME);
  if (card.name.replace(/\s/g, '').length < shortest) return 'shortName';
  const isWhole =
    card.cvc.length === cvcLengthOf(card.number) &&
    valid.number(digitsOf(card)).isValid &&
    /^\d\d\/\d\d$/.test(card.expires) &&
    valid.expirationDate(card.expires).isValid;
  return isWhole ? undefined : 'incomplete';
}

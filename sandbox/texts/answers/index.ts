import type { FastifyInstance } from 'fastify';
import { offers } from './offers.ts';
import { refusals } from './refusals.ts';

/** Fields that hold words for the rider. All others are data. */
const WORDED_FIELDS = new Set([
  'userMessage',
  'updateMessage',
  'message',
  'name',
  'title',
  'label',
  'description',
  'invoiceDescription',
  'locationGuidelines',
  'termsAndConditionsText',
  'privacyGuidelinesText',
  'dateFormat',
]);

/** Prices in words, such as "0.27/min". */
const PRICE_TEXTS = new Set(['grossString', 'netString']);

/** Stands for a number or a name. A text has one at most. */
const GAP = '{}';

const wordings = new Map(Object.entries({ ...refusals, ...offers }));
const withGap = [...wordings].filter(([english]) => english.includes(GAP));

export const isGerman = (locale = '') => /^de\b/i.test(locale);

/** Looks up the English text. An unknown one stays as it is. */
export function inGerman(text: string): string {
  const whole = wordings.get(text);
  if (whole) return whole;
  for (const [english, german] of withGap) {
    const [before = '', after = ''] = english.split(GAP);
    if (text.startsWith(before) && text.endsWith(after)) {
      return german.replace(GAP, () => text.slice(before.length, text.length - after.length));
    }
  }
  return text;
}

function worded(field: string, value: unknown) {
  if (typeof value !== 'string') return value;
  if (PRICE_TEXTS.has(field)) return value.replace('.', ',');
  return WORDED_FIELDS.has(field) ? inGerman(value) : value;
}

/** The rules write English. This translates their answers when a request asks for German. */
export function answerInGerman(app: FastifyInstance) {
  app.addHook('preSerialization', async ({ headers }, _reply, answer) =>
    isGerman(headers['accept-language']) ? JSON.parse(JSON.stringify(answer, worded)) : answer,
  );
}

/*
 * These texts come from riders, tenants and notices. No two neighbouring pieces of a pattern match the same characters,
 * so every check runs in linear time.
 */

/** A card holder's name as it may be typed: no double blanks, no dash before a blank. */
export const isCreditCardNameValid = (name: string) => !/^[ -]|\s\s|-\s/.test(name);

const ADDRESS =
  /^(?:https?:\/\/)?([a-z\d.-]+)(?::\d+)?(?:\/[-/a-z\d%_.~+]*)?(?:\?[;&a-z\d%_.~+=-]*)?(?:#[-a-z\d_]*)?$/i;
const IP_ADDRESS = /^(?:\d{1,3}\.){3}\d{1,3}$/;
/** Letters and digits, with dashes inside and single full stops between or after them. */
const LABELS = /^[a-z\d]+(?:(?:-+|\.)[a-z\d]+)*\.?$/i;

/** A whole web address; the scheme may be missing. */
export function isValidUrl(value: unknown): value is string {
  if (typeof value !== 'string') return false;
  const host = ADDRESS.exec(value)?.[1];
  if (!host) return false;
  if (IP_ADDRESS.test(host)) return true;
  return /^[a-z]{2}$/i.test(host.slice(-2)) && LABELS.test(host.slice(0, -2));
}

/** A secure address, perhaps with other text around its host: what push notices may open. */
export const isValidURL = (text: string) =>
  text.startsWith('https') && /[-\w@:%.+~#=]{2}\.[a-z]{2,6}\b/.test(text);

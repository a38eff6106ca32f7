/*
 * Values may come from links, or from what riders type or scan, and must not change the rest of the address. Values
 * that are already escaped aren't escaped again.
 */

type Value = string | number;

/** Escapes all but the "%XX" sequences that `stays` accepts. */
const escapeValue = (value: Value, stays: (sequence: string) => boolean) =>
  String(value)
    .split(/(%[\da-f]{2})/i)
    .map((piece, at) => (at % 2 === 1 && stays(piece) ? piece : encodeURIComponent(piece)))
    .join('');

const queryValue = (value: Value) => escapeValue(value, () => true);

/** One step of a path. Escaped slashes are escaped again, because some servers treat them like real ones. */
export function pathSegment(value: Value): string {
  const segment = escapeValue(value, (sequence) => !/%2f|%5c/i.test(sequence));
  // "." and ".." would climb up the path, escaped or not.
  if (/^(?:\.|%2e){1,2}$/i.test(segment)) throw new Error('A value that is no step of a path');
  return segment;
}

/** Builds a path; values before the "?" become steps of it, those after it query values. */
export function path(texts: TemplateStringsArray, ...values: Value[]): string {
  return texts.reduce((built, text, at) => {
    const value = values[at - 1] as Value;
    return built + (built.includes('?') ? queryValue(value) : pathSegment(value)) + text;
  });
}

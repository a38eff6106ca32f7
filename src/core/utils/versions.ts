/**
 * 1 when `a` is the newer version, -1 when `b` is, 0 when they are equal; false when one is no
 * text. "1.2.0" is newer than "1.2", so versions have three parts.
 */
export function compareVersion(a: unknown, b: unknown): 1 | -1 | 0 | false {
  if (typeof a !== 'string' || typeof b !== 'string') return false;
  const left = a.split('.');
  const right = b.split('.');
  for (let at = 0; at < Math.min(left.length, right.length); at++) {
    const difference = Number.parseInt(left[at] ?? '', 10) - Number.parseInt(right[at] ?? '', 10);
    if (difference > 0) return 1;
    if (difference < 0) return -1;
  }
  return Math.sign(left.length - right.length) as 1 | -1 | 0;
}

/** `bars` and `keyboard` are the points that the system takes from the screen. */
const small = { size: { width: 320, height: 568 }, bars: { top: 20, bottom: 0 }, keyboard: 253 };
const large = { size: { width: 390, height: 844 }, bars: { top: 47, bottom: 34 }, keyboard: 336 };

/** Each size, theme and language meets each of the others on at least one phone. */
export const phones = [
  { name: 'small-dark-en', ...small, dark: true, locale: 'en-GB' },
  { name: 'small-light-de', ...small, dark: false, locale: 'de-DE' },
  { name: 'small-dark-rtl', ...small, dark: true, locale: 'ar-EG' },
  { name: 'large-light-en', ...large, dark: false, locale: 'en-GB' },
  { name: 'large-dark-de', ...large, dark: true, locale: 'de-DE' },
  { name: 'large-light-rtl', ...large, dark: false, locale: 'ar-EG' },
];

export type Phone = (typeof phones)[number];

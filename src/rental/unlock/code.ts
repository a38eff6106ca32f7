import type { RootState } from '@/core/store/state';
import { isValidUrl } from '@/core/utils/validation';

/** Settings may hold it as a text. */
export const selectCodeLength = ({ auth }: RootState) =>
  Math.trunc(Number(auth.settings['qr.code'].numberOfDigits)) || 4;

/** Stickers hold an address that ends in the vehicle's code, or the code alone. */
export const codeIn = (text: string, length: number) =>
  isValidUrl(text) ? text.slice(-length) : text;

import type { RootState } from '@/core/store/state';
import { isValidUrl } from '@/core/utils/validation';

export const selectCodeLength = ({ auth }: RootState) => auth.settings['qr.code'].numberOfDigits;

/** Stickers hold an address that ends in the vehicle's code, or the code alone. */
export const codeIn = (text: string, length: number) =>
  isValidUrl(text) ? text.slice(-length) : text;

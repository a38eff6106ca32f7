import type { RootState } from '@/core/store/state';
import { isValidUrl } from '@/core/utils/validation';

export const selectCodeLength = ({ auth }: RootState) => auth.settings['qr.code'].numberOfDigits;

/** The vehicle's code from its sticker: the end of an address, or the whole text. */
export const codeIn = (text: string, length: number) =>
  isValidUrl(text) ? text.slice(-length) : text;

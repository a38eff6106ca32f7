import { strings } from '@/core/texts/strings';
import { checkIsValidDescriptionKey } from '@/core/utils/text';

/** The translated text if the slide has a key for it, or else the slide's own text. */
export const slideText = (key: string | undefined, text: string | undefined): string =>
  checkIsValidDescriptionKey(key) ? strings(key) : (text ?? '');

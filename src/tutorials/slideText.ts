import { strings } from '@/core/texts/strings';
import { checkIsValidDescriptionKey } from '@/core/utils/text';

/** The text behind the slide's key where there is one, else its own. */
export const slideText = (key: string | undefined, text: string | undefined): string =>
  checkIsValidDescriptionKey(key) ? strings(key) : (text ?? '');

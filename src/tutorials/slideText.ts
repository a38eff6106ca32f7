import { strings } from '@/core/texts/strings';
import { checkIsValidDescriptionKey } from '@/core/utils/text';

/** What a slide says: the text behind its key where somebody wrote one, else its own. */
export const slideText = (key: string | undefined, text: string | undefined): string =>
  checkIsValidDescriptionKey(key) ? strings(key) : (text ?? '');

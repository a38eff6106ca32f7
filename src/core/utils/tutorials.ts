/*
 * Turns the tenant's tutorial slides into the form the screens draw, filling whatever is absent
 * with empty values.
 */
import type { TutorialSlide } from '../records/tutorial';

/** A slide as the tutorial screens draw it. */
export interface Slide {
  /**
   * Title and position together, so two slides titled "Tour" get "Tour0" and "Tour1".
   */
  key: string;
  title: string;
  text: string;
  image: { uri: string } | '';
  translationKeys: NonNullable<TutorialSlide['translationKeys']>;
}

export const createCustomSlidesList = (slides: readonly TutorialSlide[]): Slide[] =>
  slides.map(({ title = '', description = '', image, translationKeys = {} }, position) => ({
    key: `${title}${position}`,
    title,
    text: description,
    image: image ? { uri: image } : '',
    translationKeys,
  }));

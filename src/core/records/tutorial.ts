import type { TUTORIAL_TYPES } from '../constants';

export type TutorialType = keyof typeof TUTORIAL_TYPES;

export interface TutorialSlide {
  title?: string;
  description?: string;
  /** Address of the picture. */
  image?: string;
  /** Keys whose texts take the place of the plain ones. */
  translationKeys?: { title?: string; description?: string };
}

export interface TutorialDefinition {
  id: number;
  trigger: TutorialType[];
  slides: TutorialSlide[];
  vehicleCategoryIds?: number[];
  /** Shown once. */
  singleView?: boolean;
  /** The last slide offers to hide the tutorial for good. */
  doNotShowAgain?: boolean;
  /** The sheet before a ride offers a call to the tenant's support. */
  customerSupport?: boolean;
}

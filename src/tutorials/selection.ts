import { TUTORIAL_TYPES } from '@/core/constants';
import { isOn } from '@/core/navigation';
import type { TutorialDefinition, TutorialType } from '@/core/records/tutorial';
import { store } from '@/core/store/access';
import { recall, remember } from '@/core/utils/recall';
import { createCustomSlidesList } from '@/core/utils/tutorials';
import { selectIsMapIdle } from '@/map/store/selectors';
import { setAppStartTutorialShown } from '@/signin/store/actions';
import { isAuthorized } from '@/signin/store/selectors';
import { dismissTutorial, readDismissed } from './dismissed';
import { openTutorial } from './opening';

const { APP_START, FIRST_RENTAL, MENU, VEHICLE_SELECTION } = TUTORIAL_TYPES;

/** Stored when a tutorial was shown after a press on a vehicle. */
export const TUTORIAL_SEEN = 'isTutorialSeen';
const seenKey = (type: TutorialType) => `${TUTORIAL_SEEN}[${type}]`;
const ONCE_PER_DEVICE: readonly TutorialType[] = [FIRST_RENTAL, MENU];

export interface RentalTutorialData {
  tutorial: TutorialDefinition;
  /** The step of the ride after the last slide. */
  callbackFunction: () => void;
}

type Tutorials = readonly TutorialDefinition[];

/**
 * Opens the tutorial that is due at a trigger. `customFunction`, the caller's next step, runs at its end. Answers false
 * if no tutorial is due, so that the caller goes on at once. A tutorial counts as seen when it opens.
 */
export async function navigateToCustomTutorial(
  tutorials: Tutorials,
  type: TutorialType,
  hideCloseButton: boolean,
  customFunction?: () => void,
): Promise<boolean> {
  const state = store.getState();
  // The tutorial screen needs a signed-in rider.
  if (!isAuthorized(state)) return false;
  const open = ({ slides }: TutorialDefinition) =>
    openTutorial(
      { hideCloseButton, customTutorialSlides: createCustomSlidesList(slides) },
      customFunction,
    );

  if (type === VEHICLE_SELECTION) {
    const isDismissed = await readDismissed();
    const tutorial = tutorials.find((each) => isFor(each, type) && !isDismissed(each));
    if (!tutorial?.slides?.length) return false;
    await remember(TUTORIAL_SEEN, 'true');
    if (tutorial.singleView) await dismissTutorial(tutorial);
    open(tutorial);
    return true;
  }

  const tutorial = tutorials.find((each) => isFor(each, type));
  if (!tutorial?.slides?.length) return false;
  if (type === APP_START && state.auth.tutorials.isAppStartTutorialShown) return false;
  const isSeen = Boolean(await recall(seenKey(type)));
  // It opens by itself, so only over an idle map.
  if (type === APP_START && (!isOn('Map') || !selectIsMapIdle(store.getState()))) return false;
  if (isSeen && ONCE_PER_DEVICE.includes(type)) return false;
  // True although nothing opens, because the callers at these triggers have no next step.
  if (isSeen && tutorial.singleView) return true;
  await remember(seenKey(type), 'true');
  if (type === APP_START) store.dispatch(setAppStartTutorialShown());
  open(tutorial);
  return true;
}

const isFor = ({ trigger }: TutorialDefinition, type: TutorialType) =>
  trigger?.includes(type) ?? false;

/** The tutorial that `RentalTutorialModal` shows before a step of a ride with this vehicle. */
export async function findRentalTutorial(
  tutorials: Tutorials,
  type: 'START_RENTAL' | 'START_RESERVATION' | 'END_RENTAL',
  categoryId: number,
): Promise<TutorialDefinition | undefined> {
  const isDismissed = await readDismissed();
  // The ride goes on after the last slide, so there must be one.
  return tutorials.find(
    (each) =>
      each.slides?.length &&
      isFor(each, type) &&
      each.vehicleCategoryIds?.includes(categoryId) &&
      !isDismissed(each),
  );
}

import { TUTORIAL_TYPES } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import type { TutorialDefinition, TutorialType } from '@/core/records/tutorial';
import type { RootState } from '@/core/store/state';
import { delay } from '@/core/utils/values';
import { storage } from '@/platform/storage';

const SEEN = 'isTutorialSeen';
/** The tutorial screen has come up before the press goes on behind it. */
const OPENING = 1000;

/** Opens the first tutorial of the list that is due and runs `then` at its end; false when there is none. */
export type ShowTutorial = (
  tutorials: readonly TutorialDefinition[],
  type: TutorialType,
  hideCloseButton: boolean,
  then?: () => void,
) => Promise<boolean>;

/** Before a vehicle or station is chosen; the continuation may have to wait for the rider to finish. */
export async function checkTutorial(
  state: RootState,
  showTutorial: ShowTutorial,
  categoryId?: number,
  continuation?: () => void,
): Promise<void> {
  const { mandatory, showOnStartup } = state.auth.settings.tutorial;
  const due = state.auth.tutorials.tutorialsList.filter(
    ({ vehicleCategoryIds }) =>
      categoryId !== undefined && vehicleCategoryIds?.includes(categoryId),
  );
  const isShown = await showTutorial(due, TUTORIAL_TYPES.VEHICLE_SELECTION, mandatory);
  if (isShown || !showOnStartup || (await storage.getItem(SEEN))) {
    continuation?.();
    return;
  }
  NavigationService.navigate('Tutorial', {
    hideCloseButton: mandatory,
    customFunction: continuation,
  });
  // A full storage must not end the press.
  await storage.setItem(SEEN, 'true').catch(() => undefined);
  await delay(OPENING);
}

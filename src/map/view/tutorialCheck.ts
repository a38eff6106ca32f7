import { TUTORIAL_TYPES } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { recall, remember } from '@/core/utils/recall';
import { delay } from '@/core/utils/values';
import { openTutorial } from '@/tutorials/opening';
import { navigateToCustomTutorial, TUTORIAL_SEEN } from '@/tutorials/selection';

/** Milliseconds for the tutorial's screen to open before the press goes on. */
const OPENING = 1000;

/** Opens the tutorial that is due before a vehicle or station is chosen. `continuation` may wait for its end. */
export async function checkTutorial(
  state: RootState,
  categoryId?: number,
  continuation?: () => void,
): Promise<void> {
  const { mandatory, showOnStartup } = state.auth.settings.tutorial;
  const due = state.auth.tutorials.tutorialsList.filter(
    ({ vehicleCategoryIds }) =>
      categoryId !== undefined && vehicleCategoryIds?.includes(categoryId),
  );
  const isShown = await navigateToCustomTutorial(due, TUTORIAL_TYPES.VEHICLE_SELECTION, mandatory);
  if (isShown || !showOnStartup || (await recall(TUTORIAL_SEEN))) {
    continuation?.();
    return;
  }
  openTutorial({ hideCloseButton: mandatory }, continuation);
  await remember(TUTORIAL_SEEN, 'true');
  await delay(OPENING);
}

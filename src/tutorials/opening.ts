import { NavigationService } from '@/core/navigation';
import type { Slide } from '@/core/utils/tutorials';

interface Look {
  customTutorialSlides?: Slide[];
  hideCloseButton?: boolean;
}

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `isAwaited`: a step waits for the end of this tutorial. Without it, a step left by an earlier one never runs. */
    Tutorial: (Look & { isAwaited?: boolean }) | undefined;
  }
}

let waitingStep: (() => void) | undefined;

/** `customFunction` runs after the last slide, not when the rider closes the tutorial. */
export function openTutorial(look: Look, customFunction?: () => void) {
  waitingStep = customFunction;
  NavigationService.navigate('Tutorial', { ...look, isAwaited: Boolean(customFunction) });
}

export function runWaitingStep() {
  const step = waitingStep;
  waitingStep = undefined;
  step?.();
}

import { NavigationService } from '@/core/navigation';
import type { Slide } from '@/core/utils/tutorials';

interface Look {
  customTutorialSlides?: Slide[];
  hideCloseButton?: boolean;
}

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `isAwaited`: a step waits for it. One that an earlier tutorial has left behind never runs. */
    Tutorial: (Look & { isAwaited?: boolean }) | undefined;
  }
}

let waitingStep: (() => void) | undefined;

/** `customFunction` is the caller's next step: it runs at the end, not when the rider closes the tutorial. */
export function openTutorial(look: Look, customFunction?: () => void) {
  waitingStep = customFunction;
  NavigationService.navigate('Tutorial', { ...look, isAwaited: Boolean(customFunction) });
}

export function runWaitingStep() {
  const step = waitingStep;
  waitingStep = undefined;
  step?.();
}

import { useEffect, useEffectEvent } from 'react';
import { launch } from '@/platform/launch';

/** Takes the system's back key while the screen is mounted; what opens later is asked first. */
export function useHardwareBack(onBack: () => void) {
  const answer = useEffectEvent(onBack);
  useEffect(
    () =>
      launch.onBack(() => {
        answer();
        return true;
      }),
    [],
  );
}

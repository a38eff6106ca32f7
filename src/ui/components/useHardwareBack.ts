import { useEffect, useEffectEvent } from 'react';
import { launch } from '@/platform/launch';

/**
 * Takes the system's back key while the screen is mounted; what opens later is asked first. What
 * stays mounted below other screens lets the key pass while it is not `isOnTop`.
 */
export function useHardwareBack(onBack: () => void, isOnTop = () => true) {
  const answer = useEffectEvent(() => {
    if (!isOnTop()) return false;
    onBack();
    return true;
  });
  useEffect(() => launch.onBack(() => answer()), []);
}

import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { launch } from '@/platform/launch';

/**
 * Takes the system's back key while its screen is in front; what opens later is asked first. On a screen that lies over
 * it, the key goes back to it.
 */
export function useHardwareBack(onBack: () => void) {
  const navigation = useContext(NavigationContext);
  const answer = useEffectEvent(() => {
    if (navigation?.isFocused() === false) return false;
    onBack();
    return true;
  });
  useEffect(() => launch.onBack(() => answer()), []);
}

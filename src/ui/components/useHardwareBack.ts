import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { launch } from '@/platform/launch';

/** Takes the phone's back key while its screen is in front. Screens and layers over it come first. */
export function useHardwareBack(onBack: () => void) {
  const navigation = useContext(NavigationContext);
  const answer = useEffectEvent(() => {
    if (navigation?.isFocused() === false) return false;
    onBack();
    return true;
  });
  useEffect(() => launch.onBack(() => answer()), []);
}

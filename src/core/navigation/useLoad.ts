import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { appStates } from '@/platform/appState';

/** How often the rider has come back to the app since this was first drawn. */
function useReturns() {
  const [returns, setReturns] = useState(0);
  useEffect(() => {
    let wasAway = false;
    return appStates.subscribe((state) => {
      if (state === 'background') wasAway = true;
      if (state !== 'active' || !wasAway) return;
      wasAway = false;
      setReturns((count) => count + 1);
    });
  }, []);
  return returns;
}

/** Loads what a page shows: as it opens, and once it is in front after a stay outside the app. */
export function useLoad(load: () => void) {
  const isFocused = useIsFocused();
  const returns = useReturns();
  const loadedAt = useRef(-1);
  const onLoad = useEffectEvent(load);
  useEffect(() => {
    const isFirst = loadedAt.current < 0;
    if (loadedAt.current === returns || !(isFirst || isFocused)) return;
    loadedAt.current = returns;
    onLoad();
  }, [returns, isFocused]);
}

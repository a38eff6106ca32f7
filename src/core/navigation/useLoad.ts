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

/** Loads again what a page shows, once it is in front after a stay outside the app. */
export function useReload(load: () => void) {
  const isFocused = useIsFocused();
  const returns = useReturns();
  const loadedAt = useRef(0);
  const onLoad = useEffectEvent(load);
  useEffect(() => {
    if (loadedAt.current === returns || !isFocused) return;
    loadedAt.current = returns;
    onLoad();
  }, [returns, isFocused]);
}

/** Loads what a page shows: as it opens, and as `useReload` does. */
export function useLoad(load: () => void) {
  const onLoad = useEffectEvent(load);
  useEffect(() => onLoad(), []);
  useReload(load);
}

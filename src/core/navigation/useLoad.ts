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

/** Loads a page's data again when the rider has come back to the app, as soon as the page is in front. */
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

/** Loads a page's data when it opens, and again like `useReload`. */
export function useLoad(load: () => void) {
  const onLoad = useEffectEvent(load);
  useEffect(() => onLoad(), []);
  useReload(load);
}

import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { BackHandler, type View } from 'react-native';

interface DismissKeys {
  /** The phone's back key. Without a handler it does nothing, and never reaches the screen below. */
  onBack?: () => void;
  /** The browser's Escape. */
  onEscape?: () => void;
}

/** Keys for something that lies over the screen. The ref belongs on its outermost view: only while that is drawn are they taken. */
export function useDismissKeys(active: boolean, { onBack }: DismissKeys) {
  const [layer, setLayer] = useState<ComponentRef<typeof View> | null>(null);
  const latest = useRef(onBack);
  latest.current = onBack;
  useEffect(() => {
    if (!active || !layer) return undefined;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      latest.current?.();
      return true;
    });
    return () => subscription.remove();
  }, [active, layer]);
  return active ? setLayer : null;
}

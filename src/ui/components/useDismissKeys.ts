import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { BackHandler, type View } from 'react-native';

interface DismissKeys {
  /** The phone's back key. Without a handler it does nothing, also not to the screen below. */
  onBack?: () => void;
  /** The browser's Escape. */
  onEscape?: () => void;
}

/**
 * Keys for a layer over the screen. The ref belongs on its outermost view: the keys are taken only while that is drawn.
 */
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

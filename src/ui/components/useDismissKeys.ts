import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { BackHandler, type View } from 'react-native';

interface DismissKeys {
  /** The phone's back key. Without a handler it does nothing, not even on the screen below. */
  onBack?: () => void;
  /** The browser's Escape. */
  onEscape?: () => void;
}

/**
 * Handles the keys that close a layer over the screen. Returns the ref for the layer's outermost view. The keys work
 * only while that view is drawn.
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

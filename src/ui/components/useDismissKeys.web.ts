import { type ComponentRef, useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';

const FOCUSABLE = 'a[href], button, input, select, textarea, [tabindex="0"]';

/** Open layers, the topmost last: only that one gets the keys. */
const open: HTMLElement[] = [];

/**
 * Escape closes the layer, Tab stays inside it, and afterwards the focus returns to where it was, unless that button is
 * `guarded`: it takes neither presses nor the focus at first.
 */
export function useDismissKeys(
  active: boolean,
  { onEscape }: { onBack?: () => void; onEscape?: () => void },
) {
  // State, not a ref: an overlay's view is drawn later than the component that calls this.
  const [view, setView] = useState<ComponentRef<typeof View> | null>(null);
  const latest = useRef(onEscape);
  latest.current = onEscape;

  useEffect(() => {
    const layer = view as unknown as HTMLElement | null;
    if (!active || !layer) return undefined;

    const onKeyDown = (event: KeyboardEvent) => {
      const at = document.activeElement;
      const isOurs = layer.contains(at) || at === document.body;
      // An alert over the layer has the focus and the keys.
      if (!isOurs || open.at(-1) !== layer) return;
      if (event.key === 'Escape') {
        // Otherwise the same press would also be the back key of the screen below.
        event.preventDefault();
        latest.current?.();
      }
      if (event.key !== 'Tab') return;
      const stops = [...layer.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
        (element) => element.offsetParent !== null && !element.hasAttribute('disabled'),
      );
      const [first, last] = [stops.at(0), stops.at(-1)];
      const edge = event.shiftKey ? first : last;
      if (stops.includes(at as HTMLElement) && at !== edge) return;
      event.preventDefault();
      (event.shiftKey ? last : first)?.focus();
    };

    const before = document.activeElement as HTMLElement | null;
    open.push(layer);
    if (!layer.contains(before)) before?.blur();
    // In the capture phase: text fields stop the event.
    document.addEventListener('keydown', onKeyDown, true);
    return () => {
      document.removeEventListener('keydown', onKeyDown, true);
      open.splice(open.indexOf(layer), 1);
      const at = document.activeElement;
      // A field that has taken the focus meanwhile keeps it.
      if (layer.contains(at) || at === document.body) before?.focus({ preventScroll: true });
    };
  }, [active, view]);
  return active ? setView : null;
}

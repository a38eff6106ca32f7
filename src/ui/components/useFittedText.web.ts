import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import type { Text, TextProps } from 'react-native';

/** Does in a browser what `adjustsFontSizeToFit` does on phones, for a text of one line. */
export function useFittedText(props: TextProps) {
  const { adjustsFontSizeToFit, minimumFontScale = 0.5, children } = props;
  const ref = useRef<ComponentRef<typeof Text>>(null);
  const words = adjustsFontSizeToFit ? String(children) : '';

  useLayoutEffect(() => {
    const line = ref.current;
    if (!words || !(line instanceof HTMLElement)) return undefined;
    const ownSize = line.style.fontSize;
    // Called between layout and paint, and for a hidden screen when that shows.
    const observer = new ResizeObserver(() => {
      const { clientWidth, scrollWidth } = line;
      if (clientWidth === 0) return;
      observer.disconnect();
      if (scrollWidth <= clientWidth) return;
      // Both widths are rounded.
      const scale = Math.max(minimumFontScale, (clientWidth - 2) / scrollWidth);
      line.style.fontSize = `${Number.parseFloat(getComputedStyle(line).fontSize) * scale}px`;
    });
    observer.observe(line);
    return () => {
      observer.disconnect();
      line.style.fontSize = ownSize;
    };
  }, [words, minimumFontScale]);

  return ref;
}

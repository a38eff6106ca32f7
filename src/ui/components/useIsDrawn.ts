import { useEffect, useState } from 'react';

/** False in the first frame. Parts that are slow to draw wait for it, so that the first frame shows sooner. */
export function useIsDrawn(): boolean {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    // A timer, not an animation frame: a page in the background has none.
    const timer = setTimeout(setIsDrawn, 0, true);
    return () => clearTimeout(timer);
  }, []);
  return isDrawn;
}

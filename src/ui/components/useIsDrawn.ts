import { useEffect, useState } from 'react';

/** False in the first frame: parts that wait for it don't hold the first frame up. */
export function useIsDrawn(): boolean {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    // A timer, not an animation frame: a page in the background has none.
    const timer = setTimeout(setIsDrawn, 0, true);
    return () => clearTimeout(timer);
  }, []);
  return isDrawn;
}

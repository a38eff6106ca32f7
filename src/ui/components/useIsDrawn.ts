import { useEffect, useState } from 'react';

/** False in the first frame. What waits for it is drawn in one of the next, and doesn't hold the first up. */
export function useIsDrawn(): boolean {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    // Not with the next frame: a page in the background has none.
    const timer = setTimeout(setIsDrawn, 0, true);
    return () => clearTimeout(timer);
  }, []);
  return isDrawn;
}

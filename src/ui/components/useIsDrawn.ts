import { useEffect, useState } from 'react';

/**
 * False in the first frame, and for `after` milliseconds more: what waits for it doesn't hold up what the
 * rider wants to see first.
 */
export function useIsDrawn(after = 0): boolean {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    // Not with the next frame: a page in the background has none.
    const timer = setTimeout(setIsDrawn, after, true);
    return () => clearTimeout(timer);
  }, [after]);
  return isDrawn;
}

import { useEffect, useRef } from 'react';

/** For work that takes its time: to be asked before acting on what it brings. */
export function useIsMounted() {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return () => isMounted.current;
}

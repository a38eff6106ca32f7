import { useContext, useEffect } from 'react';
import { PictureContext } from './PictureContext';
import { AHEAD_AFTER, type PicturesAheadProps } from './types';

/** Loads pictures that the map may need after the next tap. */
export function PicturesAhead({ addresses }: PicturesAheadProps) {
  const { add } = useContext(PictureContext);
  useEffect(() => {
    const timer = setTimeout(add, AHEAD_AFTER, addresses, true);
    return () => clearTimeout(timer);
  }, [addresses, add]);
  return null;
}

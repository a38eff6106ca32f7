import { useEffect } from 'react';
import { preparePictures } from './pictures.web';
import { AHEAD_AFTER, type PicturesAheadProps } from './types';

/** Loads pictures that the map may need after the next tap. */
export function PicturesAhead({ addresses }: PicturesAheadProps) {
  useEffect(() => {
    const timer = setTimeout(preparePictures, AHEAD_AFTER, addresses);
    return () => clearTimeout(timer);
  }, [addresses]);
  return null;
}

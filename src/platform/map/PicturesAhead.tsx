import { useContext, useEffect } from 'react';
import { PictureContext } from './PictureContext';
import { AHEAD_AFTER, type PicturesAheadProps } from './types';

/** Loads what a touch may draw soon. */
export function PicturesAhead({ addresses }: PicturesAheadProps) {
  const addPictures = useContext(PictureContext);
  useEffect(() => {
    const timer = setTimeout(addPictures, AHEAD_AFTER, addresses);
    return () => clearTimeout(timer);
  }, [addresses, addPictures]);
  return null;
}

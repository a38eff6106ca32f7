import { useEffect } from 'react';
import { load } from './pictures.web';
import { AHEAD_AFTER, type PicturesAheadProps } from './types';

/** Loads what a touch may draw soon. */
export function PicturesAhead({ addresses }: PicturesAheadProps) {
  useEffect(() => {
    const loadAll = () => addresses.forEach((address) => void load(address).catch(() => {}));
    const timer = setTimeout(loadAll, AHEAD_AFTER);
    return () => clearTimeout(timer);
  }, [addresses]);
  return null;
}

import { useEffect, useState } from 'react';
import { loadCountryData } from './load';

export type CountryData = typeof import('./data');

const PAUSE_AFTER_FAILURE = 2000;

let loaded: CountryData | undefined;

/** Names, flags and dialling rules; undefined for the moment in which they are first loaded. */
export function useCountryData(): CountryData | undefined {
  const [data, setData] = useState(loaded);
  useEffect(() => {
    let isWanted = true;
    const load = async () => {
      try {
        loaded ??= await loadCountryData();
        setData(loaded);
      } catch {
        // A browser fetches them, and may be without a connection just now.
        setTimeout(() => isWanted && load(), PAUSE_AFTER_FAILURE);
      }
    };
    load();
    return () => {
      isWanted = false;
    };
  }, []);
  return data;
}

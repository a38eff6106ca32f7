import { useChunk } from '../components/useChunk';
import { loadCountryData } from './load';

export type CountryData = typeof import('./data');

const chunk = { load: loadCountryData };

/** Names, flags and dialling rules; undefined for the moment in which they are first loaded. */
export const useCountryData = () => useChunk<CountryData>(chunk);

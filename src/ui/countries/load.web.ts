/** A chunk of its own. */
export const loadCountryData = () => import('./data');

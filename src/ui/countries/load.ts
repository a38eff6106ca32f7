/**
 * Requires the country tables when called, not at import, and promises them.
 */
export const loadCountryData = async (): Promise<typeof import('./data')> => require('./data');

export { CLUSTER_COUNT } from './looks';
export { MapSource } from './MapSource.web';
export { MapView } from './MapView.web';
export { PicturesAhead } from './PicturesAhead.web';
export type * from './types';

/** The sandbox serves the browser's map without a token. */
export async function prepareMap(_accessToken: string) {}

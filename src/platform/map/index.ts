import { setAccessToken } from '@rnmapbox/maps';
import type { MapSourceProps, MapStart } from './types';

export { CLUSTER_COUNT } from './looks';
export { MapSource } from './MapSource';
export { MapView } from './MapView';
export { PicturesAhead } from './PicturesAhead';
export type * from './types';

/** Gets the first map ready before anybody looks at it. Call it early: the map then opens at once. */
export async function prepareMap(accessToken: string) {
  await setAccessToken(accessToken);
}

/** A map on a phone draws only where it is seen, but beside the app's own thread. */
export async function drawAhead(_start: MapStart) {}
export async function putAhead(_find: () => MapSourceProps<never>) {}

/** A phone's map keeps the pictures of earlier days. */
export function preparePictures(_addresses: readonly string[]) {}

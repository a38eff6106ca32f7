import { setAccessToken } from '@rnmapbox/maps';

export { CLUSTER_COUNT } from './looks';
export { MapSource } from './MapSource';
export { MapView } from './MapView';
export type * from './types';

/** Gets the first map ready before anybody looks at it. Call it early: the map then opens at once. */
export async function prepareMap(accessToken: string) {
  await setAccessToken(accessToken);
}

import { setAccessToken } from '@rnmapbox/maps';

export { CLUSTER_COUNT } from './looks';
export { MapSource } from './MapSource';
export { MapView } from './MapView';
export type * from './types';

/** Gets ready what the first map needs. Call it early: the map then opens at once. */
export async function prepareMap(accessToken: string) {
  await setAccessToken(accessToken);
}

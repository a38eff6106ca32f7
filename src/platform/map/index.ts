import { setAccessToken } from '@rnmapbox/maps';

export { CLUSTER_COUNT } from './looks';
export { MapSource } from './MapSource';
export { MapView } from './MapView';
export { PicturesAhead } from './PicturesAhead';
export type * from './types';

/** Has to be called before the first map shows. */
export async function prepareMap(accessToken: string) {
  await setAccessToken(accessToken);
}

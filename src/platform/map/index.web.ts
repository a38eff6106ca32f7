import { loadLibrary } from './library.web';

export { CLUSTER_COUNT } from './looks';
export { MapSource } from './MapSource.web';
export { MapView } from './MapView.web';
export type * from './types';

/** Gets ready what the first map needs. Call it early: the map then opens at once. */
export async function prepareMap(_accessToken: string) {
  await loadLibrary();
}

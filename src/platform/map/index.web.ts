import { loadLibrary } from './library.web';
import { openAhead } from './opening.web';
import type { MapStart } from './types';

export { CLUSTER_COUNT } from './looks';
export { MapSource } from './MapSource.web';
export { MapView } from './MapView.web';
export type * from './types';

/**
 * Gets ready what the first map needs, with `start` the map itself. Call it early: the map then
 * opens at once.
 */
export async function prepareMap(_accessToken: string, start?: MapStart) {
  if (start) await openAhead(start);
  else await loadLibrary();
}

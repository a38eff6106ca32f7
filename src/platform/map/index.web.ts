import { openAhead } from './opening.web';

export { CLUSTER_COUNT } from './looks';
export { MapSource } from './MapSource.web';
export { MapView } from './MapView.web';
export { drawAhead, putAhead } from './opening.web';
export { PicturesAhead } from './PicturesAhead.web';
export { preparePictures } from './pictures.web';
export type * from './types';

/** Gets the first map ready before anybody looks at it. Call it early: the map then opens at once. */
export async function prepareMap(_accessToken: string) {
  await openAhead();
}

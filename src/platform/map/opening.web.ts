import { loadLibrary } from './library.web';
import type { MapStart } from './types';

/** Opens a flat map with north at the top. Riders can move and zoom it, but neither turn nor tilt it. */
export async function openMap(
  container: HTMLElement,
  { center, zoom }: Pick<MapStart, 'center' | 'zoom'>,
) {
  const { Map: LibraryMap } = await loadLibrary();
  const map = new LibraryMap({
    container,
    center: [center[0], center[1]],
    zoom,
    maxPitch: 0,
    dragRotate: false,
    pitchWithRotate: false,
    touchPitch: false,
    boxZoom: false,
    attributionControl: false,
  });
  map.touchZoomRotate.disableRotation();
  map.keyboard.disableRotation();
  const canvas = map.getCanvas();
  Object.assign(canvas.style, { position: 'absolute', left: '0', top: '0', outline: 'none' });
  map.getCanvasContainer().style.touchAction = 'none';
  return map;
}

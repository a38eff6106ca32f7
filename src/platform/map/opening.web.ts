import type { Map as MapLibreMap } from 'maplibre-gl';
import { loadLibrary } from './library.web';
import { wearStyle } from './style.web';
import type { MapStart } from './types';

interface OpenMap {
  map: MapLibreMap;
  /** Holds the map; the page can move it from one place to another. */
  element: HTMLElement;
}

const UNSEEN_PIXEL_RATIO = 0.1;

/** The first map, drawn before anybody looks at it. */
let ahead: Promise<OpenMap> | undefined;
let isFirstTaken = false;

const placeOf = ({ center: [longitude, latitude], zoom }: MapStart) => ({
  center: [longitude, latitude] as [number, number],
  zoom,
});

async function create(parent: Element, start: MapStart): Promise<OpenMap> {
  const { Map: LibraryMap } = await loadLibrary();
  const element = document.createElement('div');
  Object.assign(element.style, { position: 'absolute', inset: '0' });
  parent.append(element);
  const map = new LibraryMap({
    ...placeOf(start),
    container: element,
    maxPitch: 0,
    dragRotate: false,
    pitchWithRotate: false,
    touchPitch: false,
    boxZoom: false,
    attributionControl: false,
  });
  // Flat and north up: fingers pan and zoom, nothing else.
  map.touchZoomRotate.disableRotation();
  map.keyboard.disableRotation();
  const canvas = map.getCanvas();
  Object.assign(canvas.style, { position: 'absolute', left: '0', top: '0', outline: 'none' });
  map.getCanvasContainer().style.touchAction = 'none';
  return { map, element };
}

async function createUnseen(start: MapStart) {
  const open = await create(document.body, start);
  open.element.style.visibility = 'hidden';
  // The same map in a few pixels: nobody sees them, and they cost next to nothing.
  open.map.setPixelRatio(UNSEEN_PIXEL_RATIO);
  return open;
}

/**
 * Opens the first map where nobody sees it. Most of the time until a map shows something goes into
 * its style, its first tiles and the graphics card's programs: that can pass meanwhile.
 */
export async function openAhead(start: MapStart) {
  if (isFirstTaken || !('WebGL2RenderingContext' in globalThis)) return;
  ahead ??= createUnseen(start);
  const { map } = await ahead;
  if (isFirstTaken) return;
  map.jumpTo(placeOf(start));
  await wearStyle(map, start.styleAddress);
}

/** The map that waits, else a new one. */
export async function openMap(parent: Element, start: MapStart): Promise<OpenMap> {
  const waiting = ahead;
  ahead = undefined;
  isFirstTaken = true;
  const open = await waiting?.catch(() => undefined);
  if (!open) return create(parent, start);
  open.element.style.visibility = '';
  parent.append(open.element);
  open.map.setPixelRatio(window.devicePixelRatio);
  open.map.jumpTo(placeOf(start));
  return open;
}

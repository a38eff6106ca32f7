import type { Map as MapLibreMap } from 'maplibre-gl';
import { loadLibrary } from './library.web';
import { addPicture } from './pictures.web';
import { drawingOn, wearStyle } from './style.web';
import type { MapSourceProps, MapStart } from './types';

interface OpenMap {
  map: MapLibreMap;
  /** Holds the map; the page can move it from one place to another. */
  element: HTMLElement;
}

/** The first map, before it has a place on the screen. */
let ahead: Promise<OpenMap> | undefined;
let isFirstTaken = false;

/** A screen before the map takes its size: it keeps what it has drawn, and need not draw it twice. */
function keepSize(map: MapLibreMap, element: HTMLElement) {
  let last = '';
  new ResizeObserver(() => {
    const { clientWidth, clientHeight } = element;
    const size = `${clientWidth} ${clientHeight}`;
    if (!clientWidth || !clientHeight || size === last) return;
    last = size;
    map.resize();
    map.redraw();
  }).observe(element);
}

async function create(): Promise<OpenMap> {
  const { Map: LibraryMap } = await loadLibrary();
  // Both take long on an old phone: what else is due comes between them.
  await new Promise((resolve) => setTimeout(resolve));
  const element = document.createElement('div');
  Object.assign(element.style, { position: 'absolute', inset: '0', visibility: 'hidden' });
  document.body.append(element);
  const map = new LibraryMap({
    container: element,
    maxPitch: 0,
    dragRotate: false,
    pitchWithRotate: false,
    touchPitch: false,
    boxZoom: false,
    attributionControl: false,
    trackResize: false,
  });
  keepSize(map, element);
  map.setMissingStyleImageResolver((name) => addPicture(map, name));
  // Flat and north up: fingers pan and zoom, nothing else.
  map.touchZoomRotate.disableRotation();
  map.keyboard.disableRotation();
  const canvas = map.getCanvas();
  Object.assign(canvas.style, { position: 'absolute', left: '0', top: '0', outline: 'none' });
  map.getCanvasContainer().style.touchAction = 'none';
  return { map, element };
}

/** Opens the first map where nobody sees it. */
export async function openAhead() {
  if (isFirstTaken || !('WebGL2RenderingContext' in globalThis)) return;
  ahead ??= create();
  await ahead;
}

/** Draws the city on the map that waits, while the start waits for the backend. */
export async function drawAhead(start: MapStart) {
  const waiting = await ahead;
  if (!waiting) return;
  const { center, zoom } = start;
  waiting.map.jumpTo({ center: [center[0], center[1]], zoom });
  await wearStyle(waiting.map, start);
}

/** Puts a source on that map. The screen that takes the map keeps it if it shows the same one. */
export async function putAhead(find: () => MapSourceProps<never>) {
  const waiting = await ahead;
  if (!waiting) return;
  const source = find();
  const drawing = await drawingOn(waiting.map);
  if (!isFirstTaken) drawing?.draw(source);
}

/** The map that waits, else a new one. Who draws on it makes it visible. */
export async function openMap(
  parent: Element,
  { center, zoom }: Pick<MapStart, 'center' | 'zoom'>,
): Promise<OpenMap> {
  const waiting = ahead;
  ahead = undefined;
  isFirstTaken = true;
  const open = (await waiting?.catch(() => undefined)) ?? (await create());
  const { map, element } = open;
  parent.append(element);
  map.resize();
  map.jumpTo({ center: [center[0], center[1]], zoom });
  return open;
}

import { Asset } from 'expo-asset';
import type { Map as MapLibreMap } from 'maplibre-gl';
import type { MapViewProps } from './types';

interface Picture {
  image: HTMLImageElement;
  pixelRatio: number;
}

/** By address. All maps share them, so that each picture is loaded only once. */
const pictures = new Map<string, Promise<Picture>>();

const RETRY_AFTER = 10_000;

async function loadImage(address: string) {
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.src = address;
  await image.decode();
  return image;
}

function load(address: string, width?: number | null) {
  const known = pictures.get(address);
  if (known) return known;
  const picture = loadImage(address).then((image) => ({
    image,
    pixelRatio: width ? image.naturalWidth / width : 1,
  }));
  // A failed picture is forgotten only after a while, because the map asks again with every tile.
  picture.catch(() => setTimeout(() => pictures.delete(address), RETRY_AFTER));
  pictures.set(address, picture);
  return picture;
}

function find(name: string, builtIn: MapViewProps['pictures']) {
  const source = builtIn?.[name];
  if (source === undefined) return load(name);
  if (typeof source === 'string') return load(source);
  const asset = Asset.fromModule(source as number);
  return load(asset.uri, asset.width);
}

/** Loads pictures before a layer needs them. If one fails, the map asks for it again. */
export function preparePictures(addresses: readonly string[]) {
  for (const address of addresses) load(address).catch(() => {});
}

/**
 * Adds a picture to the map, which asks for it when a layer first needs it. Until it has loaded, `standIn` is drawn.
 */
export async function addPicture(
  map: MapLibreMap,
  name: string,
  builtIn?: MapViewProps['pictures'],
  standIn?: string,
) {
  if (!name) return;
  let isStandIn = false;
  const put = async (source: string) => {
    const { image, pixelRatio } = await find(source, builtIn);
    if (isStandIn && source === name) map.removeImage(name);
    if (map.hasImage(name)) return;
    map.addImage(name, image, { pixelRatio });
    isStandIn = source !== name;
  };
  const coming = put(name).catch((error) => {
    // Tiles that have loaded don't ask again, but draw the picture once it is there. The map may be gone by then.
    setTimeout(() => put(name).catch(() => {}), RETRY_AFTER + 1000);
    throw error;
  });
  await (standIn ? Promise.any([coming, put(standIn)]) : coming);
}

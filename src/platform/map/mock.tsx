/**
 * Replaces this folder in tests, where no map can be drawn:
 * `jest.mock('<path>/platform/map', () => require('<path>/platform/map/mock'))`.
 */
import { useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import type { MapPlacement, MapSourceProps, MapViewProps } from './types';

export { CLUSTER_COUNT } from './looks';

/** What the app shows on the map, for tests to read and press. */
export const shown = {
  view: undefined as MapViewProps | undefined,
  sources: new Map<string, MapSourceProps<never>>(),
};

const SCREEN = { width: 400, height: 800 };
const WORLD_AT_ZOOM_0 = 512;

/**
 * At zoom 10 `degrees` is about 0.000687, so the bounds reach 0.137 to the east of the centre. At
 * latitude 60 the cosine halves the 0.275 to the north to 0.137, as the Mercator projection
 * stretches latitudes away from the equator.
 */
function place({ center, zoom }: Pick<MapPlacement, 'center' | 'zoom'>): MapPlacement {
  const [longitude, latitude] = center;
  const degrees = 360 / (WORLD_AT_ZOOM_0 * 2 ** zoom);
  const east = (degrees * SCREEN.width) / 2;
  const north = ((degrees * SCREEN.height) / 2) * Math.cos((latitude * Math.PI) / 180);
  return {
    center,
    zoom,
    bounds: {
      northEast: [longitude + east, latitude + north],
      southWest: [longitude - east, latitude - north],
    },
  };
}

/** Draws nothing, but its camera moves at once and reports this like a real one. */
export function MapView(props: MapViewProps) {
  // Taken apart so that the effect below compares numbers: a new array with the same centre
  // doesn't move the camera.
  const [longitude, latitude] = props.center;
  const { zoom } = props;
  // Lets camera calls and effects reach the callbacks of the latest render, not those of the
  // render that created them.
  const latest = useRef(props);
  latest.current = props;
  shown.view = props;
  const placement = useRef<MapPlacement>(undefined);

  // The placement is stored first, so that `getPlacement` already returns the new one inside both
  // callbacks.
  const move = (next: Pick<MapPlacement, 'center' | 'zoom'>) => {
    placement.current = place(next);
    latest.current.onCameraChanged?.(false);
    latest.current.onIdle?.(placement.current);
  };

  useImperativeHandle(props.mapRef, () => ({ getPlacement: () => placement.current }));
  useImperativeHandle(props.cameraRef, () => ({
    moveTo: (target) =>
      move({
        center: target.center ?? placement.current?.center ?? latest.current.center,
        zoom: target.zoom ?? placement.current?.zoom ?? latest.current.zoom,
      }),
    // Only centres on the area. The zoom stays, and padding and duration are ignored.
    fit: ({ northEast, southWest }) =>
      move({
        center: [(northEast[0] + southWest[0]) / 2, (northEast[1] + southWest[1]) / 2],
        zoom: placement.current?.zoom ?? latest.current.zoom,
      }),
  }));

  // Stands before the effect that moves the camera, because effects run in order: `onLoadStart`
  // comes before the first `onIdle`.
  useEffect(() => latest.current.onLoadStart?.(), []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the declared place moves the camera
  useEffect(() => move({ center: [longitude, latitude], zoom }), [longitude, latitude, zoom]);

  return <View>{props.children}</View>;
}

export function MapSource<Item>(props: MapSourceProps<Item>) {
  const { id } = props;
  // Runs after every render, so tests find the latest props.
  useEffect(() => {
    shown.sources.set(id, props as unknown as MapSourceProps<never>);
  });
  // Kept apart from the effect above, so that the entry goes only when the source unmounts or
  // changes its id.
  useEffect(() => () => void shown.sources.delete(id), [id]);
  return null;
}

export const PicturesAhead = () => null;

export async function prepareMap() {}

import {
  BackgroundLayer,
  Camera,
  Images,
  MapView as LibraryMap,
  type MapState,
} from '@rnmapbox/maps';
import { useCallback, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { isAddress } from './looks';
import { PictureContext } from './PictureContext';
import { servedStyle } from './servedStyle';
import type { MapPlacement, MapViewProps, Position } from './types';

const PLACEMENT_DURATION = 1000;
const CURRENT_LANGUAGE = { locale: 'current' };
const HIDDEN = { visibility: 'none' } as const;

function placementOf({ properties: { center, zoom, bounds } }: MapState): MapPlacement {
  return {
    center: center as unknown as Position,
    zoom,
    bounds: {
      northEast: bounds.ne as unknown as Position,
      southWest: bounds.sw as unknown as Position,
    },
  };
}

/**
 * Adds an invisible layer at the top of each place in the stack. All other layers are inserted below the one of their
 * place, so they may arrive in any order.
 */
function StackMarks({ stack }: { stack: readonly string[] }) {
  return stack.map((place, index) => {
    const above = stack[index + 1];
    return (
      <BackgroundLayer
        key={place}
        id={place}
        style={HIDDEN}
        {...(above !== undefined && { belowLayerID: above })}
      />
    );
  });
}

/**
 * Calls `onLoadStart` once. The library's own event never comes on Android, and on iOS it comes with every style. The
 * library renders its children together with the native map, and from then on the camera can be moved.
 */
function LoadStart({ onLoadStart }: Pick<MapViewProps, 'onLoadStart'>) {
  const first = useRef(onLoadStart);
  useEffect(() => void first.current?.(), []);
  return null;
}

export function MapView(props: MapViewProps) {
  const { center, zoom, mapRef, cameraRef, onCameraChanged, onIdle } = props;
  const camera = useRef<Camera>(null);
  const placement = useRef<MapPlacement>(undefined);
  const [addresses, setAddresses] = useState<readonly string[]>([]);

  const asked = useRef(new Set<string>());
  const add = useCallback((wanted: readonly string[], hasStandIn: boolean) => {
    for (const address of wanted) {
      if (!isAddress(address) || asked.current.has(address)) continue;
      asked.current.add(address);
      const register = () => setAddresses((known) => [...known, address]);
      if (!hasStandIn) register();
      else
        Image.getSize(address).then(
          // iOS answers with a width of 0 when the file is no picture.
          ({ width }) => width > 0 && register(),
          () => asked.current.delete(address),
        );
    }
  }, []);
  const pictures = useMemo(() => ({ addresses, add }), [addresses, add]);
  const images = useMemo(
    () => ({
      ...props.pictures,
      // One pixel is one point on every screen. The iOS library ignores a bare address.
      ...Object.fromEntries(addresses.map((uri) => [uri, { uri, scale: 1 }])),
    }),
    [props.pictures, addresses],
  );

  // Whenever one of these changes, the library moves the camera back to the declared place.
  const [longitude, latitude] = center;
  const declared = useMemo(
    () => ({
      centerCoordinate: [longitude, latitude],
      zoomLevel: zoom,
      animationDuration: placement.current ? PLACEMENT_DURATION : 0,
    }),
    [longitude, latitude, zoom],
  );

  useImperativeHandle(mapRef, () => ({ getPlacement: () => placement.current }), []);
  useImperativeHandle(
    cameraRef,
    () => ({
      moveTo: ({ center: target, zoom: level, duration }) =>
        camera.current?.setCamera({
          animationDuration: duration,
          ...(target && { centerCoordinate: [...target] }),
          ...(level !== undefined && { zoomLevel: level }),
        }),
      fit: ({ northEast, southWest }, { padding, duration }) =>
        camera.current?.fitBounds([...northEast], [...southWest], padding, duration),
    }),
    [],
  );

  function changed(state: MapState) {
    placement.current = placementOf(state);
    onCameraChanged?.(state.gestures?.isGestureActive ?? false);
  }

  function rested(state: MapState) {
    // If the map opens exactly where the library's camera already is, the library reports no change.
    if (!placement.current) onCameraChanged?.(false);
    placement.current = placementOf(state);
    onIdle?.(placement.current);
  }

  return (
    <LibraryMap
      style={styles.fill}
      styleURL={servedStyle(props.styleAddress)}
      localizeLabels={CURRENT_LANGUAGE}
      logoEnabled
      scaleBarEnabled={false}
      compassEnabled={false}
      rotateEnabled={false}
      pitchEnabled={false}
      onPress={props.onPress}
      onLongPress={props.onLongPress}
      onCameraChanged={changed}
      onMapIdle={rested}
    >
      <StackMarks stack={props.stack} />
      <Images images={images} />
      <Camera ref={camera} pitch={0} {...declared} />
      <LoadStart onLoadStart={props.onLoadStart} />
      <PictureContext value={pictures}>{props.children}</PictureContext>
    </LibraryMap>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });

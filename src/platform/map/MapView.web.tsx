import type { Map as MapLibreMap } from 'maplibre-gl';
import { type ComponentRef, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BoardContext } from './BoardContext.web';
import { Board } from './board';
import { loadLibrary } from './library.web';
import { watchLongPress } from './longPress.web';
import { addPicture } from './pictures.web';
import { loadStyle } from './style.web';
import type { MapPlacement, MapViewProps } from './types';

const PLACEMENT_DURATION = 1000;

function placementOf(map: MapLibreMap): MapPlacement {
  const bounds = map.getBounds();
  const { lng, lat } = map.getCenter();
  return {
    center: [lng, lat],
    zoom: map.getZoom(),
    bounds: {
      northEast: [bounds.getEast(), bounds.getNorth()],
      southWest: [bounds.getWest(), bounds.getSouth()],
    },
  };
}

/** Flat and north up: fingers pan and zoom, nothing else. */
function keepFlat(map: MapLibreMap) {
  map.touchZoomRotate.disableRotation();
  map.keyboard.disableRotation();
  const canvas = map.getCanvas();
  Object.assign(canvas.style, { position: 'absolute', left: '0', top: '0', outline: 'none' });
  map.getCanvasContainer().style.touchAction = 'none';
}

export function MapView(props: MapViewProps) {
  const { styleAddress, center, zoom, children } = props;
  const [longitude, latitude] = center;
  const [board] = useState(() => new Board(props.stack));
  const container = useRef<ComponentRef<typeof View>>(null);
  const [map, setMap] = useState<MapLibreMap>();
  const latest = useRef(props);
  latest.current = props;
  /** For the handles: they answer before the next render too. */
  const live = useRef<MapLibreMap>(undefined);

  useEffect(() => {
    let stop = () => {};
    let wanted = true;
    async function open() {
      const { Map: LibraryMap } = await loadLibrary();
      if (!wanted) return;
      const now = latest.current;
      const opened = new LibraryMap({
        container: container.current as unknown as HTMLElement,
        center: [now.center[0], now.center[1]],
        zoom: now.zoom,
        maxPitch: 0,
        dragRotate: false,
        pitchWithRotate: false,
        touchPitch: false,
        boxZoom: false,
        attributionControl: false,
      });
      keepFlat(opened);
      opened.setMissingStyleImageResolver((name) =>
        addPicture(opened, name, latest.current.pictures),
      );
      const longPress = watchLongPress(opened, () => latest.current.onLongPress?.());
      opened.on('click', ({ point }) => {
        if (!longPress.justHappened() && !board.press(point)) latest.current.onPress?.();
      });
      opened.on('move', () => latest.current.onCameraChanged?.());
      // A move that another one replaces ends too, without the camera coming to rest.
      opened.on('moveend', () => {
        if (!opened.isMoving()) latest.current.onIdle?.(placementOf(opened));
      });
      live.current = opened;
      stop = () => {
        live.current = undefined;
        longPress.stop();
        board.close();
        opened.remove();
      };
      setMap(opened);
      // The place is known before anything is drawn, so what belongs there can be fetched meanwhile.
      now.onLoadStart?.();
      now.onCameraChanged?.();
      now.onIdle?.(placementOf(opened));
    }
    open();
    return () => {
      wanted = false;
      stop();
      setMap(undefined);
    };
  }, [board]);

  useEffect(() => {
    if (!map) return;
    let wanted = true;
    loadStyle(styleAddress).then((style) => {
      if (!wanted) return;
      board.close();
      map.once('style.load', () => wanted && board.open(map));
      map.setStyle(style, { diff: false });
    });
    return () => {
      wanted = false;
    };
  }, [map, board, styleAddress]);

  const declared = useRef({ longitude, latitude, zoom });
  useEffect(() => {
    const before = declared.current;
    if (before.longitude === longitude && before.latitude === latitude && before.zoom === zoom)
      return;
    declared.current = { longitude, latitude, zoom };
    map?.easeTo({ center: [longitude, latitude], zoom, duration: PLACEMENT_DURATION });
  }, [map, longitude, latitude, zoom]);

  useImperativeHandle(
    props.mapRef,
    () => ({ getPlacement: () => live.current && placementOf(live.current) }),
    [],
  );
  useImperativeHandle(
    props.cameraRef,
    () => ({
      moveTo: ({ center: target, zoom: level, duration }) =>
        live.current?.easeTo({
          duration,
          ...(target && { center: [target[0], target[1]] }),
          ...(level !== undefined && { zoom: level }),
        }),
      fit: ({ southWest, northEast }, options) =>
        live.current?.fitBounds([[...southWest], [...northEast]], options),
    }),
    [],
  );

  return (
    <View style={styles.fill}>
      <View ref={container} style={styles.fill} />
      <BoardContext value={board}>{children}</BoardContext>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1, overflow: 'hidden' } });

/*
 * Shows a MapLibre map in the browser and keeps it in step with the component's props. One effect
 * opens the map and stores it in state, and that state starts the second effect, which applies the
 * style and hands the resulting drawing to the board. Children reach the same board through
 * context, whether or not the map is open yet. A third effect eases the camera when the declared
 * place changes, while the handles act on the live map directly.
 */
import type { Map as MapLibreMap } from 'maplibre-gl';
import { type ComponentRef, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BoardContext } from './BoardContext.web';
import { Board } from './board.web';
import { watchLongPress } from './longPress.web';
import { openMap } from './opening.web';
import { addPicture } from './pictures.web';
import { wearStyle } from './style.web';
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

export function MapView(props: MapViewProps) {
  const { styleAddress, stack, center, zoom, children } = props;
  // Taken apart so that the camera effect depends on the numbers; a new array with the same center
  // moves nothing.
  const [longitude, latitude] = center;
  const [board] = useState(() => new Board());
  const container = useRef<ComponentRef<typeof View>>(null);
  const [map, setMap] = useState<MapLibreMap>();
  const latest = useRef(props);
  // Listeners are attached to the map once, so they read the props of the last render through this
  // ref.
  latest.current = props;
  /** For the handles, which may be called before the next render. */
  const live = useRef<MapLibreMap>(undefined);

  // The board never changes, so new props don't open the map again; style and camera have effects
  // of their own.
  useEffect(() => {
    let stop = () => {};
    // If the component unmounts while the map is opening, the cleanup still has the empty `stop`.
    // It clears this flag instead, and `open` then removes the map itself.
    let wanted = true;
    async function open() {
      const element = container.current as unknown as HTMLElement;
      const opened = await openMap(element, latest.current);
      opened.setMissingStyleImageResolver((name) =>
        addPicture(opened, name, latest.current.pictures, board.standInFor(name)),
      );
      const longPress = watchLongPress(opened, () => latest.current.onLongPress?.());
      // The click that ends a long press is ignored. Otherwise the board is asked first, and
      // `onPress` hears only of presses that no feature took.
      opened.on('click', ({ point }) => {
        if (!longPress.justHappened() && !board.press(point)) latest.current.onPress?.();
      });
      // Only moves caused by the user's input carry an original event; those started by `easeTo`
      // or `fitBounds` report false.
      opened.on('move', ({ originalEvent }) => latest.current.onCameraChanged?.(!!originalEvent));
      // A move that is replaced by another one ends too, but the camera doesn't rest.
      opened.on('moveend', () => {
        if (!opened.isMoving()) latest.current.onIdle?.(placementOf(opened));
      });
      live.current = opened;
      // The live map is cleared first, so that the handles can't reach a map that has been
      // removed.
      stop = () => {
        live.current = undefined;
        longPress.stop();
        board.close();
        opened.remove();
      };
      if (!wanted) return stop();
      setMap(opened);
      // Reported before anything is drawn, so that the vehicles can load meanwhile.
      latest.current.onLoadStart?.();
      // The parent gets a first placement at once, without having to wait for a move.
      latest.current.onCameraChanged?.(false);
      latest.current.onIdle?.(placementOf(opened));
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
    // Styles load asynchronously. The flag drops a drawing that arrives after the style, the stack
    // or the map has changed.
    wearStyle(map, { styleAddress, stack }).then((drawing) => {
      if (wanted && drawing) board.open(drawing);
    });
    return () => {
      wanted = false;
      // The board forgets the old drawing but keeps its sources, and draws them again once the
      // next style is ready.
      board.close();
    };
  }, [map, board, styleAddress, stack]);

  // Starts with the first values, so neither mounting nor the arrival of the map starts a move.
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
      // Parts that aren't given are left out, so a call with only a zoom keeps the center.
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

import { CircleLayer, FillLayer, LineLayer, ShapeSource, SymbolLayer } from '@rnmapbox/maps';
import { type ComponentProps, useContext, useEffect, useMemo, useRef } from 'react';
import { PixelRatio, Platform } from 'react-native';
import { looksTheSame } from './changes';
import { collection } from './geoJson';
import { DEFAULT_PRESS_SIZE, picturesOf, styleLook } from './looks';
import { PictureContext } from './PictureContext';
import type { MapFeature, MapLayer, MapSourceProps, Position } from './types';

const LAYERS = { symbol: SymbolLayer, circle: CircleLayer, line: LineLayer, fill: FillLayer };

type Pressed = Parameters<NonNullable<ComponentProps<typeof ShapeSource>['onPress']>>[0];

const camelCase = (name: string) => name.replace(/-(.)/g, (_, letter) => letter.toUpperCase());

/** The library would download a bare address for this layer alone. */
const named = (value: unknown) => (typeof value === 'string' ? ['image', value] : value);

/** As a text: another list with the same names is no change. */
function useMissing(layer: MapLayer, features: readonly MapFeature[]) {
  const { addresses } = useContext(PictureContext);
  if (layer.kind !== 'picture' || !layer.standIn) return undefined;
  const missing = picturesOf(layer, features).filter((name) => name && !addresses.includes(name));
  return missing.length > 0 ? JSON.stringify([layer.standIn, missing]) : undefined;
}

function withStandIn(picture: unknown, missing: string | undefined) {
  if (!missing) return named(picture);
  const [standIn, names] = JSON.parse(missing);
  return ['case', ['in', picture, ['literal', names]], ['image', standIn], ['image', picture]];
}

interface LayerProps {
  layer: MapLayer;
  features: readonly MapFeature[];
  sourceID?: string;
}

function Layer({ layer, features, sourceID }: LayerProps) {
  const missing = useMissing(layer, features);
  const look = useMemo(() => styleLook(layer), [layer]);
  const style = useMemo(
    () =>
      Object.fromEntries(
        Object.entries({ ...look.layout, ...look.paint }).map(([name, value]) => [
          camelCase(name),
          name === 'icon-image' ? withStandIn(value, missing) : value,
        ]),
      ),
    [look, missing],
  );
  const LibraryLayer = LAYERS[look.type] as typeof SymbolLayer;
  return (
    <LibraryLayer
      id={layer.id}
      sourceID={sourceID}
      belowLayerID={layer.place}
      minZoomLevel={layer.minZoom}
      maxZoomLevel={layer.maxZoom}
      filter={look.filter as ComponentProps<typeof SymbolLayer>['filter']}
      style={style}
    />
  );
}

/** The library takes points on iOS and pixels on Android. */
function hitboxOf(points: number) {
  const edge = Platform.OS === 'android' ? points * PixelRatio.get() : points;
  return { width: edge, height: edge };
}

/** The list as it was at the last change that is drawn. */
function useDrawn<Item>(features: readonly MapFeature<Item>[]) {
  const drawn = useRef(features);
  return useMemo(() => {
    if (!looksTheSame(drawn.current, features)) drawn.current = features;
    return drawn.current;
  }, [features]);
}

export function MapSource<Item>(props: MapSourceProps<Item>) {
  const { id, layers, pressSize = DEFAULT_PRESS_SIZE } = props;
  const { radius, maxZoom } = props.clusters ?? {};
  const takesPress = Boolean(props.onPress || props.onClusterPress);
  const latest = useRef(props);
  latest.current = props;
  const drawn = useDrawn(props.features);

  const { add } = useContext(PictureContext);
  useEffect(() => {
    for (const layer of layers)
      if (layer.kind === 'picture') add(picturesOf(layer, drawn), Boolean(layer.standIn));
  }, [layers, drawn, add]);

  // Each drawing of the library's source turns all features into text for the native map, so the same element is kept.
  return useMemo(() => {
    function press({ features: [hit] }: Pressed) {
      const { features, onPress, onClusterPress } = latest.current;
      if (hit?.properties?.cluster) {
        onClusterPress?.((hit.geometry as GeoJSON.Point).coordinates as unknown as Position);
        return;
      }
      const feature = features.find(({ key }) => key === hit?.properties?.key);
      if (feature) onPress?.(feature);
    }

    return (
      <ShapeSource
        id={id}
        shape={collection(drawn)}
        hitbox={hitboxOf(pressSize)}
        {...(radius !== undefined && {
          cluster: true,
          clusterRadius: radius,
          clusterMaxZoomLevel: maxZoom,
        })}
        {...(takesPress && { onPress: press })}
      >
        {layers.map((layer) => (
          <Layer key={layer.id} layer={layer} features={drawn} />
        ))}
      </ShapeSource>
    );
  }, [id, drawn, layers, radius, maxZoom, pressSize, takesPress]);
}

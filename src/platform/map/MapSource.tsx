import { CircleLayer, FillLayer, LineLayer, ShapeSource, SymbolLayer } from '@rnmapbox/maps';
import { type ComponentProps, useContext, useEffect, useMemo, useRef } from 'react';
import { PixelRatio, Platform } from 'react-native';
import { looksTheSame } from './changes';
import { collection } from './geoJson';
import { DEFAULT_PRESS_SIZE, styleLook } from './looks';
import { PictureContext } from './PictureContext';
import type { MapFeature, MapLayer, MapSourceProps, Position } from './types';

const LAYERS = { symbol: SymbolLayer, circle: CircleLayer, line: LineLayer, fill: FillLayer };

type Pressed = Parameters<NonNullable<ComponentProps<typeof ShapeSource>['onPress']>>[0];

const camelCase = (name: string) => name.replace(/-(.)/g, (_, letter) => letter.toUpperCase());

/** A bare address would make the library download it for this layer alone. */
const named = (value: unknown) => (typeof value === 'string' ? ['image', value] : value);

function Layer({ layer, sourceID }: { layer: MapLayer; sourceID?: string }) {
  const look = useMemo(() => styleLook(layer), [layer]);
  const style = useMemo(
    () =>
      Object.fromEntries(
        Object.entries({ ...look.layout, ...look.paint }).map(([name, value]) => [
          camelCase(name),
          name === 'icon-image' ? named(value) : value,
        ]),
      ),
    [look],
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

function findPictures(layers: readonly MapLayer[], features: readonly MapFeature[]) {
  const pictures = new Set<unknown>();
  for (const layer of layers) {
    if (layer.kind !== 'picture') continue;
    const { picture } = layer;
    if (typeof picture === 'string') pictures.add(picture);
    else for (const { values } of features) pictures.add(values?.[picture.value]);
  }
  return [...pictures].filter((picture) => typeof picture === 'string');
}

/** The library takes points on iOS and pixels on Android. */
function hitboxOf(points: number) {
  const edge = Platform.OS === 'android' ? points * PixelRatio.get() : points;
  return { width: edge, height: edge };
}

/** The list as it was when something that is drawn last changed. */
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

  const addPictures = useContext(PictureContext);
  useEffect(() => addPictures(findPictures(layers, drawn)), [layers, drawn, addPictures]);

  // Each drawing of the library's source turns all features into text for the native map. The same
  // element is not drawn again.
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
          <Layer key={layer.id} layer={layer} />
        ))}
      </ShapeSource>
    );
  }, [id, drawn, layers, radius, maxZoom, pressSize, takesPress]);
}

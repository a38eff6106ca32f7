import { CircleLayer, FillLayer, LineLayer, ShapeSource, SymbolLayer } from '@rnmapbox/maps';
import { type ComponentProps, useContext, useEffect, useMemo } from 'react';
import { indexFeatures } from './changes';
import { styleLook } from './looks';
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

function findAddresses(layers: readonly MapLayer[], features: readonly MapFeature[]) {
  const pictures = new Set<unknown>();
  for (const layer of layers) {
    if (layer.kind !== 'picture') continue;
    const { picture } = layer;
    if (typeof picture === 'string') pictures.add(picture);
    else for (const { values } of features) pictures.add(values?.[picture.value]);
  }
  return [...pictures].filter(
    (picture): picture is string => typeof picture === 'string' && /^https?:/.test(picture),
  );
}

export function MapSource<Item>(props: MapSourceProps<Item>) {
  const { id, features, layers, clusters, pressSize, onPress, onClusterPress } = props;
  const addPictures = useContext(PictureContext);
  const index = useMemo(
    () => indexFeatures(features as MapSourceProps<never>['features']),
    [features],
  );
  const shape = useMemo(
    () =>
      ({
        type: 'FeatureCollection',
        features: [...index.values()].map(({ key, geometry, values }) => ({
          type: 'Feature',
          geometry,
          properties: { ...values, key },
        })),
      }) as unknown as GeoJSON.FeatureCollection,
    [index],
  );

  useEffect(() => addPictures(findAddresses(layers, features)), [layers, features, addPictures]);

  function press({ features: [hit] }: Pressed) {
    if (hit?.properties?.cluster) {
      onClusterPress?.((hit.geometry as GeoJSON.Point).coordinates as unknown as Position);
      return;
    }
    const feature = index.get(hit?.properties?.key);
    if (feature) onPress?.(feature);
  }

  return (
    <ShapeSource
      id={id}
      shape={shape}
      {...(clusters && {
        cluster: true,
        clusterRadius: clusters.radius,
        clusterMaxZoomLevel: clusters.maxZoom,
      })}
      {...(pressSize !== undefined && { hitbox: { width: pressSize, height: pressSize } })}
      {...((onPress || onClusterPress) && { onPress: press })}
    >
      {layers.map((layer) => (
        <Layer key={layer.id} layer={layer} />
      ))}
    </ShapeSource>
  );
}

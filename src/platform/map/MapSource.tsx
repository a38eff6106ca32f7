import { CircleLayer, FillLayer, LineLayer, ShapeSource, SymbolLayer } from '@rnmapbox/maps';
import { type ComponentProps, useContext, useEffect, useMemo, useRef } from 'react';
import { PixelRatio, Platform } from 'react-native';
import { looksTheSame } from './changes';
import { collection } from './geoJson';
import { DEFAULT_PRESS_SIZE, isAddress, picturesOf, styleLook } from './looks';
import { PictureContext } from './PictureContext';
import type { MapFeature, MapLayer, MapSourceProps, Position } from './types';

const LAYERS = { symbol: SymbolLayer, circle: CircleLayer, line: LineLayer, fill: FillLayer };

type Pressed = Parameters<NonNullable<ComponentProps<typeof ShapeSource>['onPress']>>[0];

/**
 * Turns the style's names into the library's: "icon-image" becomes "iconImage".
 */
const camelCase = (name: string) => name.replace(/-(.)/g, (_, letter) => letter.toUpperCase());

/** Names a picture that the map has. The library would download a plain address again for each layer. */
const named = (value: unknown) => (typeof value === 'string' ? ['image', value] : value);

/** The layer's missing pictures and their stand-in. As a text, so that a new list with the same names is no change. */
function useMissing(layer: MapLayer, features: readonly MapFeature[]) {
  const { addresses } = useContext(PictureContext);
  if (layer.kind !== 'picture' || !layer.standIn) return undefined;
  // Names that aren't addresses are left out, so they never count as missing.
  const missing = picturesOf(layer, features).filter(
    (name) => isAddress(name) && !addresses.includes(name),
  );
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
  /**
   * `MapSource` doesn't set this; the library's `ShapeSource` adds it to its children.
   */
  sourceID?: string;
}

function Layer({ layer, features, sourceID }: LayerProps) {
  const missing = useMissing(layer, features);
  // Depends on the layer's identity, so callers should keep their layer objects between renders.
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
  // For example, 20 points at a pixel ratio of 3 are 60 pixels on Android and stay 20 on iOS.
  const edge = Platform.OS === 'android' ? points * PixelRatio.get() : points;
  return { width: edge, height: edge };
}

/** Returns the same list until something changes that the map draws. */
function useDrawn<Item>(features: readonly MapFeature<Item>[]) {
  const drawn = useRef(features);
  return useMemo(() => {
    // The ref moves on only when the look changes. Until then the older list is returned, whose
    // items may be out of date.
    if (!looksTheSame(drawn.current, features)) drawn.current = features;
    return drawn.current;
  }, [features]);
}

export function MapSource<Item>(props: MapSourceProps<Item>) {
  const { id, layers, pressSize = DEFAULT_PRESS_SIZE } = props;
  const { radius, maxZoom } = props.clusters ?? {};
  // A boolean, so that a new handler function on each render doesn't rebuild the source below.
  const takesPress = Boolean(props.onPress || props.onClusterPress);
  const latest = useRef(props);
  // Set on each render, because `press` may belong to an element that was built many renders ago.
  latest.current = props;
  const drawn = useDrawn(props.features);

  const { add } = useContext(PictureContext);
  useEffect(() => {
    for (const layer of layers)
      if (layer.kind === 'picture') add(picturesOf(layer, drawn), Boolean(layer.standIn));
  }, [layers, drawn, add]);

  // Whenever the library's source is rendered, it turns all features into text for the native map. So the same element
  // is kept.
  return useMemo(() => {
    function press({ features: [hit] }: Pressed) {
      // Takes the current features rather than `drawn`, so the handler gets the newest item even
      // if its look hasn't changed.
      const { features, onPress, onClusterPress } = latest.current;
      // A cluster stands for several features and has no single item, so only its position is
      // passed on.
      if (hit?.properties?.cluster) {
        onClusterPress?.((hit.geometry as GeoJSON.Point).coordinates as unknown as Position);
        return;
      }
      // A feature that has been removed since it was drawn is not found, and the press is ignored.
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

/*
 * Renders the phones' map with a mocked library and checks which props its components receive.
 * Events are played by calling those props, as the native map would. The second test follows one
 * picture through loading, failure and success, and compares the layer's expression with the list
 * of loaded pictures each time.
 */
import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Image } from 'react-native';
import { MapSource, MapView } from '.';
import type { MapFeature, MapHandle, MapLayer } from './types';

// Each library component becomes an element that keeps its props and has its own name as test ID.
// Jest moves this call above the imports, so the factory has to fetch React itself.
jest.mock('@rnmapbox/maps', () => {
  const { createElement } = jest.requireActual('react');
  const names = ['MapView', 'Camera', 'Images', 'ShapeSource', 'BackgroundLayer', 'SymbolLayer'];
  return Object.fromEntries(
    names.map((name) => [name, (props: object) => createElement(name, { ...props, testID: name })]),
  );
});

const pin = 'https://pins.example/scooter.png';
/**
 * The map hands back only the key of a pressed feature; `item` is what the handler should get for
 * it.
 */
const features: MapFeature<string>[] = [
  {
    key: 7,
    item: 'a scooter',
    geometry: { type: 'Point', coordinates: [16, 48] },
    values: { pin },
  },
];
const layers: MapLayer[] = [
  { kind: 'picture', id: 'pins', place: 'vehicles', picture: { value: 'pin' }, size: 1 },
];

test('the library gets stack and pictures, and the first placement is reported as a change', async () => {
  const events: string[] = [];
  const mapRef = createRef<MapHandle>();
  await render(
    <MapView
      styleAddress="mapbox://styles/any"
      center={[16, 48]}
      zoom={15}
      stack={['zones', 'vehicles']}
      mapRef={mapRef}
      onCameraChanged={() => events.push('changed')}
      onIdle={({ zoom }) => events.push(`idle ${zoom}`)}
    >
      <MapSource
        id="vehicles source"
        features={features}
        layers={layers}
        onPress={({ item }) => events.push(item)}
      />
    </MapView>,
  );
  const marks = screen.getAllByTestId('BackgroundLayer').map(({ props }) => props);
  // Each mark lies directly below the next one in the stack, and the last has nothing above it.
  // Layers are then placed by the name of a mark.
  expect(marks.map(({ id, belowLayerID }) => [id, belowLayerID])).toEqual([
    ['zones', 'vehicles'],
    ['vehicles', undefined],
  ]);
  // The picture is an expression, not a plain name, so it is passed on as it is.
  expect(screen.getByTestId('SymbolLayer').props).toMatchObject({
    belowLayerID: 'vehicles',
    style: { iconImage: ['get', 'pin'], iconSize: 1 },
  });
  expect(screen.getByTestId('Images').props.images).toEqual({ [pin]: { uri: pin, scale: 1 } });

  const properties = { center: [16, 48], zoom: 15, bounds: { ne: [17, 49], sw: [15, 47] } };
  // The first idle event reports both a change and the idle state, in this order, and makes the
  // placement available through `mapRef`.
  await act(() => screen.getByTestId('MapView').props.onMapIdle({ properties }));
  await act(() =>
    screen.getByTestId('ShapeSource').props.onPress({ features: [{ properties: { key: 7 } }] }),
  );
  expect(events).toEqual(['changed', 'idle 15', 'a scooter']);
  expect(mapRef.current?.getPlacement()?.bounds.northEast).toEqual([17, 49]);
});

test('a built-in picture is drawn if another one hasn’t loaded or is no picture', async () => {
  const layer = { ...layers[0], standIn: 'vehicle' } as MapLayer;
  const sizeOf = jest.spyOn(Image, 'getSize');
  // Renders a new map for each case, with `size` as the outcome of measuring the picture, and
  // reads the props before unmounting.
  const seen = async (size: Promise<{ width: number; height: number }>, shown = features) => {
    sizeOf.mockReturnValue(size as never);
    const view = await render(
      <MapView styleAddress="" center={[16, 48]} zoom={15} stack={['vehicles']}>
        <MapSource id="vehicles source" features={shown} layers={[layer]} />
      </MapView>,
    );
    const { iconImage } = screen.getByTestId('SymbolLayer').props.style;
    const { images } = screen.getByTestId('Images').props;
    await view.unmount();
    return { iconImage, images };
  };
  const standIn = {
    iconImage: [
      'case',
      ['in', ['get', 'pin'], ['literal', [pin]]],
      ['image', 'vehicle'],
      ['image', ['get', 'pin']],
    ],
    images: {},
  };
  expect(await seen(new Promise(() => {}))).toEqual(standIn);
  expect(await seen(Promise.reject(new Error('404')))).toEqual(standIn);
  expect(await seen(Promise.resolve({ width: 0, height: 0 }))).toEqual(standIn);
  expect(await seen(Promise.resolve({ width: 120, height: 138 }))).toEqual({
    iconImage: ['get', 'pin'],
    images: { [pin]: { uri: pin, scale: 1 } },
  });
  const named = (name: string) =>
    features.map((feature) => ({ ...feature, values: { pin: name } }));
  // A name without the form of an address is left to the map's style, so it is neither loaded nor
  // replaced, although its size never arrives.
  expect(await seen(new Promise(() => {}), named('of the style'))).toEqual({
    iconImage: ['get', 'pin'],
    images: {},
  });
  const { iconImage } = await seen(Promise.reject(new Error('No scheme')), named('pins/car.png'));
  expect(iconImage).toContainEqual(['image', 'vehicle']);
});

/*
 * Answers place searches from a list of the city's towns, stations and named streets. The first
 * search builds that list from the layout and keeps it, so later searches do not see changes to
 * its sources. A search filters the list by the typed words, orders streets by their distance from
 * a point and cuts the result to the limit.
 */
import type { PlaceResult } from '../../src/core/records/booking.ts';
import { at, CENTRE, gap, type Point, toLngLat, toPoint } from '../city/geometry.ts';
import { layout } from '../city/layout.ts';
import { towns } from '../city/plan.ts';
import type { Family } from '../world.ts';
import { stations } from './stations.ts';

const CITY = { name: 'Arvenholm', centre: [0, 0] as Point, radius: 3000 };

/**
 * Belongs to the module, not to a world: all worlds in the process share it.
 */
let held: PlaceResult[] | undefined;

/** Towns before stations before streets. */
function places(): PlaceResult[] {
  if (held) return held;
  // The first town in the list whose centre is less than twice its radius away gives the name,
  // even if another is nearer. With a radius of 500, a place 900 away still belongs to it.
  const townAt = (place: Point) =>
    (towns.find(({ centre, radius }) => gap(centre, place) < 2 * radius) ?? CITY).name;
  const { stretches, corners } = layout();
  // The key includes the town, so streets of the same name in two towns stay apart, while the
  // stretches of one street are gathered. The middle entry becomes its centre: index 2 of five
  // points.
  const streets = new Map<string, Point[]>();
  for (const { a, street } of stretches.filter((stretch) => stretch.street.name)) {
    const name = `${street.name}, ${townAt(at(corners, a))}`;
    streets.set(name, [...(streets.get(name) ?? []), at(corners, a)]);
  }
  held = [
    ...[CITY, ...towns].map(
      ({ name, centre: [x, y], radius }, i): PlaceResult => ({
        id: `place.${i}`,
        place_name: name,
        center: toLngLat([x, y]),
        bbox: [...toLngLat([x - radius, y - radius]), ...toLngLat([x + radius, y + radius])],
      }),
    ),
    ...stations().map(({ id, name, position, contactInfo }) => ({
      id: `poi.${id}`,
      place_name: `${name}, ${contactInfo?.address?.city}`,
      center: position.coordinates,
    })),
    ...[...streets].map(([name, points], i) => ({
      id: `address.${i}`,
      place_name: name,
      center: toLngLat(at(points, points.length >> 1)),
    })),
  ];
  return held;
}

const wordsOf = (text: string) =>
  text
    .toLowerCase()
    .split(/[\s,]+/)
    .filter(Boolean);

/** Plays the map provider's place search, over the city's own names. */
export const placeSearch: Family = (app) => {
  app.get<{ Params: { file: string }; Querystring: { proximity?: string; limit?: string } }>(
    '/geocoding/v5/mapbox.places/:file',
    async ({ params, query }) => {
      const typed = wordsOf(params.file.replace(/\.json$/, ''));
      // Without a usable proximity these are NaN or undefined, and the city's centre takes their
      // place.
      const [longitude, latitude] = String(query.proximity).split(',').map(Number);
      const near = toPoint(longitude || CENTRE.longitude, latitude || CENTRE.latitude);
      // Towns and stations all rank 0. The sort is stable, so they keep their order from the list,
      // ahead of the streets.
      const rankOf = ({ id, center }: PlaceResult) =>
        id.startsWith('address') ? gap(near, toPoint(...center)) : 0;
      const features = places()
        .filter(({ place_name }) => {
          // Each typed word has to begin some word of the name, in any order: "arv main" finds
          // "Main Street, Arvenholm". An empty search finds nothing.
          const words = wordsOf(place_name);
          return typed.length && typed.every((part) => words.some((word) => word.startsWith(part)));
        })
        .sort((one, other) => rankOf(one) - rankOf(other))
        .slice(0, Math.min(10, Number(query.limit) || 5));
      return { type: 'FeatureCollection', features };
    },
  );
};

/*
 * Brings the rider's position, the walking route and the points of interest into the map's state.
 * The workflows here dispatch a success action with what they loaded, and hand a thrown error to
 * setError together with their own fail action. A missing permission, a missing route key or a
 * signed-out rider is no error and ends the work early. mapSagas starts the position and the route
 * by action, while the points are loaded within the rounds of their poller.
 */
import { call, put, select } from 'typed-redux-saga';
import { listOf } from '@/core/client/answers';
import { PROFILE_FOOT_WALKING } from '@/core/constants';
import { getPointsOfInterestApi, getSmartStationCategoriesApi } from '@/core/endpoints/stations';
import type { PointOfInterest } from '@/core/records/branch';
import { selectMapSettings } from '@/core/settings/selectors';
import { type getDirection, setError } from '@/core/store/actions';
import { checkLocationPermission, getPosition } from '@/core/utils/position';
import { isValidUrl } from '@/core/utils/validation';
import { location } from '@/platform/location';
import { isAuthorized } from '@/signin/store/selectors';
import { routeService } from '../../routeService';
import {
  getDirectionFail,
  getDirectionReset,
  getDirectionSuccess,
  getPointsOfInterestFail,
  getPointsOfInterestSuccess,
  setDuration,
  setPositionFail,
  setPositionSuccess,
} from '../actions';
import { selectIsTooFarToWalk } from '../selectors';

/** Finds the rider's place for the map and its sheets. */
export function* setPosition$({ isInitial = false }: { isInitial?: boolean } = {}) {
  try {
    // mapSagas passes no options, so the setPosition of each vehicle poll takes the second branch.
    const isAllowed = isInitial
      ? yield* call(checkLocationPermission)
      : yield* call(location.hasPermission);
    if (!isAllowed) {
      yield* put(setPositionSuccess(''));
      return;
    }
    const { coords } = yield* call(getPosition);
    // Latitude comes first, as in "48.2067;16.3701".
    yield* put(setPositionSuccess(`${coords.latitude};${coords.longitude}`));
  } catch (error) {
    yield* put(setError({ error, action: setPositionFail }));
  }
}

/** Loads the walking route to the chosen place, unless that is too far. */
export function* getDirection$({ payload }: ReturnType<typeof getDirection>) {
  try {
    const { startLat, startLng, endLat, endLng, profile } = payload;
    const { routeKey } = yield* select(selectMapSettings);
    // These pairs put the longitude first, unlike the payload and the request below.
    const isTooFar = yield* select(selectIsTooFarToWalk, [startLng, startLat], [endLng, endLat]);
    if (!routeKey || isTooFar) {
      yield* put(getDirectionReset());
      return;
    }
    const route = yield* call(routeService, {
      profile: profile || PROFILE_FOOT_WALKING,
      startLat,
      startLng,
      endLat,
      endLng,
      key: routeKey,
    });
    const time = route.paths?.[0]?.time ?? 0;
    // From milliseconds to minutes: 90,000 becomes 1.5. An answer without a path, or with a time
    // of 0, gives 0.
    yield* put(setDuration({ duration: time > 0 ? time / 60000 : 0 }));
    yield* put(getDirectionSuccess(route));
  } catch (error) {
    yield* put(setError({ error, action: getDirectionFail }));
  }
}

/** Addresses of a point's further pictures. */
export function parseDetailImages(images: PointOfInterest['images']): string[] {
  // A point without pictures gives an empty list. Entries under other names, and those whose
  // address is missing or invalid, are left out.
  return Object.entries(images ?? {})
    .filter(([name]) => name.startsWith('detailsImage'))
    .map(([, image]) => (image as { url?: string } | undefined)?.url)
    .filter((url): url is string => isValidUrl(url));
}

interface PointsQuery {
  lat: number;
  lng: number;
  rad: number;
  size: number;
}

export function* getPointsOfInterest$(query: PointsQuery) {
  try {
    // Ends without a success or a fail action, so a signed-out rider causes no request and no
    // error.
    if (!(yield* select(isAuthorized))) return;
    const points = listOf(yield* call(getPointsOfInterestApi, query));
    const categories = listOf(yield* call(getSmartStationCategoriesApi));
    // The pictures keep their own entries and gain detailImages. A category is replaced by the
    // full record with the same id, or stays as it came if the list has none. Both requests must
    // succeed before any point is passed on.
    const pointsData = points.map((point) => ({
      ...point,
      images: { ...point.images, detailImages: parseDetailImages(point.images) },
      category: categories.find(({ id }) => id === point.category?.id) ?? point.category,
    }));
    yield* put(getPointsOfInterestSuccess({ pointsData }));
  } catch (error) {
    // The poller runs this workflow inside its round, so the error is dealt with here and does not
    // reach the round.
    yield* put(setError({ error, action: getPointsOfInterestFail }));
  }
}

import { call, select } from 'typed-redux-saga';
import { captureException } from '@/core/telemetry/errorReporter';
import { buildValues } from '@/platform/buildValues';
import { prepareMap } from '@/platform/map';
import { selectFirstCenter, selectFirstZoom, selectStyleAddress } from '../selectors';

/**
 * While the splash screen stands, the map behind it gets ready; it follows what the settings and
 * the first position bring.
 */
export function* prepareFirstMap$() {
  try {
    yield* call(prepareMap, buildValues.MAPBOX_PUBLIC_ACCESS_TOKEN, {
      styleAddress: yield* select(selectStyleAddress),
      center: yield* select(selectFirstCenter),
      zoom: yield* select(selectFirstZoom),
    });
  } catch (error) {
    // The map's own screen tries again.
    captureException(error);
  }
}

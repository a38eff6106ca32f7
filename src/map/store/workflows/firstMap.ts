import { call } from 'typed-redux-saga';
import { captureException } from '@/core/telemetry/errorReporter';
import { buildValues } from '@/platform/buildValues';
import { prepareMap } from '@/platform/map';

/** While the splash screen stands, the map behind it gets ready. */
export function* prepareFirstMap$() {
  try {
    yield* call(prepareMap, buildValues.MAPBOX_PUBLIC_ACCESS_TOKEN);
  } catch (error) {
    // The map's own screen tries again.
    captureException(error);
  }
}

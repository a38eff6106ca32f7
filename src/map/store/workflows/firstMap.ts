import { call, put, select } from 'typed-redux-saga';
import { captureException } from '@/core/telemetry/errorReporter';
import { visibleDiagonal } from '@/core/utils/geometry';
import { buildValues } from '@/platform/buildValues';
import { device } from '@/platform/device';
import { prepareMap } from '@/platform/map';
import { setRegionInfo } from '../actions';
import { selectFirstCenter, selectFirstZoom } from '../selectors';

/** The phones' map needs its token before it shows. */
export function* prepareFirstMap$() {
  try {
    yield* call(prepareMap, buildValues.MAPBOX_PUBLIC_ACCESS_TOKEN);
  } catch (error) {
    // The map's own screen tries again.
    captureException(error);
  }
}

/**
 * Sets where the map will open, so that the start can load the vehicles there. On a slow line the map itself reports
 * its region late.
 */
export function* setFirstRegion$() {
  const [longitude, latitude] = yield* select(selectFirstCenter);
  const rad = visibleDiagonal(device.screen, latitude, yield* select(selectFirstZoom));
  yield* put(setRegionInfo({ longitude, latitude, rad }));
}

import { call, put, select } from 'typed-redux-saga';
import { captureException } from '@/core/telemetry/errorReporter';
import { visibleDiagonal } from '@/core/utils/geometry';
import { buildValues } from '@/platform/buildValues';
import { device } from '@/platform/device';
import { drawAhead, prepareMap } from '@/platform/map';
import { setRegionInfo } from '../actions';
import { selectFirstCenter, selectFirstZoom, selectStyleAddress } from '../selectors';

/** While the splash screen stands, the map behind it gets ready. */
export function* prepareFirstMap$() {
  try {
    yield* call(prepareMap, buildValues.MAPBOX_PUBLIC_ACCESS_TOKEN);
  } catch (error) {
    // The map's own screen tries again.
    captureException(error);
  }
}

/**
 * Where the map will open. It says so itself only once it has drawn the city, which takes long on a slow
 * line: the start can ask for the vehicles there meanwhile, and the map draws behind the splash screen.
 */
export function* setFirstRegion$() {
  const center = yield* select(selectFirstCenter);
  const zoom = yield* select(selectFirstZoom);
  const [longitude, latitude] = center;
  const rad = visibleDiagonal(device.screen, latitude, zoom);
  yield* put(setRegionInfo({ longitude, latitude, rad }));
  // Nobody waits for it.
  drawAhead({ center, zoom, styleAddress: yield* select(selectStyleAddress) }).catch(
    captureException,
  );
}

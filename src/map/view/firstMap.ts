import type { RootState } from '@/core/store/state';
import { captureException } from '@/core/telemetry/errorReporter';
import { drawAhead, preparePictures, putAhead } from '@/platform/map';
import type { MapFeature } from '@/platform/map/types';
import { selectFirstCenter, selectFirstZoom, selectStyleAddress } from '../store/selectors';
import { iconLayers, vehicleFeatures } from './icons';
import { pinOf } from './pins';
import { selectDotsFrom, selectMapColors, selectPinGroups, selectPinsFrom } from './selectors';
import { MAP_STACK } from './stack';

/** The map draws the city behind the splash screen, while the start waits for the backend. */
export function drawFirstMap(state: RootState) {
  drawAhead({
    center: selectFirstCenter(state),
    zoom: selectFirstZoom(state),
    styleAddress: selectStyleAddress(state),
    stack: MAP_STACK,
  }).catch(captureException);
}

/**
 * The vehicles are known before the map shows: they get their pins meanwhile. Pictures for no more than
 * the plain ones: the start has further requests, and a thin line.
 */
export async function prepareFirstPins(state: RootState) {
  try {
    const groups = selectPinGroups(state);
    const plain = groups.filter(({ kind }) => kind === 'default');
    preparePictures(plain.flatMap((group) => pinOf(group).icon || []));
    const zooms = { dotsFrom: selectDotsFrom(state), pinsFrom: selectPinsFrom(state) };
    await putAhead({
      id: 'vehicles',
      features: vehicleFeatures(groups, selectMapColors(state)) as MapFeature<never>[],
      layers: iconLayers({ name: 'vehicles', place: 'vehicles', ...zooms }),
    });
  } catch (error) {
    // The map asks for them itself; what else the start loads goes on.
    captureException(error);
  }
}

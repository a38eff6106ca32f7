import { FREE_FLOATING } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { captureException } from '@/core/telemetry/errorReporter';
import { drawAhead, preparePictures, putAhead } from '@/platform/map';
import type { MapFeature } from '@/platform/map/types';
import {
  selectFirstCenter,
  selectFirstZoom,
  selectHasMode,
  selectStyleAddress,
} from '../store/selectors';
import { iconLayers, VEHICLES, vehicleFeatures } from './icons';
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
 * The vehicles are known before the map shows: most of them get their pins meanwhile. No more than the plain
 * ones, and their few pictures: the start has further requests, and a thin line.
 */
export function drawFirstPins(state: RootState) {
  if (!selectHasMode(state, FREE_FLOATING)) return;
  putAhead(() => {
    const plain = selectPinGroups(state).filter(({ kind }) => kind === 'default');
    preparePictures(plain.flatMap((group) => pinOf(group).icon || []));
    const zooms = { dotsFrom: selectDotsFrom(state), pinsFrom: selectPinsFrom(state) };
    return {
      id: VEHICLES,
      features: vehicleFeatures(plain, selectMapColors(state)) as MapFeature<never>[],
      layers: iconLayers({ name: VEHICLES, place: VEHICLES, ...zooms }),
    };
  }).catch(captureException);
}

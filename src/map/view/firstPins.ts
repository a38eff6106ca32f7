import type { RootState } from '@/core/store/state';
import { captureException } from '@/core/telemetry/errorReporter';
import { preparePictures } from '@/platform/map';
import { pinOf } from './pins';
import { selectPinGroups } from './selectors';

/** The vehicles are known before the map shows: so is what their pins look like. */
export function prepareFirstPins(state: RootState) {
  try {
    preparePictures(selectPinGroups(state).flatMap((group) => pinOf(group).icon || []));
  } catch (error) {
    // The map asks for them itself; what else the start loads goes on.
    captureException(error);
  }
}

import type { RootState } from '@/core/store/state';
import { captureException } from '@/core/telemetry/errorReporter';
import { preparePictures } from '@/platform/map';
import { pinOf } from './pins';
import { selectPinGroups } from './selectors';

/**
 * The vehicles are known before the map shows: so is what most of them look like. No more than these few
 * pictures: the start has further requests, and a thin line.
 */
export function prepareFirstPins(state: RootState) {
  try {
    const plain = selectPinGroups(state).filter(({ kind }) => kind === 'default');
    preparePictures(plain.flatMap((group) => pinOf(group).icon || []));
  } catch (error) {
    // The map asks for them itself; what else the start loads goes on.
    captureException(error);
  }
}

import { isOn, LONGEST_LINK_WAIT } from '@/core/navigation';
import type { RootState } from '@/core/store/state';
import { delay } from '@/core/utils/values';
import { begunIn } from '../store/selectors';

const PAUSE = 100;

/**
 * Waits until the map is in front and has what a link needs: "there". "late" means that it has not come in time, "left"
 * that the rider has gone on to something else and needs no message about the link.
 */
export async function awaitOnMap(
  getState: () => RootState,
  isThere: (state: RootState) => boolean,
): Promise<'there' | 'late' | 'left'> {
  const before = begunIn(getState());
  let end = Date.now() + LONGEST_LINK_WAIT;
  while (!(isOn('Map') && isThere(getState())) && Date.now() < end) {
    await delay(PAUSE);
    // The app opens these pages over the map by itself, and the rider may take long to read them.
    if (isOn('PermissionManagement', 'Tutorial')) end = Date.now() + LONGEST_LINK_WAIT;
  }
  // Only what the rider has opened since the link counts. What was open before makes way for it.
  const isElsewhere = begunIn(getState()).some(
    (choice, place) => choice && choice !== before[place],
  );
  if (isElsewhere || !isOn('Map')) return 'left';
  return isThere(getState()) ? 'there' : 'late';
}

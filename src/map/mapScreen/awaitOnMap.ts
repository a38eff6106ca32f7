import { isOn, LONGEST_LINK_WAIT } from '@/core/navigation';
import type { RootState } from '@/core/store/state';
import { delay } from '@/core/utils/values';
import { begunIn } from '../store/selectors';

const PAUSE = 100;

/**
 * Waits until the map is in front and has what a link needs. "late" when it never came, "left" when the rider has gone on
 * to something else: they hear nothing more of it.
 */
export async function awaitOnMap(
  getState: () => RootState,
  isThere: (state: RootState) => boolean,
): Promise<'there' | 'late' | 'left'> {
  const before = begunIn(getState());
  const end = Date.now() + LONGEST_LINK_WAIT;
  while (!(isOn('Map') && isThere(getState())) && Date.now() < end) await delay(PAUSE);
  // What lay over the map before the link makes way for it.
  const isElsewhere = begunIn(getState()).some(
    (choice, place) => choice && choice !== before[place],
  );
  if (isElsewhere || !isOn('Map')) return 'left';
  return isThere(getState()) ? 'there' : 'late';
}

import type { Store } from '@reduxjs/toolkit';
import { isOn, LONGEST_LINK_WAIT } from '@/core/navigation';
import type { RootState } from '@/core/store/state';
import { begunIn } from '../store/selectors';

/**
 * Waits until the map is in front and has what a link needs. "late" when it never came, "left" when the rider has gone on
 * to something else: they hear nothing more of it. `news` may bring what the store doesn't hold.
 */
export function awaitOnMap(
  { getState, subscribe }: Pick<Store<RootState>, 'getState' | 'subscribe'>,
  isThere: (state: RootState) => boolean,
  news: Promise<void> = Promise.resolve(),
): Promise<'there' | 'late' | 'left'> {
  const before = begunIn(getState());
  // What lay over the map before the link makes way for it.
  const hasLeft = () =>
    begunIn(getState()).some((choice, place) => choice && choice !== before[place]);
  return new Promise((resolve) => {
    function end(outcome: 'there' | 'late') {
      clearTimeout(timer);
      unsubscribe();
      resolve(isOn('Map') && !hasLeft() ? outcome : 'left');
    }
    const look = () => isOn('Map') && isThere(getState()) && end('there');
    const timer = setTimeout(() => end(isThere(getState()) ? 'there' : 'late'), LONGEST_LINK_WAIT);
    const unsubscribe = subscribe(look);
    news.then(look);
  });
}

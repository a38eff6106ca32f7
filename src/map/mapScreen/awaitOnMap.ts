import type { Store } from '@reduxjs/toolkit';
import { isOn, LONGEST_LINK_WAIT } from '@/core/navigation';
import type { RootState } from '@/core/store/state';
import { begunIn } from '../store/selectors';

interface Outcome {
  goOn(): void;
  /** Time is up, or the rider has gone on to something else. */
  givenUp(): void;
}

/**
 * Waits until there is what a link needs, and the map is in front. What lay over the map before the link makes way for
 * it, but the rider's next choice ends the waiting. So does `stop`; `look` is for news that the store doesn't hold.
 */
export function awaitOnMap(
  { getState, subscribe }: Pick<Store<RootState>, 'getState' | 'subscribe'>,
  isThere: (state: RootState) => boolean,
  { goOn, givenUp }: Outcome,
) {
  let isWaiting = true;
  let begun = begunIn(getState());
  function end(tell: () => void) {
    stop();
    tell();
  }
  function look() {
    if (!isWaiting) return;
    const state = getState();
    const before = begun;
    begun = begunIn(state);
    if (begun.some((choice, place) => choice && choice !== before[place])) end(givenUp);
    else if (isThere(state) && isOn('Map')) end(goOn);
  }
  const timer = setTimeout(() => end(givenUp), LONGEST_LINK_WAIT);
  const unsubscribe = subscribe(look);
  function stop() {
    isWaiting = false;
    clearTimeout(timer);
    unsubscribe();
  }
  return { look, stop };
}

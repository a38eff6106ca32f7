import type { AppStateName, AppStates } from './types';

const listeners = new Set<(state: AppStateName) => void>();
const tell = (state: AppStateName) => {
  for (const listener of [...listeners]) listener(state);
};

const current = (): AppStateName =>
  document.visibilityState === 'visible' ? 'active' : 'background';

document.addEventListener('visibilitychange', () => tell(current()));

export const appStates: AppStates = {
  current,
  subscribe: (listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};

/**
 * On a phone a link or a notice always brings the app back to the front, and screens wait for that moment to act on it.
 * A page that is already visible plays the same order: away, the arrival, active.
 */
export function arriveFromOutside(deliver: () => void) {
  if (current() === 'active') tell('inactive');
  deliver();
  if (current() === 'active') tell('active');
}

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
 * Delivers a link or a notice. On a phone these always bring the app back to the front, and screens wait for that
 * before they act on them. So a page that is already visible reports "inactive" before the delivery and "active" after
 * it.
 */
export function arriveFromOutside(deliver: () => void) {
  if (current() === 'active') tell('inactive');
  deliver();
  if (current() === 'active') tell('active');
}

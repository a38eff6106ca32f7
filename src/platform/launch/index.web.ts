/*
 * Gives the browser a back key: Escape calls the listeners from newest to oldest until one returns
 * true.
 */
import type { Launch } from './types';

const listeners: Array<() => boolean> = [];

window.addEventListener('keydown', (event) => {
  // A list or a dialog that closes on Escape calls `preventDefault`.
  if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing) return;
  for (const listener of [...listeners].reverse()) {
    if (listener()) {
      event.preventDefault();
      return;
    }
  }
});

export const launch: Launch = {
  hideNativeSplash: () => {},
  pageRoot: () => document.getElementById('root'),
  restart: () => window.location.reload(),
  exit: () => {},
  onBack: (listener) => {
    listeners.push(listener);
    return () => {
      // If the listener is already gone, the index is -1, with which `splice` would remove the
      // last one instead.
      const index = listeners.lastIndexOf(listener);
      if (index >= 0) listeners.splice(index, 1);
    };
  },
};

import { showAlert } from '../alert/index.web';
import { arriveFromOutside } from '../appState/index.web';
import type { Links } from './types';

// Read at once: later addresses are the app's own way through its screens.
const launchLink = window.location.pathname === '/' ? null : window.location.href;

const listeners = new Set<(url: string) => void>();

window.addEventListener('app-link', (event) => {
  const url = (event as CustomEvent<string>).detail;
  arriveFromOutside(() => {
    for (const listener of [...listeners]) listener(url);
  });
});

export const links: Links = {
  getInitialLink: async () => launchLink,
  subscribe: (listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  canOpen: async (url) => URL.canParse(url),
  open: async (url) => {
    // A page of its own for web addresses; tel:, mailto: and the like leave this one where it is.
    if (/^https?:/i.test(url)) window.open(url, '_blank', 'noopener');
    else window.location.assign(url);
  },
  openSettings: async () =>
    showAlert('Settings', "Your browser keeps this page's permissions beside its address."),
  presentPath: () => window.location.pathname + window.location.search,
};

import { showAlert } from '../alert/index.web';
import { arriveFromOutside } from '../appState/index.web';
import { buildValues } from '../buildValues';
import { offerLink, takeOfferedLinks } from './handOver.web';
import type { Links } from './types';

// Read at once, because the app changes the address when the rider opens other screens.
const launchLink = window.location.pathname === '/' ? null : window.location.href;

const listeners = new Set<(url: string) => void>();

window.addEventListener('app-link', (event) => {
  const url = (event as CustomEvent<string>).detail;
  arriveFromOutside(() => {
    for (const listener of [...listeners]) listener(url);
  });
});

function openTab(url: string) {
  // Without "noopener", because that returns null even if the tab has opened.
  const tab = window.open(url, '_blank');
  if (!tab) throw new Error('The browser has blocked the new tab');
  tab.opener = null;
}

/** The browser counts as Android but has no navigation app, so a maps website shows the way. */
function forBrowser(url: string) {
  const place = /^google\.navigation:q=([^&]*)/.exec(url)?.[1];
  return place ? `${buildValues.MAPS_SERVICE_URL}/maps?f=d&daddr=${place}` : url;
}

export const links: Links = {
  schemes: [],
  getInitialLink: async () => launchLink,
  subscribe: (listener) => {
    listeners.add(listener);
    takeOfferedLinks();
    return () => listeners.delete(listener);
  },
  canOpen: async (url) => URL.canParse(url),
  open: async (address) => {
    const url = forBrowser(address);
    // Web addresses get a tab of their own; tel:, mailto: and the like leave this page open.
    if (/^https?:/i.test(url)) openTab(url);
    else window.location.assign(url);
  },
  openSettings: async () =>
    showAlert('Settings', "Your browser keeps this page's permissions beside its address."),
  handOver: async (isReturn) => {
    if (!launchLink || !isReturn(launchLink)) return false;
    // This page is in the app's own web view, which reads the frame's address itself.
    if (window.frameElement) return true;
    if (!(await offerLink(launchLink))) return false;
    // Seen only where the browser doesn't let a script close the tab.
    document.body.style.cssText =
      'display: grid; place-items: center; background: #fff; font: 16px sans-serif';
    document.body.textContent = 'The app goes on in its own tab.';
    window.close();
    return true;
  },
  // The link that opened the app may contain a token or a code, so its path isn't shown.
  presentPath: () => (launchLink ? '/' : window.location.pathname + window.location.search),
};

/*
 * Checks the browser's link module against a simulated page address. That module reads the address
 * once while it loads, so each test sets a path first and then loads a fresh copy. Window events
 * and a mocked `window.open` stand for the browser's side.
 */
import type { AppStates } from '../appState/types';
import type { Links } from './types';

/** Loads the modules as they are after the browser has opened this path. */
function load(path: string) {
  // The path has to be in place before the `require` below, because the link that opened the app
  // is taken at that moment.
  window.history.replaceState(null, '', path);
  // Without the reset, `require` would return the copy from an earlier test with that test's link.
  // Both modules come from the same fresh registry, so `links` changes the very `appStates` that
  // the test subscribes to.
  jest.resetModules();
  const { links }: { links: Links } = require('./index.web');
  const { appStates }: { appStates: AppStates } = require('../appState/index.web');
  return { links, appStates };
}

test.each([
  ['/', null],
  ['/vehicle/AB12', 'http://localhost/vehicle/AB12'],
  ['/wallet?success=true', 'http://localhost/wallet?success=true'],
])('the page address %s opened the app with the link %s', async (path, link) => {
  const { links } = load(path);
  // The app changes the address later.
  window.history.replaceState(null, '', '/elsewhere');
  expect(await links.getInitialLink()).toBe(link);
});

test('a link to the open page is delivered before the app counts as active again', () => {
  const { links, appStates } = load('/');
  const heard: string[] = [];
  appStates.subscribe((state) => heard.push(state));
  const stop = links.subscribe((url) => heard.push(url));
  const arrive = (detail: string) => window.dispatchEvent(new CustomEvent('app-link', { detail }));
  arrive('http://localhost/bookings');
  // State changes and links go into one list, so this also proves their order.
  expect(heard).toEqual(['inactive', 'http://localhost/bookings', 'active']);
  stop();
  arrive('http://localhost/wallet');
  expect(heard).not.toContain('http://localhost/wallet');
});

test('directions open the maps service’s page', async () => {
  const open = jest.spyOn(window, 'open').mockReturnValueOnce({} as Window);
  await load('/').links.open('google.navigation:q=48.2,16.37&mode=l');
  // The place ends at the first "&", so "48.2,16.37" is kept and "mode=l" is dropped.
  expect(open.mock.lastCall?.[0]).toBe('http://localhost/maps?f=d&daddr=48.2,16.37');
});

test('an outside page can’t reach the app’s window, and a blocked tab counts as a failure', async () => {
  const { links } = load('/');
  const tab = { opener: window } as Window;
  // The first call gets a tab, the second gets null as from a popup blocker.
  jest.spyOn(window, 'open').mockReturnValueOnce(tab).mockReturnValueOnce(null);
  await links.open('https://bank.example');
  expect(tab.opener).toBeNull();
  await expect(links.open('https://bank.example')).rejects.toThrow('blocked');
});

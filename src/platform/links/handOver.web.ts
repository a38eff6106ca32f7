import { randomHex } from '../random/hex';

/**
 * When an outside page, such as a bank's, leads back to the app, a phone returns to the running app. A browser opens
 * the link in that page's tab instead. That tab offers the link to the other tabs and gives it to the first one that
 * asks for it, so that only one app follows it.
 */
type Message =
  { kind: 'offer' } | { kind: 'ask'; tab: string } | { kind: 'give'; tab: string; url: string };

/**
 * The name of the channel, and of a lock that every running app holds. If nobody holds the lock, no tab is there to
 * take the link, and the offer isn't made.
 */
const NAME = 'app-links';
const TAKER_LIMIT = 5000;

function openChannel(onMessage: (message: Message) => void) {
  const channel = new BroadcastChannel(NAME);
  channel.onmessage = ({ data }) => onMessage(data);
  return { send: (message: Message) => channel.postMessage(message), close: () => channel.close() };
}

let isTaking = false;

/** From now on this tab accepts offered links and dispatches them as "app-link" events. */
export function takeOfferedLinks() {
  if (isTaking || typeof BroadcastChannel === 'undefined') return;
  isTaking = true;
  const tab = randomHex(8);
  const { send } = openChannel((message) => {
    if (message.kind === 'offer') send({ kind: 'ask', tab });
    if (message.kind === 'give' && message.tab === tab) {
      window.dispatchEvent(new CustomEvent('app-link', { detail: message.url }));
    }
  });
  void navigator.locks?.request(NAME, { mode: 'shared' }, () => new Promise(() => {}));
}

async function mayHaveTaker() {
  // Only https and local pages have locks.
  const locks = await navigator.locks?.query();
  return locks?.held?.some(({ name }) => name === NAME) ?? true;
}

/** Resolves with true if a running app has taken the link. */
export async function offerLink(url: string): Promise<boolean> {
  if (!(await mayHaveTaker())) return false;
  return new Promise((resolve) => {
    const end = (isTaken: boolean) => {
      clearTimeout(timer);
      close();
      resolve(isTaken);
    };
    const timer = setTimeout(() => end(false), TAKER_LIMIT);
    const { send, close } = openChannel((message) => {
      if (message.kind !== 'ask') return;
      send({ kind: 'give', tab: message.tab, url });
      end(true);
    });
    send({ kind: 'offer' });
  });
}

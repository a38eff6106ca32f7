import { randomHex } from '../random/hex';

/**
 * On a phone an outside page's return link wakes the one running app. In a browser it loads in the outside page's
 * tab, which offers it to the others and gives it to the first that asks: two running apps never both act on it.
 */
type Message =
  { kind: 'offer' } | { kind: 'ask'; tab: string } | { kind: 'give'; tab: string; url: string };

/** The channel, and a lock that every running app holds, so that nobody waits for a taker who isn't there. */
const NAME = 'app-links';
const TAKER_LIMIT = 5000;

function openChannel(onMessage: (message: Message) => void) {
  const channel = new BroadcastChannel(NAME);
  channel.onmessage = ({ data }) => onMessage(data);
  return { send: (message: Message) => channel.postMessage(message), close: () => channel.close() };
}

let isTaking = false;

/** From now on this tab takes offered links, as "app-link" events. */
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
  // Pages that are neither https nor local have no locks.
  const locks = await navigator.locks?.query();
  return locks?.held?.some(({ name }) => name === NAME) ?? true;
}

/** Resolves whether a running app has taken the link. */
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

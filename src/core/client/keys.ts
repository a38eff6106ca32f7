import { sha256 } from 'js-sha256';
import { randomHex } from '@/platform/random/hex';
import { secureStorage } from '@/platform/storage';
import { createTurns } from '@/platform/turns';
import { store } from '../store/access';
import { MINUTE } from '../utils/time';
import { CLOCK_TOLERANCE, now } from './clock';

/*
 * A purchase or a booking whose answer got lost may have worked, even if the app was closed meanwhile. So its first try
 * is stored before it is sent. The same wish again first looks for what that try has made, then sends the same key: a
 * backend that knows keys does it once.
 */

/** What the rider asks for: its kind, and all that tells it from other wishes of that kind. */
export type Wish = [kind: string, ...what: unknown[]];

export interface Attempt {
  key: string;
  /** When the first try was sent. What the backend dates later may come from it. */
  since: number;
  /** The ids that the list held before, for where nothing else tells the new one from the old. */
  known: number[];
  /** The same wish was sent before, and nobody knows what became of it. */
  isRepeated: boolean;
}

type FirstTry = Omit<Attempt, 'isRepeated'> & { rider: string };

/** In the secure storage: some backends hand out tokens for a key. */
const ENTRY = 'UNANSWERED';

/** For so long the same wish again means the first one. */
const SAME_WISH = 10 * MINUTE;

/** The device stores only the kind in the clear. */
const nameOf = ([kind, ...what]: Wish) => `${kind} ${sha256(JSON.stringify(what))}`;

/** Each rider has wishes of their own. After a restart their record may not be there yet. */
function riderNow() {
  const { email, phone } = store.getState().auth.getCustomer.customer;
  const rider = email || phone;
  return rider && sha256(rider);
}

const inTurn = createTurns();

/** Read anew each time: another browser tab may have written. */
const change = <Result>(step: (tries: Map<string, FirstTry>) => Result) =>
  inTurn(async () => {
    const stored: [string, FirstTry][] = JSON.parse((await secureStorage.getItem(ENTRY)) ?? '[]');
    const tries = new Map(stored.filter(([, { since }]) => now() - since < SAME_WISH));
    const result = step(tries);
    await secureStorage.setItem(ENTRY, JSON.stringify([...tries]));
    return result;
  });

/** Stores the try before it is sent. A storage that fails keeps nobody from buying. */
export async function beginTry(wish?: Wish, known: number[] = []): Promise<Attempt> {
  const rider = riderNow();
  const fresh = { key: randomHex(16), since: now() - CLOCK_TOLERANCE, known, rider };
  if (!wish) return { ...fresh, isRepeated: false };
  const name = nameOf(wish);
  const first = await change((tries) => {
    const earlier = tries.get(name);
    if (earlier && (!rider || !earlier.rider || earlier.rider === rider)) return earlier;
    tries.set(name, fresh);
    return undefined;
  }).catch(() => undefined);
  return { ...(first ?? fresh), isRepeated: first !== undefined };
}

/** Forgets the first try of this wish, or of all wishes of its kind. */
export async function forgetTry(...wish: Wish): Promise<void> {
  const start = wish.length > 1 ? nameOf(wish) : `${wish[0]} `;
  await change((tries) => {
    for (const name of tries.keys()) if (name.startsWith(start)) tries.delete(name);
  }).catch(() => undefined);
}

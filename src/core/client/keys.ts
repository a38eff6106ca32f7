import { sha256 } from 'js-sha256';
import { randomHex } from '@/platform/random/hex';
import { secureStorage } from '@/platform/storage';
import { createTurns } from '@/platform/turns';
import { store } from '../store/access';
import { MINUTE } from '../utils/time';
import { CLOCK_TOLERANCE, now } from './clock';

/*
 * A purchase or a booking whose answer got lost may have worked, also when the app was closed over it.
 * So its first try is stored before it is sent. The same wish again looks for that one first, and bears
 * its key: a backend that knows the key does it once.
 */

/** What is asked for: its kind, by which it can be forgotten, and all that tells it from others of that kind. */
export type Wish = [kind: string, ...what: unknown[]];

export interface Attempt {
  key: string;
  /** What the backend has dated later may come from this wish. */
  since: number;
  /** What was there before, such as the ids of a list, where nothing else tells the new from the old. */
  known: number[];
  /** Nobody has heard what the first try came to. */
  isRepeated: boolean;
}

type FirstTry = Omit<Attempt, 'isRepeated'> & { rider: string };

/** Among the secure ones: to some backends the key alone is worth what it has brought, such as tokens. */
const ENTRY = 'UNANSWERED';

/** For so long the same wish again means the first one. */
const SAME_WISH = 10 * MINUTE;

/** The device gets to know no more of it than its kind. */
const nameOf = ([kind, ...what]: Wish) => `${kind} ${sha256(JSON.stringify(what))}`;

/** Another rider's wish is another one. After a restart their record may not be there yet. */
function riderNow() {
  const { email, phone } = store.getState().auth.getCustomer.customer;
  const rider = email || phone;
  return rider && sha256(rider);
}

const inTurn = createTurns();

/** Read anew each time: another browser tab may have written, too. */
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

/** Forgets the first try of this wish, or of all wishes of its kind: the next one is a new one. */
export async function forgetTry(...wish: Wish): Promise<void> {
  const start = wish.length > 1 ? nameOf(wish) : `${wish[0]} `;
  await change((tries) => {
    for (const name of tries.keys()) if (name.startsWith(start)) tries.delete(name);
  }).catch(() => undefined);
}

import { sha256 } from 'js-sha256';
import { randomHex } from '@/platform/random/hex';
import { secureStorage } from '@/platform/storage';
import { createTurns } from '@/platform/turns';
import { store } from '../store/access';
import { MINUTE } from '../utils/time';
import { CLOCK_TOLERANCE, now } from './clock';

/*
 * If the answer to a purchase or booking gets lost, it may still have worked, even if the app was closed meanwhile. So
 * the first try is stored before it is sent. When the rider asks for the same thing again, the app first looks whether
 * that try has worked. If not, it sends the same key again, and a backend that supports keys does it only once.
 */

/** What the rider asks for: its kind, and everything that distinguishes it from other wishes of that kind. */
export type Wish = [kind: string, ...what: unknown[]];

export interface Attempt {
  key: string;
  /** A few seconds before the rider first asked for it. What the backend dates later may come from it. */
  since: number;
  /** The ids that the list had before the first try, if only they show which record is new. */
  known: number[];
  /** The same wish was sent before, and its outcome is unknown. */
  isRepeated: boolean;
}

type FirstTry = Omit<Attempt, 'isRepeated'> & { rider: string };

/** Belongs in the secure storage, because a backend answers a repeated sign-in key with the rider's tokens. */
const ENTRY = 'UNANSWERED';

/** For this long, the same wish counts as a repetition of the first one. */
const SAME_WISH = 10 * MINUTE;

/** Everything but the kind is stored as a hash. */
const nameOf = ([kind, ...what]: Wish) => `${kind} ${sha256(JSON.stringify(what))}`;

/** Tells whose wish it is. Empty while the rider's record hasn't loaded yet, for example after a restart. */
function riderNow() {
  const { email, phone } = store.getState().auth.getCustomer.customer;
  const rider = email || phone;
  return rider && sha256(rider);
}

const isBy = (rider: string, first: FirstTry) => !rider || !first.rider || first.rider === rider;

const inTurn = createTurns();

/** The tries that still count. Reads the storage each time, because another browser tab may have changed it. */
async function readTries() {
  const stored: [string, FirstTry][] = JSON.parse((await secureStorage.getItem(ENTRY)) ?? '[]');
  return stored.filter(([, { since }]) => now() - since < SAME_WISH);
}

const change = <Result>(step: (tries: Map<string, FirstTry>) => Result) =>
  inTurn(async () => {
    const tries = new Map(await readTries());
    const result = step(tries);
    await secureStorage.setItem(ENTRY, JSON.stringify([...tries]));
    return result;
  });

/**
 * Stores a try before it is sent, or before the rider leaves for their bank; returns the stored one if the wish is a
 * repetition. It counts from the time at which the rider has `pressed`. If the storage fails, they can buy all the same.
 */
export async function beginTry(
  wish?: Wish,
  known: number[] = [],
  pressed = now(),
): Promise<Attempt> {
  const rider = riderNow();
  const fresh = { key: randomHex(16), since: pressed - CLOCK_TOLERANCE, known, rider };
  if (!wish) return { ...fresh, isRepeated: false };
  const name = nameOf(wish);
  const first = await change((tries) => {
    const earlier = tries.get(name);
    if (earlier && isBy(rider, earlier)) return earlier;
    tries.set(name, fresh);
    return undefined;
  }).catch(() => undefined);
  return { ...(first ?? fresh), isRepeated: first !== undefined };
}

/** The rider's earliest try of this kind, if any is left. */
export async function earliestTry(kind: string) {
  const tries = await inTurn(readTries).catch(() => []);
  return tries.find(([name, first]) => name.startsWith(`${kind} `) && isBy(riderNow(), first))?.[1];
}

/** Forgets the first try of this wish, or of all wishes of its kind. */
export async function forgetTry(...wish: Wish): Promise<void> {
  const start = wish.length > 1 ? nameOf(wish) : `${wish[0]} `;
  await change((tries) => {
    for (const name of tries.keys()) if (name.startsWith(start)) tries.delete(name);
  }).catch(() => undefined);
}

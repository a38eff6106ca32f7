import { sha256 } from 'js-sha256';
import { randomHex } from '@/platform/random/hex';
import { secureStorage } from '@/platform/storage';
import { createTurns } from '@/platform/turns';
import { DAY, MINUTE, SECOND } from '../utils/time';
import { isGarbled, mayStillArrive } from './answers';
import { isBusy } from './transport';

/*
 * A slow backend may still do what the rider was told had failed, also when the app was closed over
 * it. So the key of such a write is stored before it is sent, and whoever asks for the same again
 * sends the same key: the backend knows it, and does it once. That holds through a sign-out, too, which
 * riders try when nothing moves: to the backend the next rider's keys are others, however alike.
 */

/** What is asked for: its kind, by which it can be freed, and all that tells it from others of that kind. */
export type Wish = [kind: string, ...what: unknown[]];

interface Sent {
  key: string;
  at: number;
  /** The backend has broken over it: the next try needs another key, though this one may have worked. */
  isSpent?: boolean;
}

/** Among the secure ones: to some backends the key alone is worth what it has brought, such as tokens. */
const ENTRY = 'UNANSWERED';

/** So long after a write has got no answer, the same one again means that one. */
const SAME_WISH = 10 * MINUTE;

/** So long nobody may have seen yet that a broken backend has done it all the same. */
const DOUBT = 10 * SECOND;

/** So long backends remember a key. */
export const BACKEND_MEMORY = DAY;

/**
 * By the phone's own clock: however wrong, it is the same after a restart, when the backend has not said the time yet.
 * It may have been set back meanwhile.
 */
const isWithin = (span: number, { at }: Sent) => Math.abs(Date.now() - at) < span;

/** Of what was asked for, the device gets to know only the kind. */
const nameOf = ([kind, ...what]: Wish) => `${kind} ${sha256(JSON.stringify(what))}`;

const inTurn = createTurns();

/** The keys that went out again, as they stood before: nobody has heard what the first try came to. */
const repeated = new Map<string, Sent>();

/** Sent while the device could not say which keys it holds: those may still be needed, and are not written over. */
const unstored = new Map<string, Sent>();

/** Read anew each time: another browser tab may have written, too. */
async function read(): Promise<Map<string, Sent>> {
  try {
    const stored = JSON.parse((await secureStorage.getItem(ENTRY)) ?? '[]');
    const writes = new Map<string, Sent>([...stored, ...unstored]);
    unstored.clear();
    return writes;
  } catch {
    return unstored;
  }
}

const change = <Result>(step: (writes: Map<string, Sent>) => Result) =>
  inTurn(async () => {
    const writes = await read();
    for (const [name, sent] of writes) if (!isWithin(BACKEND_MEMORY, sent)) writes.delete(name);
    const result = step(writes);
    if (writes !== unstored) await secureStorage.setItem(ENTRY, JSON.stringify([...writes]));
    return result;
  });

/** The key to send this write with: that of the last try if nobody has answered it. */
export const keyFor = (wish: Wish, span = SAME_WISH) =>
  change((writes) => {
    const name = nameOf(wish);
    const last = writes.get(name);
    const kept = last && !last.isSpent && isWithin(span, last) ? last : undefined;
    if (kept) repeated.set(kept.key, kept);
    const key = kept?.key ?? randomHex(16);
    writes.set(name, { key, at: Date.now() });
    return key;
  });

/** Nobody has heard what the last try came to, and it is to be asked for in a way that takes no key. */
export const isUnanswered = (wish: Wish) =>
  change((writes) => {
    const last = writes.get(nameOf(wish));
    return last !== undefined && isWithin(last.isSpent ? DOUBT : SAME_WISH, last);
  });

/**
 * Under the key of an earlier try a refusal may be that one's: of another card, or before the rider had
 * made up for what was missing. Answers once with the key to ask anew with.
 */
export async function keyAfterRefusal(refused: string): Promise<string | undefined> {
  if (!repeated.delete(refused)) return undefined;
  return change((writes) => {
    const key = randomHex(16);
    for (const [name, sent] of writes)
      if (sent.key === refused) writes.set(name, { key, at: Date.now() });
    return key;
  });
}

/** The next such write is a new one. With the kind alone, so is every one of that kind. */
export const answered = (...wish: Wish) =>
  change((writes) => {
    const start = wish.length > 1 ? nameOf(wish) : `${wish[0]} `;
    for (const name of writes.keys()) if (name.startsWith(start)) writes.delete(name);
  });

/** The backend is busy or broken, or the network has kept it out: no word on an earlier try under the same key. */
export const isAboutThisTry = (failure: unknown) =>
  isBusy(failure) || Object(failure).status >= 500 || isGarbled(failure);

/** Under its key the same failure would come again, so the next try gets another, unless the first may still arrive. */
export async function failed(wish: Wish, failure: unknown) {
  if (mayStillArrive(failure)) return;
  if (!isAboutThisTry(failure)) return answered(...wish);
  await change((writes) => {
    const name = nameOf(wish);
    const last = writes.get(name);
    const first = last && repeated.get(last.key);
    // Such an answer prolongs nothing: some backends repeat it for as long as the same key comes.
    if (first) writes.set(name, first);
    else if (last && !isBusy(failure)) writes.set(name, { ...last, at: Date.now(), isSpent: true });
    else writes.delete(name);
  });
}

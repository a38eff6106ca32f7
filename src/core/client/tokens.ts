import { sha256 } from 'js-sha256';
import { showAlert } from '@/platform/alert';
import { secureStorage } from '@/platform/storage';
import { createTurns } from '@/platform/turns';
import { AUTH_CONFIG } from '../config';
import { store } from '../store/access';
import { logoutUser } from '../store/actions';
import { strings } from '../texts/strings';
import { accepted, isBusy } from './answers';
import { now } from './clock';
import { ANSWER_LIMIT, exchange, isSuccess } from './transport';

export interface SignInAnswer {
  accessToken: string;
  refreshToken: string;
  expiresIn?: number;
}

/** The `exp` claim of a JWT, Unix seconds. */
function expiryOf(token: string): number {
  const payload = token.split('.')[1] ?? '';
  const claims = JSON.parse(atob(payload.replace(/-/g, '+').replace(/_/g, '/')));
  if (!Number.isFinite(claims.exp)) throw new Error('Token without expiry');
  return claims.exp;
}

export const isExpired = (token: string) => expiryOf(token) * 1000 <= now();

/**
 * Reads and changes of the four entries run one after another, so that a sign-out during a renewal stays a sign-out,
 * and all entries come from the same answer.
 */
const inTurn = createTurns();

async function write({ accessToken, refreshToken }: SignInAnswer): Promise<void> {
  const expires = String(expiryOf(accessToken));
  const expiresRefresh = String(expiryOf(refreshToken));
  await secureStorage.setItem(AUTH_CONFIG.token, accessToken);
  await secureStorage.setItem(AUTH_CONFIG.refreshToken, refreshToken);
  await secureStorage.setItem(AUTH_CONFIG.expires, expires);
  await secureStorage.setItem(AUTH_CONFIG.expiresRefresh, expiresRefresh);
}

/** Stores the four entries of a sign-in answer, or none if its tokens can't be read. */
export const storeTokens = (answer: SignInAnswer) => inTurn(() => write(answer));

let departures = 0;

/** Returns a function that tells whether the rider is still the same: false once somebody has signed out. */
export function watchRider(): () => boolean {
  const before = departures;
  return () => departures === before;
}

/** Removes all four entries, also when one removal fails; then the first failure is passed on. */
export function removeTokens(): Promise<void> {
  departures += 1;
  return inTurn(async () => {
    const removals = await Promise.allSettled(
      Object.values(AUTH_CONFIG).map((key) => secureStorage.removeItem(key)),
    );
    const failed = removals.find((removal) => removal.status === 'rejected');
    if (failed) throw failed.reason;
  });
}

/** Signs the rider out and says that their session has ended. */
export function endSession(): undefined {
  store.dispatch(logoutUser('ended'));
  showAlert(strings('Alert.sessionEnded'));
}

let running: Promise<string | undefined> | undefined;

/**
 * How many renewals have ended in a 500. Each changes the key, because a backend may repeat that answer for the same
 * one.
 */
let faults = 0;

/**
 * A refresh token works only once, also if the answer got lost. So each try with the same token has the same key, even
 * after a restart, and the backend can repeat its answer instead of ending the session.
 */
async function renew(authBase: string, sent: string): Promise<string | undefined> {
  const key = sha256(`${sent} ${faults}`);
  const answer = await exchange({
    isBackend: true,
    method: 'POST',
    url: `${authBase}/refresh-token`,
    headers: { 'Content-Type': 'application/json', 'Idempotency-Key': key },
    body: JSON.stringify({ refreshToken: sent }),
    timeout: ANSWER_LIMIT,
  });
  if (answer.status === 500) faults += 1;
  return inTurn(async () => {
    // Meanwhile the rider may have signed out, or another browser tab may have renewed the tokens.
    const isCurrent = (await secureStorage.getItem(AUTH_CONFIG.refreshToken)) === sent;
    if (!isCurrent) return (await secureStorage.getItem(AUTH_CONFIG.token)) ?? undefined;
    if (!isSuccess(answer)) {
      // Once the refresh token has expired, no later try can work, whatever the failure says.
      const expires = await secureStorage.getItem(AUTH_CONFIG.expiresRefresh);
      if (Number(expires) * 1000 < now()) return endSession();
      if (answer.status >= 500 || isBusy(answer)) return Promise.reject(answer);
    }
    // A page that the network itself has sent, such as "blocked", is no refusal. Many backends send one with a 401.
    if (answer.status !== 401) accepted(answer);
    if (!isSuccess(answer)) return endSession();
    const tokens = answer.data as SignInAnswer;
    await write(tokens);
    return tokens.accessToken;
  });
}

/** Reads several entries together, so that none of them changes in between. */
const read = (...names: (keyof typeof AUTH_CONFIG)[]) =>
  inTurn(() => Promise.all(names.map((name) => secureStorage.getItem(AUTH_CONFIG[name]))));

async function renewStored(authBase: string): Promise<string | undefined> {
  const [token, refreshToken] = await read('token', 'refreshToken');
  if (!token) return undefined;
  return refreshToken ? renew(authBase, refreshToken) : endSession();
}

/**
 * The access token to send; undefined when nobody is signed in. It is renewed when it has expired, or when the backend
 * has `refused` it. All requests that wait for a new token share one renewal, because a refresh token works only once.
 */
export async function currentToken(
  authBase: string,
  refused?: string,
): Promise<string | undefined> {
  const [token, expires] = await read('token', 'expires');
  if (!token) return undefined;
  if (token !== refused && Number(expires) * 1000 > now()) return token;
  running ??= renewStored(authBase).finally(() => {
    running = undefined;
  });
  return running;
}

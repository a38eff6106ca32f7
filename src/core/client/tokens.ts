import { secureStorage } from '../../platform/storage';
import { AUTH_CONFIG } from '../config';
import { ANSWER_LIMIT, exchange, isSuccess } from './transport';

export interface SignInAnswer {
  accessToken: string;
  refreshToken: string;
  expiresIn?: number;
}

/** The stored refresh token has expired or the backend refused it. */
export class RefreshRefused extends Error {
  override name = 'RefreshRefused';
  readonly isExpired: boolean;

  constructor(isExpired: boolean) {
    super('The session can not be renewed');
    this.isExpired = isExpired;
  }
}

/** The `exp` claim of a JWT, Unix seconds. */
function expiryOf(token: string): number {
  const payload = token.split('.')[1] ?? '';
  const claims = JSON.parse(atob(payload.replace(/-/g, '+').replace(/_/g, '/')));
  if (!Number.isFinite(claims.exp)) throw new Error('Token without expiry');
  return claims.exp;
}

/** Stores a sign-in or refresh answer: the four entries of one answer, or none when it can't be read. */
export async function storeTokens({ accessToken, refreshToken }: SignInAnswer): Promise<void> {
  const expires = String(expiryOf(accessToken));
  const expiresRefresh = String(expiryOf(refreshToken));
  await secureStorage.setItem(AUTH_CONFIG.token, accessToken);
  await secureStorage.setItem(AUTH_CONFIG.refreshToken, refreshToken);
  await secureStorage.setItem(AUTH_CONFIG.expires, expires);
  await secureStorage.setItem(AUTH_CONFIG.expiresRefresh, expiresRefresh);
}

/** Removes all four entries, also when one removal fails; then the first failure is passed on. */
export async function removeTokens(): Promise<void> {
  const removals = await Promise.allSettled(
    Object.values(AUTH_CONFIG).map((key) => secureStorage.removeItem(key)),
  );
  const failed = removals.find((removal) => removal.status === 'rejected');
  if (failed) throw failed.reason;
}

let running: Promise<string | undefined> | undefined;

async function renew(authBase: string, sent: string): Promise<string | undefined> {
  const answer = await exchange({
    method: 'POST',
    url: `${authBase}/refresh-token`,
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ refreshToken: sent }),
    timeout: ANSWER_LIMIT,
  });
  // Meanwhile the rider may have signed out, or another browser tab renewed the pair.
  const stored = await secureStorage.getItem(AUTH_CONFIG.refreshToken);
  const isCurrent = stored === sent;
  if (isSuccess(answer) && isCurrent) {
    const tokens = answer.data as SignInAnswer;
    await storeTokens(tokens);
    return tokens.accessToken;
  }
  if ([400, 401, 403].includes(answer.status) && isCurrent) throw new RefreshRefused(false);
  if (isCurrent) throw new Error(`Refresh answered ${answer.status}`);
  return (await secureStorage.getItem(AUTH_CONFIG.token)) ?? undefined;
}

/**
 * The access token to send, renewed when it has expired; undefined when nobody is signed in. One
 * renewal serves every request that finds the token expired: refresh tokens are single-use.
 */
export async function currentToken(authBase: string): Promise<string | undefined> {
  const token = await secureStorage.getItem(AUTH_CONFIG.token);
  if (!token) return undefined;
  const expires = Number(await secureStorage.getItem(AUTH_CONFIG.expires)) * 1000;
  if (expires > Date.now()) return token;
  if (!running) {
    running = renewStored(authBase).finally(() => {
      running = undefined;
    });
  }
  return running;
}

async function renewStored(authBase: string): Promise<string | undefined> {
  const refreshToken = await secureStorage.getItem(AUTH_CONFIG.refreshToken);
  const expiresRefresh = Number(await secureStorage.getItem(AUTH_CONFIG.expiresRefresh)) * 1000;
  if (!refreshToken || expiresRefresh < Date.now()) {
    // Signed out between the two reads is no refusal.
    if (!(await secureStorage.getItem(AUTH_CONFIG.token))) return undefined;
    throw new RefreshRefused(true);
  }
  return renew(authBase, refreshToken);
}

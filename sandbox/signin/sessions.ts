import { createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';
import type { Rider, Riders } from '../riders/riders.ts';
import type { Clock } from '../server/clock.ts';
import { refuse } from '../server/refusal.ts';
import type { Tenant } from '../tenants/tenant.ts';

interface Tokens {
  accessToken: string;
  refreshToken: string;
  /** Seconds that the access token is good for. */
  expiresIn: number;
}

export interface Sessions {
  issue(rider: Rider): Tokens;
  /** A new pair for a refresh token, which is good for one use. */
  refresh(refreshToken: unknown): Tokens;
  /** The rider of an "Authorization" header; undefined when the header holds no valid token. */
  riderOf(authorization: string | undefined): Rider | undefined;
  /** Ends all sessions of a rider but the one with this "Authorization" header. */
  endOthers(rider: Rider, authorization?: string): void;
  /** Ends every session, as if the backend had forgotten its riders. */
  revokeAll(): void;
  /** Makes every access token invalid. Refresh tokens stay good, so the sessions go on. */
  spendAccessTokens(): void;
}

interface Claims {
  sub: string;
  tenant: string;
  use: 'access' | 'refresh';
  /** The session's id, which stays the same when tokens are renewed. */
  sid: string;
  jti: string;
  iat: number;
  exp: number;
}

interface SessionParts {
  tenant: Tenant;
  clock: Clock;
  riders: Riders;
  accessTokenSeconds: number;
  refreshTokenSeconds: number;
}

export function createSessions(parts: SessionParts): Sessions {
  const { tenant, clock, riders } = parts;
  const secrets = { access: randomBytes(32), refresh: randomBytes(32) };
  const unusedRefreshTokens = new Set<string>();
  const endedSessions = new Set<string>();
  /** By the rider's id. */
  const sessionIds = new Map<number, Set<string>>();

  const signatureOf = (text: string, use: Claims['use']) =>
    createHmac('sha256', secrets[use]).update(text).digest();
  const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

  const tokenFor = (rider: Rider, use: Claims['use'], sid: string, seconds: number) => {
    const issuedAt = Math.floor(clock.now() / 1000);
    const claims: Claims = {
      sub: String(rider.id),
      tenant: tenant.uuid,
      use,
      sid,
      jti: randomUUID(),
      iat: issuedAt,
      exp: issuedAt + seconds,
    };
    const text = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
    if (use === 'refresh') unusedRefreshTokens.add(claims.jti);
    return `${text}.${signatureOf(text, use).toString('base64url')}`;
  };

  const claimsOf = (token: string, use: Claims['use']): Claims | undefined => {
    const end = token.lastIndexOf('.');
    const given = Buffer.from(token.slice(end + 1), 'base64url');
    const due = signatureOf(token.slice(0, end), use);
    if (given.length !== due.length || !timingSafeEqual(given, due)) return undefined;
    const claims: Claims = JSON.parse(
      Buffer.from(token.split('.')[1] ?? '', 'base64url').toString(),
    );
    const isCurrent = claims.exp > clock.now() / 1000;
    const isGood = claims.tenant === tenant.uuid && isCurrent && !endedSessions.has(claims.sid);
    return isGood ? claims : undefined;
  };

  const issue = (rider: Rider, sid: string): Tokens => ({
    accessToken: tokenFor(rider, 'access', sid, parts.accessTokenSeconds),
    refreshToken: tokenFor(rider, 'refresh', sid, parts.refreshTokenSeconds),
    expiresIn: parts.accessTokenSeconds,
  });
  const accessClaimsOf = (authorization = '') => {
    const token = /^Bearer (\S+)$/.exec(authorization)?.[1];
    return token ? claimsOf(token, 'access') : undefined;
  };

  return {
    issue(rider) {
      const sid = randomUUID();
      sessionIds.set(rider.id, (sessionIds.get(rider.id) ?? new Set()).add(sid));
      return issue(rider, sid);
    },
    refresh(refreshToken) {
      const claims =
        typeof refreshToken === 'string' ? claimsOf(refreshToken, 'refresh') : undefined;
      const rider = claims && riders.find(Number(claims.sub));
      if (!claims || !rider || !unusedRefreshTokens.delete(claims.jti)) {
        return refuse(401, 'AUTH010', '', 'The refresh token is unknown, used or expired');
      }
      return issue(rider, claims.sid);
    },
    riderOf(authorization) {
      const claims = accessClaimsOf(authorization);
      return claims && riders.find(Number(claims.sub));
    },
    endOthers({ id }, authorization) {
      const kept = accessClaimsOf(authorization)?.sid;
      for (const sid of sessionIds.get(id) ?? []) if (sid !== kept) endedSessions.add(sid);
    },
    revokeAll() {
      secrets.access = randomBytes(32);
      secrets.refresh = randomBytes(32);
      unusedRefreshTokens.clear();
    },
    spendAccessTokens() {
      secrets.access = randomBytes(32);
    },
  };
}

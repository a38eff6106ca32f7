import { showAlert } from '@/platform/alert';
import { connectivity } from '@/platform/connectivity';
import { device } from '@/platform/device';
import { location } from '@/platform/location';
import { randomHex } from '@/platform/random/hex';
import { withTimeLimit } from '@/platform/timeLimit';
import { store } from '../store/access';
import { setNetworkRequestError } from '../store/actions';
import { getLocaleActiveCode, strings } from '../texts/strings';
import { type Asker, isTokenSpent, leaveToSender, showBackendError } from './errorStep';
import { AUTH_PATHS, DOCKING_STATIONS, PAYMENT_PATHS, REPORT_PATHS } from './paths';
import { getQueryString, type QueryParameters } from './query';
import { current, joined, outdateReads } from './reads';
import { authBaseOf, coreBaseOf, resolveTenant, type TenantInfo, userAgent } from './tenant';
import { currentToken, watchRider } from './tokens';
import {
  ANSWER_LIMIT,
  exchange,
  type Failure,
  isSuccess,
  LONG_ANSWER_LIMIT,
  type Method,
  NotSent,
  type Response,
} from './transport';

export type { Response } from './transport';

/** Stays the same until the next launch, even if the phone's language changes. */
const acceptLanguage = getLocaleActiveCode();

const PHONE_FIX = { enableHighAccuracy: true, timeout: 5000, maximumAge: 1000 };

let tenantInfo: TenantInfo | undefined;
let resolving: Promise<TenantInfo | undefined> | undefined;

/** The tenant whose services are called; resolved once per launch, tried again after a failure. */
async function getTenantInfo(): Promise<TenantInfo | undefined> {
  if (tenantInfo) return tenantInfo;
  resolving ??= resolveTenant().finally(() => {
    resolving = undefined;
  });
  tenantInfo = await resolving;
  return tenantInfo;
}

function baseFor(path: string, tenant: TenantInfo): string {
  if (path.startsWith(DOCKING_STATIONS)) return coreBaseOf(tenant);
  return AUTH_PATHS.includes(path) ? authBaseOf(tenant) : `${coreBaseOf(tenant)}/front`;
}

async function findPhone() {
  // On Android no request waits for a position.
  if (device.os === 'android')
    return (await location.hasPermission()) ? location.latest() : undefined;
  if (!(await location.requestPermission())) return undefined;
  return location.getFix(PHONE_FIX);
}

/** "latitude;longitude", or undefined: then the header is left out. */
async function devicePosition(limit: number): Promise<string | undefined> {
  const fix = await withTimeLimit(findPhone(), limit).catch(() => undefined);
  return fix && `${fix.coords.latitude};${fix.coords.longitude}`;
}

async function headersFor(tenant: TenantInfo, limit: number): Promise<Record<string, string>> {
  const headers: Record<string, string | undefined> = {
    'Accept-Language': acceptLanguage,
    'User-Agent': `${tenant.uuid}/${await userAgent()}`,
    OS: device.os === 'ios' ? 'iOS' : 'Android',
    // Half of the time is left for the request itself.
    'Device-Position': await devicePosition(limit / 2),
    'App-Version': device.appVersion,
  };
  return Object.fromEntries(
    Object.entries(headers).filter((entry): entry is [string, string] => entry[1] !== undefined),
  );
}

/** The address, headers and token of a request; undefined if the tenant is unknown. */
async function addressed(path: string, limit: number, refused?: string) {
  const tenant = await getTenantInfo();
  if (!tenant) return undefined;
  const url = `${baseFor(path, tenant)}/${path.replace(/^\//, '')}`;
  const headers = await headersFor(tenant, limit);
  return { url, headers, token: await currentToken(authBaseOf(tenant), refused) };
}

const isPayment = (path: string) => PAYMENT_PATHS.some((start) => path.startsWith(start));
const isReport = (path: string) => REPORT_PATHS.some((start) => path.startsWith(start));
const askerOf = (path: string): Asker => (isReport(path) ? 'app' : 'rider');

interface Terms {
  limit: number;
  key?: string;
  asker: Asker;
}

/** Whether a request has succeeded since the start, or the rider has read why none does. */
let isServiceKnown = false;
/** Until then loads tell of outages, too, because nothing else explains the empty map. */
const tellsOutages = (asker: Asker) => asker === 'load' && !isServiceKnown;

async function tellLoad(failure: Failure | undefined, asker: Asker) {
  await showBackendError(failure, tellsOutages(asker) ? 'rider' : asker);
  isServiceKnown ||= store.getState().auth.isAlertOpen;
}

/**
 * Sends one request with all of the client's steps, which together end within `limit`. Rejects with the failed answer,
 * with `NotSent`, or with nothing when no answer came; never with the request, which holds token and payload. In a
 * second try, `refused` is the token that the backend refused in the first.
 */
async function send<T>(
  method: Method,
  path: string,
  data: unknown,
  { limit, key = randomHex(16), asker }: Terms,
  refused?: string,
): Promise<Response<T>> {
  const isRiderThere = watchRider();
  const end = performance.now() + limit;
  const preparing = withTimeLimit(addressed(path, limit, refused), limit);
  // If the token can't be renewed, the reason is in the answer to that.
  const prepared = await preparing.catch((failure) =>
    tellsOutages(asker) ? tellLoad(failure, asker) : undefined,
  );
  if (!prepared) throw new NotSent();
  const { url, headers, token } = prepared;
  // Another rider may have signed in meanwhile.
  if (token && isRiderThere()) headers.Authorization = `Bearer ${token}`;
  const body = data === undefined ? undefined : JSON.stringify(data);
  if (body !== undefined) headers['Content-Type'] = 'application/json';
  // Phones and browsers repeat a request by themselves if its connection breaks. The key tells the backend that it is
  // the same one.
  if (method !== 'GET') headers['Idempotency-Key'] = key;
  const timeout = Math.max(end - performance.now(), 1);
  const keepsNulls = path.startsWith('/settings');
  const request = { isBackend: true, keepsNulls, method, url, headers, body, timeout };
  const answer = await exchange(request).catch(() => undefined);
  if (method !== 'GET' && !isReport(path)) outdateReads();
  if (answer && isSuccess(answer)) {
    isServiceKnown = true;
    return answer as Response<T>;
  }
  // The backend has refused only the token, so the request is sent once more with a new one.
  if (answer && isTokenSpent(answer, token, refused) && isRiderThere()) {
    return send<T>(method, path, data, { limit: end - performance.now(), key, asker }, token);
  }
  // A rider who has signed in meanwhile isn't told what the last one was refused.
  if (isRiderThere()) {
    if (asker === 'rider') leaveToSender(answer as Failure | undefined);
    else await tellLoad(answer as Failure | undefined, asker);
  }
  return Promise.reject(answer);
}

/** Says whether the phone is offline, and tells the rider. */
export async function isOffline(isTold = true): Promise<boolean> {
  const { type } = await connectivity.fetch();
  if (type !== 'none') return false;
  if (isTold) showAlert(strings('Alert.error'), strings('Alert.checkConnection'));
  return true;
}

async function write<T>(
  method: Method,
  path: string,
  body: unknown,
  { key, asker = askerOf(path) }: Partial<Terms> = {},
): Promise<Response<T>> {
  const isTold = asker === 'rider';
  if (await isOffline(isTold)) throw new NotSent({ isTold });
  const limit = isPayment(path) ? LONG_ANSWER_LIMIT : ANSWER_LIMIT;
  return send<T>(method, path, body, { limit, key, asker });
}

/**
 * The tenant's own limit for rental requests in milliseconds, or 0. The ride may exist even if the answer took longer.
 * The check before a ride's end always has the usual time: it changes nothing, and without it no ride can end.
 */
function rentalTimeout(path: string): number {
  const { additionalNetworkHandling, requestTimeout } =
    store.getState().auth.settings['network.handling'];
  const mayBeGivenUp = path.includes('/rentals') && !path.endsWith('/requirements/end');
  return additionalNetworkHandling && mayBeGivenUp ? requestTimeout : 0;
}

/** If `key` is that of an earlier request, the backend treats both as the same request and does it once. */
async function post<T>(path: string, body: unknown = {}, key?: string): Promise<Response<T>> {
  const timeout = rentalTimeout(path);
  if (!(timeout > 0)) return write<T>('POST', path, body, { key });
  const isRiderThere = watchRider();
  try {
    return await send<T>('POST', path, body, { limit: timeout, key, asker: 'rider' });
  } catch (failure) {
    if (!failure && isRiderThere()) store.dispatch(setNetworkRequestError(true));
    throw failure;
  }
}

/**
 * The one client of the tenant's services. Every request ends: after 20 s, a payment after 60 s. It
 * rejects with the backend's answer, with `NotSent`, or with nothing when no answer came. Workflows
 * send a write with `write$`.
 */
export const network = {
  getTenantInfo,

  get<T>(path: string, parameters?: QueryParameters, asker: Asker = 'load'): Promise<Response<T>> {
    const address = parameters ? `${path}?${getQueryString(parameters)}` : path;
    const terms = { limit: ANSWER_LIMIT, asker };
    return current(() => joined(address, () => send<T>('GET', address, undefined, terms)));
  },

  post,
  put: <T>(path: string, body?: unknown) => write<T>('PUT', path, body),
  patch: <T>(path: string, body?: unknown) => write<T>('PATCH', path, body),
  delete: <T>(path: string, body?: unknown, asker?: Asker) =>
    write<T>('DELETE', path, body, { asker }),

  /** A request to a server that isn't the tenant's, without any of the client's steps, headers or alerts. */
  async customRequest<T>(
    method: Method,
    url: string,
    data: unknown,
    options: { headers?: Record<string, string> } = {},
  ): Promise<Response<T>> {
    const headers = { 'Content-Type': 'application/json', ...options.headers };
    const body = JSON.stringify(data);
    const answer = await exchange({ method, url, headers, body, timeout: LONG_ANSWER_LIMIT }).catch(
      () => undefined,
    );
    if (answer && isSuccess(answer)) return answer as Response<T>;
    return Promise.reject(answer);
  },
};

import { showAlert } from '@/platform/alert';
import { connectivity } from '@/platform/connectivity';
import { device } from '@/platform/device';
import { location } from '@/platform/location';
import { store } from '../store/access';
import { logoutUser, setNetworkRequestError } from '../store/actions';
import { getLocaleActiveCode, strings } from '../texts/strings';
import { showBackendError } from './errorStep';
import { AUTH_PATHS, DOCKING_STATIONS } from './paths';
import { getQueryString, type QueryParameters } from './query';
import { authBaseOf, coreBaseOf, resolveTenant, type TenantInfo, userAgent } from './tenant';
import { currentToken, RefreshRefused, watchRider } from './tokens';
import {
  ANSWER_LIMIT,
  exchange,
  type Failure,
  isSuccess,
  type Method,
  type Response,
} from './transport';

export type { Response } from './transport';

/** Fixed for the launch: a change of language restarts nothing here. */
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

/** "latitude;longitude"; undefined leaves the header out. */
async function devicePosition(): Promise<string | undefined> {
  if (device.os === 'android') {
    const allowed = await location.hasPermission();
    return allowed ? store.getState().map.setPosition.position : undefined;
  }
  if (!(await location.requestPermission())) return undefined;
  try {
    const { coords } = await location.getFix(PHONE_FIX);
    return `${coords.latitude};${coords.longitude}`;
  } catch {
    return undefined;
  }
}

async function authorization(tenant: TenantInfo): Promise<string | undefined> {
  try {
    const token = await currentToken(authBaseOf(tenant));
    return token && `Bearer ${token}`;
  } catch (error) {
    if (!(error instanceof RefreshRefused)) throw error;
    store.dispatch(logoutUser());
    return undefined;
  }
}

async function headersFor(tenant: TenantInfo): Promise<Record<string, string>> {
  const headers: Record<string, string | undefined> = {
    'Accept-Language': acceptLanguage,
    'User-Agent': `${tenant.uuid}/${await userAgent()}`,
    OS: device.os === 'ios' ? 'iOS' : 'Android',
    'Device-Position': await devicePosition(),
    'App-Version': device.appVersion,
    Authorization: await authorization(tenant),
  };
  return Object.fromEntries(
    Object.entries(headers).filter((entry): entry is [string, string] => entry[1] !== undefined),
  );
}

/** One request with all of the client's steps. `undefined` is the failure without an answer. */
async function attempt(
  method: Method,
  path: string,
  body?: string,
  timeout?: number,
): Promise<Response | undefined> {
  try {
    const tenant = await getTenantInfo();
    if (!tenant) return undefined;
    const headers = await headersFor(tenant);
    if (body !== undefined) headers['Content-Type'] = 'application/json';
    const url = `${baseFor(path, tenant)}/${path.replace(/^\//, '')}`;
    return await exchange({ method, url, headers, body, timeout });
  } catch {
    return undefined;
  }
}

/**
 * Resolves with a successful answer. Rejects with the failed one after the rider was told, or with
 * nothing when there was none: never with the request, which holds token and payload.
 */
async function send<T>(method: Method, path: string, body?: unknown): Promise<Response<T>> {
  const isRiderThere = watchRider();
  const text = body === undefined ? undefined : JSON.stringify(body);
  const limit = method === 'GET' ? ANSWER_LIMIT : undefined;
  return settle<T>(await attempt(method, path, text, limit), isRiderThere());
}

/** What was refused to a rider who has gone is no matter of whoever came after them. */
async function settle<T>(answer: Response | undefined, isRiderThere: boolean) {
  if (answer && isSuccess(answer)) return answer as Response<T>;
  if (isRiderThere) await showBackendError(answer as Failure | undefined);
  return Promise.reject(answer);
}

/** Rental requests may be given up after a time that the tenant sets; the ride may exist all the same. */
function rentalTimeout(path: string): number {
  const { additionalNetworkHandling, requestTimeout } =
    store.getState().auth.settings['network.handling'];
  return additionalNetworkHandling && path.includes('/rentals') ? requestTimeout : 0;
}

const CONNECTIONS = ['wifi', 'cellular', 'unknown'];

async function post<T>(path: string, body: unknown = {}): Promise<Response<T> | undefined> {
  const timeout = rentalTimeout(path);
  if (timeout > 0) {
    const isRiderThere = watchRider();
    const answer = await attempt('POST', path, JSON.stringify(body), timeout);
    if (answer) return settle<T>(answer, isRiderThere());
    if (isRiderThere()) store.dispatch(setNetworkRequestError(true));
    return undefined;
  }
  const { type } = await connectivity.fetch();
  if (CONNECTIONS.includes(type)) return send<T>('POST', path, body);
  showAlert(strings('Alert.error'), 'Please check your network connection');
  return undefined;
}

/**
 * The one client of the tenant's services. Every failure of its verbs has been shown to the rider
 * where one should see it, and rejects with {data, status, headers} or with nothing.
 */
export const network = {
  getTenantInfo,

  get<T>(path: string, parameters?: QueryParameters): Promise<Response<T>> {
    return send<T>('GET', parameters ? `${path}?${getQueryString(parameters)}` : path);
  },

  /** Resolves with nothing when no request went out or no answer came in time. */
  post,

  put: <T>(path: string, body?: unknown) => send<T>('PUT', path, body),
  patch: <T>(path: string, body?: unknown) => send<T>('PATCH', path, body),
  delete: <T>(path: string, body?: unknown) => send<T>('DELETE', path, body),

  /** A request to somebody else's server: none of the client's steps, headers or alerts. */
  async customRequest<T>(
    method: Method,
    url: string,
    data: unknown,
    options: { headers?: Record<string, string> } = {},
  ): Promise<Response<T>> {
    const headers = { 'Content-Type': 'application/json', ...options.headers };
    const answer = await exchange({ method, url, headers, body: JSON.stringify(data) });
    if (isSuccess(answer)) return answer as Response<T>;
    return Promise.reject(answer);
  },
};

import { buildValues } from '@/platform/buildValues';
import { device } from '@/platform/device';
import { storage } from '@/platform/storage';
import { profileConfig } from '../config';
import { ACTIVE_TENANT, ACTIVE_TENANT_IS_PROD, TENANT_BASIC_INFO } from '../constants';
import { ANSWER_LIMIT, exchange, isSuccess } from './transport';

/** The tenant directory's answer. Its other fields are stored as well. */
export interface TenantAnswer {
  uuid: string;
  authUrl: string;
  coreUrl: string;
}

export interface TenantInfo {
  uuid: string;
  data: TenantAnswer;
  isProduction: boolean;
}

export const getBasicTenantInfo = (isProduction: boolean, query: string) =>
  `${isProduction ? buildValues.TENANT_DIRECTORY_URL : buildValues.TENANT_DIRECTORY_STAGING_URL}/api/tenant${query}`;

/** The core service's address, if the tenant directory gives none. */
export const getBackendUrl = (uuid: string) => `https://${uuid}.${buildValues.CORE_SERVICE_DOMAIN}`;

export const getBaseAuthService = (isProduction: boolean) =>
  isProduction ? buildValues.AUTH_SERVICE_URL : buildValues.AUTH_SERVICE_STAGING_URL;

export const getBaseAuthUrl = (isProduction: boolean, uuid: string, authUrl?: string) =>
  `${authUrl || getBaseAuthService(isProduction)}/api/${uuid}`;

export const authBaseOf = ({ isProduction, uuid, data }: TenantInfo) =>
  getBaseAuthUrl(isProduction, uuid, data.authUrl);

export const coreBaseOf = ({ uuid, data }: TenantInfo) => data.coreUrl || getBackendUrl(uuid);

/** Header values may only hold printable ASCII; a phone's name may hold anything. */
export async function userAgent(): Promise<string> {
  const system =
    device.os === 'ios'
      ? `iOS/${Number.parseInt(device.systemVersion, 10)}`
      : `Android/${device.systemVersion}`;
  const text = `${device.appVersion};${system};${await device.deviceName()}`;
  return text.replace(/[^\x20-\x7e]/g, '?');
}

async function readJson(key: string): Promise<unknown> {
  try {
    const text = await storage.getItem(key);
    return text ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}

/** If this fails, the app asks the directory again at the next start. */
const keep = (key: string, value: string) => storage.setItem(key, value).catch(() => undefined);

async function isProductionTenant(): Promise<boolean> {
  const stored = await readJson(ACTIVE_TENANT_IS_PROD);
  if (typeof stored === 'boolean') return stored;
  await keep(ACTIVE_TENANT_IS_PROD, JSON.stringify(profileConfig.production));
  return profileConfig.production;
}

/** Any answer shows that the service is there, except a gateway's time-out. */
export async function checkIfUrlResponseIsValid(url: string): Promise<boolean> {
  try {
    return (await exchange({ method: 'GET', url, timeout: ANSWER_LIMIT })).status !== 504;
  } catch {
    return false;
  }
}

/** The tenant of this device, from storage or the tenant directory; undefined when it can't be told. */
export async function resolveTenant(): Promise<TenantInfo | undefined> {
  const isProduction = await isProductionTenant();
  const stored = (await readJson(TENANT_BASIC_INFO)) as TenantAnswer | undefined;
  if (stored?.uuid) return { uuid: stored.uuid, data: stored, isProduction };

  try {
    const uuid = (await storage.getItem(ACTIVE_TENANT).catch(() => null)) || profileConfig.tenant;
    const answer = await exchange({
      method: 'GET',
      url: getBasicTenantInfo(isProduction, `?uuid=${encodeURIComponent(uuid)}`),
      headers: { 'User-Agent': await userAgent() },
      timeout: ANSWER_LIMIT,
    });
    const data = answer.data as TenantAnswer;
    if (!isSuccess(answer) || !data?.authUrl || !data.coreUrl) return undefined;
    if (!(await checkIfUrlResponseIsValid(data.authUrl))) return undefined;
    if (!(await checkIfUrlResponseIsValid(data.coreUrl))) return undefined;
    // Stored before the answer: once that is stored, this code doesn't run again.
    await keep(ACTIVE_TENANT, uuid);
    await keep(TENANT_BASIC_INFO, JSON.stringify(data));
    await keep(ACTIVE_TENANT_IS_PROD, JSON.stringify(isProduction));
    return { uuid, data, isProduction };
  } catch {
    return undefined;
  }
}

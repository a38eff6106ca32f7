import { getBasicTenantInfo, type TenantAnswer } from '@/core/client/tenant';
import { removeTokens } from '@/core/client/tokens';
import { ANSWER_LIMIT, exchange, isSuccess } from '@/core/client/transport';
import { ACTIVE_TENANT, ACTIVE_TENANT_IS_PROD } from '@/core/constants';
import { storage } from '@/platform/storage';

/** Codes of staging tenants begin with it. */
const STAGING = '11';

interface FoundTenant {
  uuid: string;
  isProduction: boolean;
}

/** Undefined for an unknown code. Throws when the directory doesn't answer. */
export async function findTenant(code: string): Promise<FoundTenant | undefined> {
  const isProduction = !code.startsWith(STAGING);
  const answer = await exchange({
    method: 'GET',
    url: getBasicTenantInfo(isProduction, `?code=${encodeURIComponent(code)}`),
    timeout: ANSWER_LIMIT,
  });
  if (!isSuccess(answer)) throw new Error('The tenant directory refused the code');
  const uuid = (answer.data as Partial<TenantAnswer>)?.uuid;
  return uuid ? { uuid, isProduction } : undefined;
}

/** Removes everything of the old tenant from the device; the next start loads the new one. */
export async function activateTenant({ uuid, isProduction }: FoundTenant): Promise<void> {
  // First: no token may reach another tenant's server.
  await removeTokens();
  await storage.clear();
  await storage.setItem(ACTIVE_TENANT, uuid);
  await storage.setItem(ACTIVE_TENANT_IS_PROD, JSON.stringify(isProduction));
}

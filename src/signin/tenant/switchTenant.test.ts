/*
 * Runs the lookup and the switch of tenants against a sandbox backend that both tests share. The
 * second test reads the device's storage directly to see what a switch leaves behind.
 */
import { startBackend } from '@/testing/backend';
import type { Sandbox } from '../../../sandbox/start';

let sandbox: Sandbox;
let tenants: typeof import('./switchTenant');
let device: typeof import('@/platform/storage');

beforeAll(async () => {
  sandbox = await startBackend();
  // Required only once the backend has started; the `typeof import` types above load nothing at
  // run time.
  tenants = require('./switchTenant');
  device = require('@/platform/storage');
});
afterAll(() => sandbox.close());

test('a code finds its tenant, and one that begins with 11 a staging tenant', async () => {
  const { harbour, nightline } = sandbox.worlds;
  expect(await tenants.findTenant('2102')).toEqual({
    uuid: harbour?.tenant.uuid,
    isProduction: true,
  });
  expect(await tenants.findTenant('1103')).toEqual({
    uuid: nightline?.tenant.uuid,
    isProduction: false,
  });
  expect(await tenants.findTenant('9999')).toBeUndefined();
  // The same code was found a moment ago, so only the arranged status can make it reject.
  sandbox.world.answers.arrange({ path: '/api/tenant', status: 500 });
  await expect(tenants.findTenant('2102')).rejects.toThrow();
});

test('nothing of the old tenant stays on the device, not even its tokens', async () => {
  const { storage, secureStorage } = device;
  await secureStorage.setItem('TOKEN', 'old');
  await secureStorage.setItem('EXPIRESREFRESH', '1');
  await storage.setItem('tenantBasicInfo', '{}');
  await tenants.activateTenant({ uuid: 'new', isProduction: false });
  // Compares the whole storage, so a single leftover key fails the test.
  expect({ ...localStorage }).toEqual({ activeTenant: 'new', activeTenantIsProd: 'false' });
});

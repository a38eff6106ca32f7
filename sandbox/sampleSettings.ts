import type { SettingsDocument } from './settings.ts';
import type { Tenant } from './tenants.ts';

/** Switches on every feature that is built. */
export const sampleSettings = (tenant: Tenant): SettingsDocument => ({
  'app.main': { name: tenant.name, mainBranchId: 2, tcBranchId: 2 },
});

import { merge } from '../server/merge.ts';
import { sampleSettings } from './sampleSettings.ts';
import type { SettingsDocument, Tenant } from './tenant.ts';

export interface Settings {
  /** The entries of these keys, or all, as the app receives them. */
  entries(keys?: string[]): { key: string; value: object }[];
  get(key: string): Record<string, unknown>;
  /** Lays these fields over the ones held; lists are replaced. */
  set(key: string, fields: object): void;
  /** Makes the app demand an update when it is older than this. */
  requireVersion(version: string): void;
  reset(): void;
}

export function createSettings(tenant: Tenant): Settings {
  let changes: SettingsDocument = {};
  const all = () =>
    merge(merge(tenant.isPlain ? {} : sampleSettings(tenant), tenant.settings), changes);
  const set = (key: string, fields: object) => {
    changes = merge(changes, { [key]: fields });
  };
  return {
    entries: (keys) =>
      Object.entries(tenant.isPlain ? changes : all())
        .filter(([key]) => !keys || keys.includes(key))
        .map(([key, value]) => ({ key, value })),
    get: (key) => (all()[key] ?? {}) as Record<string, unknown>,
    set,
    requireVersion(version) {
      set('minimumRequiredAppVersion', { androidVersion: version, iosVersion: version });
    },
    reset() {
      changes = {};
    },
  };
}

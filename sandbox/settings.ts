import { merge } from './merge.ts';
import { sampleSettings } from './sampleSettings.ts';
import type { Tenant } from './tenants.ts';

/** From settings key ("rental", "theme.colors.main") to its fields. */
export type SettingsDocument = Record<string, object>;

export interface Settings {
  /** The entries of these keys, or all, as the app receives them. */
  entries(keys?: string[]): { key: string; value: object }[];
  get(key: string): Record<string, unknown>;
  /** Lays these fields over the ones held; lists are replaced. */
  set(key: string, fields: object): void;
  reset(): void;
}

export function createSettings(tenant: Tenant): Settings {
  let changes: SettingsDocument = {};
  const all = () => merge(merge(sampleSettings(tenant), tenant.settings), changes);
  return {
    entries: (keys) =>
      Object.entries(all())
        .filter(([key]) => !keys || keys.includes(key))
        .map(([key, value]) => ({ key, value })),
    get: (key) => (all()[key] ?? {}) as Record<string, unknown>,
    set(key, fields) {
      changes = merge(changes, { [key]: fields });
    },
    reset() {
      changes = {};
    },
  };
}

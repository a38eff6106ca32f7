import type { settingsDefaults } from './defaults';

type ColorGroup = Record<string, string>;

/** They have no default: each of their colours falls back to the palette's. */
interface ColorGroups {
  'theme.colors.balancehistory': ColorGroup;
  'theme.colors.balancehistory.dark': ColorGroup;
  'theme.colors.wallet': ColorGroup;
  'theme.colors.wallet.dark': ColorGroup;
  'theme.colors.packages.memberships': ColorGroup;
  'theme.colors.packages.memberships.dark': ColorGroup;
  'theme.colors.sharingModal': ColorGroup;
  'theme.colors.sharingModal.dark': ColorGroup;
}

export type Settings = ReturnType<typeof settingsDefaults> & Partial<ColorGroups>;

/** The tenant's settings and the state of their loading, as the store holds them. */
export type SettingsDocument = Settings & { inProgress: boolean; errors: unknown };

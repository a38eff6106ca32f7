import type { ApplePayMerchant } from '@/platform/applePay/types';
import type { settingsDefaults } from './defaults';

type ColorGroup = Record<string, string>;

/** Keys that have no default: absent until the tenant's answer brings them. */
interface OptionalSettings {
  'map.mapSearchSettings': Record<string, unknown>;
  'theme.colors.balancehistory': ColorGroup;
  'theme.colors.balancehistory.dark': ColorGroup;
  'theme.colors.wallet': ColorGroup;
  'theme.colors.wallet.dark': ColorGroup;
  'theme.colors.packages.memberships': ColorGroup;
  'theme.colors.packages.memberships.dark': ColorGroup;
  'theme.colors.sharingModal': ColorGroup;
  'theme.colors.sharingModal.dark': ColorGroup;
  zendesk: {
    key?: string;
    appId?: string;
    showAgentAvailability?: boolean;
    showChatTranscriptPrompt?: boolean;
    showOfflineForm?: boolean;
  };
  'payment.applepay': ApplePayMerchant;
  customizations: { balanceHistoryIcon?: string; [name: string]: unknown };
}

export type Settings = ReturnType<typeof settingsDefaults> & Partial<OptionalSettings>;

/** The tenant's settings and the state of their loading, as the store holds them. */
export type SettingsDocument = Settings & { inProgress: boolean; errors: unknown };

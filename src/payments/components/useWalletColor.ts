import type { WALLET_CUSTOM_COLORS_KEYS } from '@/core/constants';
import { Colors } from '@/core/palette';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { getColorFromSettings } from '@/core/utils/colours';

/** The tenant's own colour for a piece of the wallet, else `fallback`. */
export function useWalletColor(group: 'wallet' | 'packages.memberships' = 'wallet') {
  const settings = useSelector(selectSettingsDocument);
  return (key: keyof typeof WALLET_CUSTOM_COLORS_KEYS, fallback: string) =>
    getColorFromSettings(settings, Colors.colors, group, key, fallback);
}

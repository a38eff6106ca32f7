import type {
  PACKAGES_MEMBERSHIPS_SCREEN_CUSTOM_COLORS,
  WALLET_CUSTOM_COLORS_KEYS,
} from '@/core/constants';
import { Colors } from '@/core/palette';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { getColorFromSettings } from '@/core/utils/colours';

type Piece =
  keyof typeof WALLET_CUSTOM_COLORS_KEYS | keyof typeof PACKAGES_MEMBERSHIPS_SCREEN_CUSTOM_COLORS;

/** The tenant's colour for a part of the wallet or of the package screens, else `fallback`. */
export function useWalletColor(group: 'wallet' | 'packages.memberships' = 'wallet') {
  const settings = useSelector(selectSettingsDocument);
  return (key: Piece, fallback: string) =>
    getColorFromSettings(settings, Colors.colors, group, key, fallback);
}

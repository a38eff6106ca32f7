import type { PACKAGES_MEMBERSHIPS_SCREEN_CUSTOM_COLORS } from '@/core/constants';
import { Colors } from '@/core/palette';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { getColorFromSettings } from '@/core/utils/colours';

/** The tenant's own colour for a piece of the package and membership screens, else `fallback`. */
export function usePackageColor() {
  const settings = useSelector(selectSettingsDocument);
  return (key: keyof typeof PACKAGES_MEMBERSHIPS_SCREEN_CUSTOM_COLORS, fallback: string) =>
    getColorFromSettings(settings, Colors.colors, 'packages.memberships', key, fallback);
}

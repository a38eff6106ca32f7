/*
 * Shows a button for damage reports if the rental settings ask for it, and otherwise nothing. A
 * press sets a flag in the store and then goes to the report's screen with the vehicle's id.
 */
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectRentalSettings, selectSettingsDocument } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getColorFromSettings } from '@/core/utils/colours';
import { PressArea } from '@/ui/components/PressArea';
import { Icon } from '@/ui/icons/Icon';
import { ink } from '@/ui/theme/ink';
import { setCheckingDamageReport } from '../store/actions';

/** Opens a vehicle's damages, and the form for a new one. */
export function DamageReportIcon({ vehicleId }: { vehicleId: number }) {
  const colors = Colors.colors;
  const dispatch = useDispatch();
  const settings = useSelector(selectSettingsDocument);
  const { showDamageReport } = useSelector(selectRentalSettings);
  // Stands below the hooks, so that their number stays the same when the setting changes.
  if (!showDamageReport) return null;
  // The theme's own ink, for when the settings name no colour for this icon.
  const fallback = ink(colors);
  return (
    <PressArea
      accessibilityLabel={strings('Label.damageReport')}
      hitSlop={12}
      onPress={() => {
        // Dispatched before navigating, so that the flag is already set when the screen opens.
        dispatch(setCheckingDamageReport(true));
        NavigationService.navigate('DamageReport', { vehicleId });
      }}
    >
      <Icon
        name="critical"
        size={24}
        color={getColorFromSettings(settings, colors, 'sharingModal', 'damageReportIcon', fallback)}
      />
    </PressArea>
  );
}

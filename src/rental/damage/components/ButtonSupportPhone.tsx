/*
 * Shows a button that calls the support number in the tenant's settings, and draws nothing when
 * there is none. The number comes from the store through a selector, so the button appears or goes
 * as the settings change.
 */
import { Colors } from '@/core/palette';
import { selectSupportMethods } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { callPhone } from '@/core/utils/addresses';
import { PressArea } from '@/ui/components/PressArea';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { HEADER_INSET } from '@/ui/theme/headerInset';
import { softShadow } from '@/ui/theme/shadows';

/** Calls the tenant's support, if it has a number. */
export function ButtonSupportPhone() {
  const colors = Colors.colors;
  const phone = useSelector(selectSupportMethods).phone;
  // An empty text counts as no number, too. Past this line the press handler can rely on a number
  // to call.
  if (!phone) return null;
  return (
    <PressArea
      accessibilityLabel={strings('DamageReport.callSupport')}
      hitSlop={4}
      onPress={() => callPhone(phone, strings('Profile.phoneError'))}
      style={styles(colors).button}
    >
      <Icon name="phone" size={20} color={colors.PRIMARY} />
    </PressArea>
  );
}

/**
 * HEADER_INSET is taken off the margin, so that the two together make 16.
 */
const styles = createStyles((colors) => ({
  button: {
    width: 38,
    height: 38,
    marginEnd: 16 - HEADER_INSET,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corners.tile,
    // The light main colours of dark palettes could not be read on white.
    backgroundColor: colors.COLORMODE ? colors.BLACK : colors.WHITE,
    ...softShadow,
  },
}));

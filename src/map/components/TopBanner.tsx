import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CUSTOM_LOCATION } from '@/core/constants';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getWritingDirection } from '@/core/utils/direction';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { softInk } from '@/ui/theme/ink';
import { softShadow } from '@/ui/theme/shadows';
import { selectAppMode } from '../store/selectors';

const BELOW_LOGO = 52;

/** How to book a vehicle to a place of one's own. */
export function TopBanner() {
  const colors = Colors.colors;
  const s = styles(colors);
  const isShown = useSelector(
    (state) => selectAppMode(state) === CUSTOM_LOCATION && !state.map.openBookingDialog,
  );
  const { top } = useSafeAreaInsets();
  if (!isShown) return null;
  return (
    <View style={[s.card, { top: Math.max(92, top + BELOW_LOGO) }]}>
      <Icon name="info" size={22} color={colors.ACTIVE} />
      <Text numberOfLines={2} ellipsizeMode="tail" style={s.text}>
        {strings('Map.bookingCustomVehicle')}
      </Text>
    </View>
  );
}

const styles = createStyles((colors) => ({
  card: {
    position: 'absolute',
    left: 15,
    right: 15,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    borderRadius: 8,
    pointerEvents: 'none',
    backgroundColor: colors.COLORMODE ? colors.BLACK : colors.WHITE,
    ...softShadow,
  },
  text: { flex: 1, color: softInk(colors), writingDirection: getWritingDirection() },
}));

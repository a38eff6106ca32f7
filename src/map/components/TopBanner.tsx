/*
 * Shows a card over the map while a booking is being saved or its place is still to be chosen, and
 * renders nothing otherwise. Both conditions come from the store, and saving outranks choosing for
 * the icon as well as the text. The card takes no presses, so the map beneath it stays usable.
 */
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CUSTOM_LOCATION } from '@/core/constants';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { softInk } from '@/ui/theme/ink';
import { softShadow } from '@/ui/theme/shadows';
import { selectAppMode, selectIsSavingBooking } from '../store/selectors';

/**
 * Points between the safe area's top and the card. An inset of 47 puts the card at 99, while
 * insets up to 40 get the minimum of 92.
 */
const BELOW_LOGO = 52;

/** What is going on with a booking while the map is in front: it is being made, or its place is chosen. */
export function TopBanner() {
  const colors = Colors.colors;
  const s = styles(colors);
  const isSaving = useSelector(selectIsSavingBooking);
  const isChoosingPlace = useSelector(
    (state) => selectAppMode(state) === CUSTOM_LOCATION && !state.map.openBookingDialog,
  );
  const { top } = useSafeAreaInsets();
  // Has to stay below the hooks, because React needs the same hooks in the same order at each
  // render.
  if (!isSaving && !isChoosingPlace) return null;
  return (
    <View
      accessibilityLiveRegion="polite"
      style={[s.card, { top: Math.max(92, top + BELOW_LOGO) }]}
    >
      {isSaving ? (
        <Spinner size={22} color={colors.ACTIVE} />
      ) : (
        <Icon name="info" size={22} color={colors.ACTIVE} />
      )}
      <Text numberOfLines={2} ellipsizeMode="tail" style={s.text}>
        {strings(isSaving ? 'Map.savingBooking' : 'Map.bookingCustomVehicle')}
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
  text: { flex: 1, color: softInk(colors) },
}));

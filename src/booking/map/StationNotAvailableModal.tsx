/*
 * Tells the rider that no vehicle matches the filters and offers to clear them. The sheet is
 * rendered as open whenever it is mounted; a flag in the map state decides whether it is shown at
 * all. Closing and clearing both reset that flag, and the button clears the filters as well.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { useDispatch } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { clearBookingFilters, setClearBookingFiltersModalOpen } from '@/map/store/actions';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Sheet } from '@/ui/components/Sheet';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { GUTTER } from '@/ui/theme/pageStyles';
import { softShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';

/** Opens when the pressed station has nothing that matches the filters. */
export function StationNotAvailableModal() {
  const s = styles(Colors.colors);
  const dispatch = useDispatch();
  // There is no local open state, so without this action the flag would stay set and the sheet
  // would remain.
  const close = () => dispatch(setClearBookingFiltersModalOpen(false));
  const text = strings('Bookings.filters.noVehicleMatch');
  return (
    <Sheet
      isOpen
      onClose={close}
      backButtonClose
      backdropColor="transparent"
      accessibilityLabel={text}
      style={s.place}
    >
      <View style={s.card}>
        <Text style={s.text}>{text}</Text>
        <ButtonSubmit
          text={strings('Bookings.filters.clearFilters')}
          call={() => {
            // Dismissing and clearing are separate actions: leaving by the back button runs the
            // first alone and keeps the filters.
            close();
            dispatch(clearBookingFilters());
          }}
          buttonCustomContainerStyle={s.button}
        />
      </View>
    </Sheet>
  );
}

/**
 * The button takes half of the card's width, and the text fills what is left.
 */
const styles = createStyles((colors) => ({
  place: { paddingHorizontal: GUTTER, paddingBottom: 16 },
  card: {
    minHeight: 68,
    padding: 12,
    paddingStart: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderRadius: corners.card,
    backgroundColor: colors.BACKGROUND,
    ...softShadow,
  },
  text: { flex: 1, ...textStyles.detail },
  button: { width: '50%' },
}));

import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { deepEqual } from '@/core/utils/values';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { selectAllRentals } from '@/map/store/selectors';
import { IconButton } from '@/ui/components/IconButton';
import { Sheet, type SheetRef, SheetScrollView } from '@/ui/components/Sheet';
import { Title } from '@/ui/components/Title';
import { createStyles } from '@/ui/theme/createStyles';
import { CARD_GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { BasicRentalHandleCard } from '../components/BasicRentalHandleCard';
import { useReservationCancel } from './useReservationCancel';
import { useRideStart } from './useRideStart';

/** A list of the rentals, with buttons to lock or end each. */
export function MultipleRentalsListModal() {
  const colors = Colors.colors;
  const s = styles(colors);
  const { flags, setFlag } = useMapScreen();
  const rentals = useSelector(selectAllRentals, deepEqual);
  // Called here, because a sheet over the whole screen is drawn outside the map's context.
  const { startReserved } = useRideStart();
  const askToCancel = useReservationCancel();
  const sheet = useRef<SheetRef>(null);
  // When the rentals end elsewhere the list closes: it must not open again with the next group.
  useEffect(() => () => setFlag('rentalsList', null), [setFlag]);

  const mode = flags.rentalsList;
  if (!mode) return null;
  const close = () => setFlag('rentalsList', null);
  const title = strings(`Bookings.groupBooking.modalListTypes.${mode}`);
  return (
    <Sheet
      ref={sheet}
      isOpen
      onClose={close}
      swipeToClose={false}
      backButtonClose
      accessibilityLabel={title}
    >
      <View style={s.header}>
        <Title accessibilityRole="header" style={s.title}>
          {title}
        </Title>
        <IconButton
          icon="x"
          size={28}
          accessibilityLabel={strings('Label.close')}
          onPress={() => sheet.current?.close()}
        />
      </View>
      <SheetScrollView contentContainerStyle={s.list}>
        {rentals.map((rental, place) => (
          <BasicRentalHandleCard
            // biome-ignore lint/suspicious/noArrayIndexKey: moved up under the finger, its button has to rest like a new one
            key={`${place} ${rental.id}`}
            rental={rental}
            mode={mode}
            onCloseModal={close}
            onStart={startReserved}
            onCancel={askToCancel}
          />
        ))}
      </SheetScrollView>
    </Sheet>
  );
}

const styles = createStyles(() => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: -20,
    paddingStart: CARD_GUTTER,
    paddingEnd: 12,
  },
  title: textStyles.heading,
  list: { gap: 12, paddingHorizontal: CARD_GUTTER, paddingTop: 8, paddingBottom: 20 },
}));

/*
 * Shows the main ride's facts, the codes of all rentals and two buttons, one for locking and one
 * for ending. A button does not open its list directly: it notes the wanted list in a ref and
 * closes the sheet, and the sheet's onClose then writes the noted value to the rentalsList flag of
 * the map screen. That flag is what the list reads as its mode.
 */
import { useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { MULTIPLE_RENTALS_FUNCTIONALITY_TYPE, VEHICLE_CODE } from '@/core/constants';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { deepEqual } from '@/core/utils/values';
import { getVehicleIndicator } from '@/core/utils/vehicles';
import type { OverlayFlags } from '@/map/mapScreen/flags';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { selectAllRentals, selectRide } from '@/map/store/selectors';
import { sheetStyles } from '@/map/vehicle/sheetStyles';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Sheet, type SheetRef } from '@/ui/components/Sheet';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { RentalFacts } from '../components/RentalFacts';
import { RideSheetBody } from '../components/RideSheetBody';

const { PARK_DRIVE, CHECK_OUT } = MULTIPLE_RENTALS_FUNCTIONALITY_TYPE;

/** The sheet of several rentals: their codes, and buttons to the lists for locking and ending. */
export function GroupRentalModal() {
  const colors = Colors.colors;
  const s = styles(colors);
  const { setFlag } = useMapScreen();
  const mainRental = useSelector(selectRide, deepEqual);
  // Compared by content, so that an equal list in a new array does not redraw the sheet.
  const rentals = useSelector(selectAllRentals, deepEqual);
  const isEnding = useSelector(({ map }) => map.multipleRentalProcess.inProgress);
  const sheet = useRef<SheetRef>(null);
  // A ref rather than state: onClose reads the value at the moment of closing, and noting it needs
  // no redraw. It stays null until a button is pressed, so a close from elsewhere sets the flag to
  // null and opens no list.
  const mode = useRef<OverlayFlags['rentalsList']>(null);
  // Has to stay below the hooks, because React needs the same hooks on every draw, with or without
  // a ride.
  if (!mainRental) return null;

  const openList = (chosen: typeof mode.current) => {
    // While a ride is being ended, no list can open.
    if (isEnding) return;
    // Noted before the close, since onClose hands this value on.
    mode.current = chosen;
    sheet.current?.close();
  };
  // The codes stand three to a row. Up to 3 rentals fit in one row with a limit of 50; from the
  // fourth on the limit is 88, and further rows are reached by scrolling.
  return (
    <Sheet
      ref={sheet}
      isOpen
      onClose={() => setFlag('rentalsList', mode.current)}
      coverScreen={false}
      hasBackdrop={false}
      swipeToClose={false}
      backdropPressToClose={false}
      style={sheetStyles(colors).surface}
    >
      <RideSheetBody hasHandle={false}>
        <RentalFacts rental={mainRental} pictureSize={110} />
        <ScrollView
          showsVerticalScrollIndicator={false}
          style={[s.codes, { maxHeight: rentals.length > 3 ? 88 : 50 }]}
          contentContainerStyle={s.grid}
        >
          {rentals.map(({ id, vehicle }) => (
            <View key={id} style={s.cell}>
              <Text numberOfLines={1} style={s.code}>
                {getVehicleIndicator(VEHICLE_CODE, vehicle)}
              </Text>
            </View>
          ))}
        </ScrollView>
        <View style={sheetStyles(colors).buttons}>
          <ButtonSubmit
            icon="locked"
            white={!colors.COLORMODE}
            accessibilityLabel={strings('Bookings.groupBooking.modalListTypes.parking')}
            call={() => openList(PARK_DRIVE)}
            buttonCustomContainerStyle={s.lock}
          />
          <ButtonSubmit
            text={strings('Bookings.groupBooking.checkOutModal.checkOut')}
            inProgress={isEnding}
            call={() => openList(CHECK_OUT)}
            buttonCustomContainerStyle={s.checkOut}
          />
        </View>
      </RideSheetBody>
    </Sheet>
  );
}

/**
 * Three cells of 33.33% make 99.99% and so stay in one row. The appended 33 is the alpha part of
 * the colour, about 20%, which needs GRAY to be a six-digit hex value.
 */
const styles = createStyles((colors) => ({
  // Makes up for the padding of each cell, so that the codes align with the buttons below.
  codes: { marginHorizontal: -4 },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '33.33%', padding: 4 },
  code: {
    overflow: 'hidden',
    paddingHorizontal: 4,
    borderRadius: corners.control,
    ...textStyles.detail,
    fontWeight: '700',
    textAlign: 'center',
    backgroundColor: `${colors.GRAY}33`,
  },
  lock: { width: 52 },
  checkOut: { flex: 1 },
}));

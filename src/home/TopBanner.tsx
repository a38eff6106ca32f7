/*
 * Shows one card at the top of the map for whichever message matters most. `selectRunning` reduces
 * the state to a text key, and work in progress wins over the request to choose a place. With
 * neither, nothing is drawn. The card is only a message: touches pass through it to the map.
 */
import { View } from 'react-native';
import { CUSTOM_LOCATION } from '@/core/constants';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { LOGO_BOTTOM } from '@/map/components/MapHeader';
import {
  selectAppMode,
  selectIsSavingBooking,
  selectIsVehicleComing,
  selectIsVehicleSheetOpen,
} from '@/map/store/selectors';
import { showsGroupCheckIn, showsPickUpDialog, showsStartSheet } from '@/stations/conditions';
import { selectIsPickingUp } from '@/stations/store/selectors';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { softInk } from '@/ui/theme/ink';
import { softShadow } from '@/ui/theme/shadows';

/**
 * Sheets that already tell the rider about the pick-up. A new sheet that does so belongs here too,
 * or the message appears twice.
 */
const PICK_UP_SHEETS = [showsPickUpDialog, showsGroupCheckIn, showsStartSheet];

/** The text for what is in progress, whatever the map shows. */
function selectRunning(state: RootState) {
  // The vehicle's sheet says so itself while it is open.
  const isComing = selectIsVehicleComing(state) && !selectIsVehicleSheetOpen(state);
  // One standing sheet is enough to silence the banner for a pick-up.
  const isPickedUp =
    selectIsPickingUp(state) && !PICK_UP_SHEETS.some((isStanding) => isStanding(state));
  // A coming vehicle goes before a booking being saved: if both are true, the result is
  // 'Map.vehicleComing'.
  if (isComing || isPickedUp) return 'Map.vehicleComing';
  return selectIsSavingBooking(state) ? 'Map.savingBooking' : undefined;
}

/** Says that a vehicle is being made ready or a booking saved, or asks the rider to choose a place on the map. */
export function TopBanner() {
  const colors = Colors.colors;
  const s = styles(colors);
  // The selector gives a key, not an object, so the banner is drawn again only when the message
  // changes.
  const running = useSelector(selectRunning);
  // The request goes away once the booking dialog opens, as the map is then no longer where the
  // rider chooses.
  const isChoosingPlace = useSelector(
    (state) => selectAppMode(state) === CUSTOM_LOCATION && !state.map.openBookingDialog,
  );
  if (!running && !isChoosingPlace) return null;
  return (
    <View accessibilityLiveRegion="polite" style={s.card}>
      {running ? (
        <Spinner size={22} color={colors.ACTIVE} />
      ) : (
        <Icon name="info" size={22} color={colors.ACTIVE} />
      )}
      <Text numberOfLines={2} ellipsizeMode="tail" style={s.text}>
        {strings(running ?? 'Map.bookingCustomVehicle')}
      </Text>
    </View>
  );
}

/**
 * `top` is at least 92 and otherwise stays 4 below the logo: a `LOGO_BOTTOM` of 100 would give
 * 104.
 */
const styles = createStyles((colors) => ({
  card: {
    position: 'absolute',
    top: Math.max(92, LOGO_BOTTOM + 4),
    left: 15,
    right: 15,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    borderRadius: corners.control,
    pointerEvents: 'none',
    backgroundColor: colors.COLORMODE ? colors.BLACK : colors.WHITE,
    ...softShadow,
  },
  text: { flex: 1, color: softInk(colors) },
}));

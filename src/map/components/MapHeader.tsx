/*
 * Draws the band at the top of the map, which holds either a logo or a row with the selected
 * station's name. The store's selected branch and app mode choose between them through
 * selectShowsStation, and a veil behind the content keeps it readable. The station row also steers
 * the booking: its back button moves map.bookingState one step back, and its cross closes the
 * booking dialog and returns to the first step. The exported sizes and the selector let other
 * parts of the map fit themselves to the header.
 */
import { useContext } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { height } from '@/core/config';
import { FIRST_SECTION, FREE_FLOATING } from '@/core/constants';
import { Colors } from '@/core/palette';
import { selectBooking, selectMapSettings, selectRentalSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { isEmpty } from '@/core/utils/values';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { backArrow } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { Images } from '@/ui/images';
import { createStyles } from '@/ui/theme/createStyles';
import { ink } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { SideColumn } from '../mapScreen/sideColumn';
import { closeBookingDialog, openBookingDialog, setBookingState } from '../store/actions';
import { selectAppMode } from '../store/selectors';
import { previousSection } from './bookingSteps';

export const STATION_ROW_HEIGHT = 72;
/**
 * On a screen 800 points high the logo starts at 56, and LOGO_BOTTOM is 88.
 */
const LOGO_TOP = 0.07 * height;
/** The logo's lower edge, in points from the top of the screen. */
export const LOGO_BOTTOM = LOGO_TOP + 32;

/**
 * A selected branch isn't enough: in FREE_FLOATING mode the header keeps the logo even if a branch
 * is still in the store.
 */
export const selectShowsStation = (state: RootState) =>
  selectAppMode(state) !== FREE_FLOATING && !isEmpty(state.map.selectedBranch);

/** The tenant's logo over the map, or the station that the rider books at. */
export function MapHeader() {
  const s = styles(Colors.colors);
  const { top } = useSafeAreaInsets();
  // An open reward dialog removes only the veil; the logo or station row stays.
  const isRewardDialogOpen = useMapScreen().flags.isRewardDialogOpen;
  const station = useSelector(({ map }) => map.selectedBranch);
  const showsStation = useSelector(selectShowsStation);
  const { row } = useContext(SideColumn);
  const { mapLogo } = useSelector(selectMapSettings);
  // This return must stay below the hooks, because React needs the same hooks in the same order on
  // each render. A tenant without mapLogo gets no header until a station is selected.
  if (!mapLogo && isEmpty(station)) return null;

  return (
    <View style={s.band}>
      {!isRewardDialogOpen && <Veil isDense={showsStation} />}
      {showsStation ? (
        <StationRow name={station.name ?? ''} top={top} />
      ) : (
        <Image
          source={Colors.colors.COLORMODE ? Images.logoLight : Images.logo}
          resizeMode="contain"
          accessibilityIgnoresInvertColors
          style={[s.logo, row && s.hidden]}
        />
      )}
    </View>
  );
}

/** A fading background behind the header. It is denser behind a station's name, because pins may lie below the text. */
function Veil({ isDense }: { isDense: boolean }) {
  const colors = Colors.colors;
  const color = colors.COLORMODE ? colors.BACKGROUND : colors.WHITE;
  // The plain veil falls from 0.85 at the top to 0.55 at 45% of its height, then to 0 at the lower
  // edge. The dense one starts opaque and still has 0.9 at 65%, so it fades only in its last third
  // or so.
  return (
    <View style={styles(colors).veil}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id="mapHeader" x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={color} stopOpacity={isDense ? 1 : 0.85} />
            <Stop
              offset={isDense ? 0.65 : 0.45}
              stopColor={color}
              stopOpacity={isDense ? 0.9 : 0.55}
            />
            <Stop offset="1" stopColor={color} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill="url(#mapHeader)" />
      </Svg>
    </View>
  );
}

/**
 * The top inset is applied here as a margin, because the row must clear the status bar; the logo
 * uses the fixed LOGO_TOP instead.
 */
function StationRow({ name, top }: { name: string; top: number }) {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const section = useSelector(({ map }) => map.bookingState);
  const { showAdditionsScreen } = useSelector(selectRentalSettings);
  const { bookingVehicleTypeScreen } = useSelector(selectBooking).properties;
  const color = ink(colors);

  // Both settings go along because the additions and vehicle type screens are optional, and the
  // step before the present one depends on them.
  const goBack = () => {
    const screens = { additions: showAdditionsScreen, vehicleTypes: bookingVehicleTypeScreen };
    dispatch(setBookingState(previousSection(section, screens)));
  };
  // Resetting the section matters as much as closing the dialog: map.bookingState is kept in the
  // store and would otherwise outlive this row.
  const close = () => {
    dispatch(openBookingDialog({}));
    dispatch(closeBookingDialog());
    dispatch(setBookingState(FIRST_SECTION));
  };

  // Both ends keep their width of 44 even when the first step has no back button, so the name
  // stays centred. The close icon is a plus turned by 45 degrees.
  return (
    <View style={[s.stationRow, { marginTop: top }]}>
      <View style={s.end}>
        {section !== FIRST_SECTION && (
          <PressArea accessibilityLabel={strings('Label.back')} onPress={goBack} style={s.control}>
            <Icon name={backArrow()} size={32} color={color} />
          </PressArea>
        )}
      </View>
      <View style={s.station}>
        <Icon name="map-pin" size={16} color={colors.ACTIVE} />
        <Text accessibilityRole="header" numberOfLines={1} style={s.stationName}>
          {name}
        </Text>
      </View>
      <View style={s.end}>
        <PressArea accessibilityLabel={strings('Label.close')} onPress={close} style={s.control}>
          <Icon name="plus" size={32} color={color} style={s.cross} />
        </PressArea>
      </View>
    </View>
  );
}

/**
 * The band lets touches through to the map except where a child takes them, which is why the veil
 * and the logo opt out of touches altogether. Its bottom padding of 28 gives the veil room to fade
 * out below the content, as the veil fills the whole band.
 */
const styles = createStyles((colors) => ({
  band: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    paddingBottom: 28,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  veil: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  logo: { width: '60%', height: 32, marginTop: LOGO_TOP, pointerEvents: 'none' },
  // While the side buttons stand in a row at the top, they need the logo's place.
  hidden: { opacity: 0 },
  stationRow: {
    width: '100%',
    height: STATION_ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 14,
  },
  end: { width: 44 },
  control: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  cross: { transform: [{ rotate: '45deg' }] },
  station: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  stationName: {
    flexShrink: 1,
    ...textStyles.body,
    fontWeight: '600',
    color: ink(colors),
  },
}));

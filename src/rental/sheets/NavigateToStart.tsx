/*
 * Leads a rider back to where the ride began, in two steps that share the navigateToStart flag of
 * the store. While it is off, the floating button opens a sheet that asks for confirmation, and
 * confirming turns it on. From then on the route from the start position and the vehicle's
 * position is requested, and the same button hands the start to getMapDirections instead. The
 * request hangs on the button: the hook that sends it runs only while the button is mounted.
 */
import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { getDirection } from '@/core/store/actions';
import { useDispatch, useSelector } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { getMapDirections } from '@/core/utils/position';
import { FloatingButton } from '@/map/components/FloatingButton';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { setNavigateToStart } from '@/map/store/actions';
import { selectRental, selectReservations } from '@/map/store/selectors';
import { sheetStyles } from '@/map/vehicle/sheetStyles';
import { selectSelectedChargingStation } from '@/stations/store/selectors';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Sheet } from '@/ui/components/Sheet';
import { SheetHandle } from '@/ui/components/SheetHandle';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { forwardArrow } from '@/ui/icons/arrows';
import { createStyles } from '@/ui/theme/createStyles';
import { softInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { selectFloatingBottom } from './floatingBottom';

const selectIsLeading = ({ map }: RootState) => map.navigateToStart;

/** Loads the route only when one of its ends has moved, because the routing service is metered. */
function useWayBack() {
  const dispatch = useDispatch();
  // While a charging station is open, the route leads there.
  const isLeading = useSelector(
    (state) => selectIsLeading(state) && !selectSelectedChargingStation(state),
  );
  const rental = useSelector(selectRental);
  // Coordinates come as longitude first, then latitude. The empty array leaves both undefined when
  // there is no rental or no position.
  const [startLng, startLat] = rental?.startPosition?.coordinates ?? [];
  const [endLng, endLat] = rental?.vehicle?.position?.coordinates ?? [];
  useEffect(() => {
    // Compared with undefined, because 0 is a valid coordinate. Nothing is requested until both
    // ends are known.
    if (!isLeading || startLat === undefined || startLng === undefined) return;
    if (endLat === undefined || endLng === undefined) return;
    // The effect depends on plain numbers, so a refreshed rental with equal coordinates sends no
    // new request. Turning the lead on, or closing the charging station, does send one.
    dispatch(getDirection({ startLng, startLat, endLng, endLat }));
  }, [dispatch, isLeading, startLng, startLat, endLng, endLat]);
}

/** Shows the route back to the ride's start. */
export function ButtonToStartLocation() {
  const { setFlag } = useMapScreen();
  const isLeading = useSelector(selectIsLeading);
  const rental = useSelector(selectRental);
  const reservations = useSelector(selectReservations);
  const isRouting = useSelector(({ map }) => map.getDirection.inProgress);
  const bottom = useSelector(selectFloatingBottom);
  useWayBack();
  // Each reservation raises the button by 52: none gives 5, one gives 52 and two give 104.
  return (
    <FloatingButton
      left
      // Above the countdowns of reservations.
      bottom={bottom + Math.max(5, 52 * reservations.length)}
      iconLeft="map-pin"
      text={strings(`NavigateToStartPosition.${isLeading ? 'openGoogleMaps' : 'startLocation'}`)}
      iconRight={forwardArrow()}
      inProgress={isRouting}
      onPress={() => {
        // The sheet is needed only for the first confirmation; once leading, a press goes straight
        // to the directions.
        if (isLeading) getMapDirections(rental?.startPosition);
        else setFlag('isNavigateToStartOpen', true);
      }}
    />
  );
}

export function NavigateToStartModal() {
  const dispatch = useDispatch();
  const { setFlag } = useMapScreen();
  // Tells a confirmed close from a dismissal, since both end in the same callback. A dismissal
  // leaves navigateToStart as it was.
  const isConfirmed = useRef(false);
  const sheet = useRef<{ close(): void; snapTo(stop: number): void }>(null);
  const s = styles(Colors.colors);
  const closed = () => {
    setFlag('isNavigateToStartOpen', false);
    if (isConfirmed.current) dispatch(setNavigateToStart(true));
  };
  return (
    <Sheet
      ref={sheet}
      isOpen
      onClose={closed}
      coverScreen={false}
      stops={HEIGHT}
      style={sheetStyles(Colors.colors).surface}
      accessibilityLabel={strings('NavigateToStartPosition.takeMeHome')}
    >
      <SheetHandle />
      <View style={s.texts}>
        <Title accessibilityRole="header" style={s.title}>
          {strings('NavigateToStartPosition.takeMeHome')}
        </Title>
        <Text style={s.text}>{strings('NavigateToStartPosition.startNavigationDesc')}</Text>
      </View>
      <ButtonSubmit
        text={strings('NavigateToStartPosition.startNavigation')}
        call={() => {
          // Set before the close, because the callback reads it to decide whether to start
          // leading.
          isConfirmed.current = true;
          sheet.current?.close();
        }}
      />
    </Sheet>
  );
}

/**
 * Kept outside the component, so that the sheet gets the same array on each draw.
 */
const HEIGHT = [270];

/**
 * The texts fill the height that the handle and the button leave, and are centred in it.
 */
const styles = createStyles((colors) => ({
  texts: { flex: 1, justifyContent: 'center', gap: 12 },
  title: { ...textStyles.title, textAlign: 'center' },
  text: {
    ...textStyles.body,
    textAlign: 'center',
    color: softInk(colors),
  },
}));

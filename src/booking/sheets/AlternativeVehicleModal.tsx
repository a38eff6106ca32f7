/*
 * Lets the rider see where another station's vehicle stands before taking it. The parent passes a
 * branch id, from which the sheet finds the station in the store; its position feeds the map and
 * its street the text box. The map fills the panel as a background, with the close button and the
 * box laid over it. Taking the vehicle and closing are both left to the parent's callbacks.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { height } from '@/core/config';
import { Colors } from '@/core/palette';
import type { Branch } from '@/core/records/branch';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import {
  selectBranches,
  selectFirstZoom,
  selectStations,
  selectStyleAddress,
} from '@/map/store/selectors';
import { StationMarkers } from '@/map/view/BookingPointer';
import { MAP_STACK } from '@/map/view/stack';
import { MapView } from '@/platform/map';
import type { MapCamera } from '@/platform/map/types';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { IconButton } from '@/ui/components/IconButton';
import { Sheet, type SheetRef } from '@/ui/components/Sheet';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { softShadow } from '@/ui/theme/shadows';
import { sheetSurface } from '@/ui/theme/sheets';
import { textStyles } from '@/ui/theme/textStyles';

/**
 * The sheet is rendered open, so the parent shows it by mounting it and has to unmount it in
 * answer to `closeModal`.
 */
interface AlternativeVehicleModalProps {
  branchId: number;
  closeModal(): void;
  selectAlternativeVehicle(): void;
}

/** How far south of the station the map is centred, in degrees, so that the station shows above the address. */
const OFFSET = 0.0025;

/** Shows another station's vehicle on a map before the rider takes it. */
export function AlternativeVehicleModal(props: AlternativeVehicleModalProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  // The close button goes through this handle, so the sheet closes by its own means and
  // `closeModal` is attached to the sheet alone.
  const sheet = useRef<SheetRef>(null);
  // An id that is not among the branches gives undefined. The map and the street are then left
  // out, while the title and the select button remain usable.
  const station = useSelector(selectBranches).find(({ id }) => id === props.branchId);
  const street = station?.contactInfo?.address?.street;
  const title = strings('Bookings.alternativeVehicle.modalTitle');
  // The map comes first among the children because later siblings are drawn above earlier ones;
  // placed last, it would cover the button and the box.
  return (
    <Sheet
      ref={sheet}
      isOpen
      onClose={props.closeModal}
      swipeToClose={false}
      backButtonClose
      backdropOpacity={0.4}
      accessibilityLabel={title}
      style={s.panel}
    >
      {station?.position && <StationMap station={station} />}
      <IconButton
        icon="close"
        size={22}
        color={colors.WHITE}
        accessibilityLabel={strings('Label.close')}
        onPress={() => sheet.current?.close()}
        style={s.close}
      />
      <View style={s.box}>
        <Text style={s.caption}>{title}</Text>
        {street ? <Text style={s.street}>{street}</Text> : null}
        <ButtonSubmit
          text={strings('Bookings.alternativeVehicle.selectButtonLabel')}
          call={props.selectAlternativeVehicle}
        />
      </View>
    </Sheet>
  );
}

/**
 * This is a component of its own so that its hooks run just when there is a map to show. It reads
 * the coordinates without a check, so the caller must make sure that the station has a position.
 */
function StationMap({ station }: { station: Branch }) {
  const camera = useRef<MapCamera>(null);
  // Coordinates are in GeoJSON order, longitude before latitude.
  const [longitude, latitude] = station.position.coordinates;
  // A station at [16.37, 48.2] gives the centre [16.37, 48.1975]. The smaller latitude lies
  // further south, which moves the marker up the screen and clear of the box.
  const center = [longitude, latitude - OFFSET] as const;
  return (
    <View style={StyleSheet.absoluteFill}>
      <MapView
        styleAddress={useSelector(selectStyleAddress)}
        cameraRef={camera}
        center={center}
        zoom={useSelector(selectFirstZoom)}
        stack={MAP_STACK}
        onLoadStart={() => camera.current?.moveTo({ center, zoom: 14, duration: 800 })}
      >
        <StationMarkers branch={useSelector(selectStations)} selectedId={station.id} />
      </MapView>
    </View>
  );
}

/**
 * The panel takes half the window but at least 380 points: a height of 700 gives 380 and one of
 * 900 gives 450. `flex-end` pushes the box to the bottom, and the absolutely placed map and button
 * take no part in that layout. `end` puts the close button on the left in right-to-left languages.
 */
const styles = createStyles((colors) => ({
  panel: {
    height: Math.max(height / 2, 380),
    justifyContent: 'flex-end',
    overflow: 'hidden',
    ...sheetSurface(colors),
  },
  close: {
    position: 'absolute',
    top: 14,
    end: 14,
    borderRadius: corners.round,
    backgroundColor: colors.BLACK_100,
  },
  box: {
    marginHorizontal: GUTTER,
    marginBottom: 16,
    paddingTop: 14,
    paddingHorizontal: 16,
    gap: 3,
    alignItems: 'flex-start',
    borderRadius: corners.card,
    backgroundColor: colors.BACKGROUND,
    ...softShadow,
  },
  caption: { ...textStyles.caption, fontWeight: '700', color: faintInk(colors) },
  street: { ...textStyles.body, fontWeight: '600' },
}));

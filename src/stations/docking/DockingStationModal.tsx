/*
 * Shows the sheet of the selected dock and keeps the store's selection in step with it. While
 * mounted, the sheet reports its height, gives the map screen a way to close it and asks for the
 * route to the dock. The selection is cleared either by onClose or by the cleanup at unmount. Both
 * read the store at that moment, because another dock may have been selected since the last
 * render.
 */
import { useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { height } from '@/core/config';
import { Colors } from '@/core/palette';
import type { DockingStation } from '@/core/records/station';
import { selectDockingStationsSettings } from '@/core/settings/selectors';
import { useSelector, useStore } from '@/core/store/hooks';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { useStationSheet } from '@/map/mapScreen/useStationSheet';
import { selectSharingVehicle } from '@/map/store/actions';
import { ModalHeader } from '@/ui/components/ModalElements';
import { Sheet, type SheetRef, SheetScrollView } from '@/ui/components/Sheet';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { ModalHandle, OpeningTime, Separator } from '@/ui/station';
import { stationStyles } from '@/ui/station/parts';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { useByTheClock } from '@/ui/useByTheClock';
import { stationsStyles } from '../components/styles';
import { WalkingTime } from '../components/WalkingTime';
import { showsDockingStationModal } from '../conditions';
import { setSelectedDockingStation } from '../store/actions';
import { selectHoldsRental, selectSelectedDockingStation } from '../store/selectors';
import { useRouteTo } from '../useRouteTo';
import { DockedCategories, useListedCategories } from './DockedCategories';
import { isStationOpen } from './pins';

const ROUTE_PAUSE = 15_000;

/** A docking station: opening hours, vehicles and free places. */
export function DockingStationModal() {
  // With another id, React unmounts the old sheet and mounts a new one: the categories remembered
  // by useListedCategories start empty, and the old sheet's cleanup runs. New data for the same id
  // keeps the sheet and its memory.
  const station = useSelector(selectSelectedDockingStation);
  // Each station gets a new sheet.
  return station && <StationSheet key={station.id} station={station} />;
}

function StationSheet({ station }: { station: DockingStation }) {
  const store = useStore();
  const { dockingStationRef } = useMapScreen();
  const sheet = useRef<SheetRef>(null);
  const reportHeight = useStationSheet(station.position);
  // Looks up sheet.current only when close is called, so the handle works no matter when the ref
  // is filled, and does nothing while it is empty.
  useImperativeHandle(dockingStationRef, () => ({ close: () => sheet.current?.close() }));
  const settings = useSelector(selectDockingStationsSettings);
  const holdsRental = useSelector(selectHoldsRental);
  const isOpen = useByTheClock(() => isStationOpen(station));
  // Called here because DockedCategories is mounted only under conditions. This way the categories
  // are remembered and their prices loaded even while the list is hidden, as when the dock is
  // closed.
  const categories = useListedCategories();
  useRouteTo(station, { every: ROUTE_PAUSE });

  // Deselects the dock if the sheet of a point of interest has replaced this one. If another dock's sheet has, that
  // dock is the selected one now, and stays so.
  useEffect(
    () => () => {
      // The effect's closure would only know the values of an old render, hence the fresh read.
      // After a normal close the selection is already null, and nothing more is dispatched.
      const state = store.getState();
      if (selectSelectedDockingStation(state) && !showsDockingStationModal(state)) {
        store.dispatch(setSelectedDockingStation(null));
      }
    },
    [store],
  );

  const shared = stationsStyles(Colors.colors);
  const s = styles(Colors.colors);
  return (
    <Sheet
      ref={sheet}
      isOpen
      onHeight={reportHeight}
      onClose={() => {
        // If dock 12 has been selected while the sheet of dock 7 closes, the ids differ and the
        // new selection is left alone. The same return is taken when nothing is selected any more.
        if (selectSelectedDockingStation(store.getState())?.id !== station.id) return;
        store.dispatch(setSelectedDockingStation(null));
        // Brings back the route to the vehicle that the rider holds.
        store.dispatch(selectSharingVehicle({}));
      }}
      coverScreen={false}
      hasBackdrop={false}
      style={shared.sheet}
    >
      <ModalHandle />
      <SheetScrollView style={s.body} contentContainerStyle={shared.sheetContent}>
        <View style={s.titleRow}>
          <ModalHeader headerText={station.name} containerStyle={s.title} />
          <WalkingTime />
        </View>
        <Text style={s.address}>{station.address}</Text>
        <OpeningTime timeEntries={station.openingInformation?.openingTimeEntries} />
        {isOpen && holdsRental && settings.displayAvailableSlots && (
          <FreeDocks count={station.availablePortCount} />
        )}
        {isOpen && (!holdsRental || settings.showVehiclesDuringActiveRental) && (
          <DockedCategories categories={categories} />
        )}
      </SheetScrollView>
    </Sheet>
  );
}

/**
 * Only a count of exactly 1 takes the singular; 0 and 3 both read "docks".
 */
function FreeDocks({ count }: { count: number }) {
  const colors = Colors.colors;
  const s = stationStyles(colors);
  return (
    <>
      <Separator />
      <View style={s.row}>
        <Icon name="docks" size={16} color={colors.BLUE_200} />
        <Text style={s.text}>
          {`${count} available ${count === 1 ? 'dock' : 'docks'} at the moment`}
        </Text>
      </View>
    </>
  );
}

/**
 * The 34 taken off the body's height equals the paddingTop that stationsStyles sets for the sheet,
 * so the two have to change together. On a screen 800 high, the body gets 0.7 * 800 - 34 = 526 and
 * scrolls beyond that; flexGrow 0 lets a shorter content make a shorter sheet.
 */
const styles = createStyles((colors) => ({
  // With its handle, the sheet takes at most seven tenths of the screen.
  body: { flexGrow: 0, maxHeight: 0.7 * height - 34 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1 },
  address: { marginTop: 4, alignSelf: 'flex-start', color: faintInk(colors) },
}));

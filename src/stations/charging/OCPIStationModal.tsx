/*
 * Shows the selected charging station in a sheet over the map, with its ports, address, phone
 * number and opening hours. The selection in the store drives it: without a station nothing is
 * drawn, and closing the sheet sets the selection to null. While a station is selected, one hook
 * polls for its ports and another asks for the route to it, both at the same pause.
 */
import { useImperativeHandle, useMemo, useRef } from 'react';
import { height } from '@/core/config';
import { Colors } from '@/core/palette';
import type { ChargingStation } from '@/core/records/station';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { callPhone } from '@/core/utils/addresses';
import { usePoll } from '@/core/utils/usePoll';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { useSheetRoom } from '@/map/mapScreen/sideColumn';
import { useStationSheet } from '@/map/mapScreen/useStationSheet';
import { getOCPIStationPorts, selectOCPIStation, selectSharingVehicle } from '@/map/store/actions';
import { selectRentalVehicle } from '@/map/store/selectors';
import { hasPosition } from '@/map/view/features';
import { Sheet, type SheetRef, SheetScrollView } from '@/ui/components/Sheet';
import {
  Address,
  Counter,
  ModalHandle,
  OpeningTime,
  PhoneNumber,
  StationTitle,
} from '@/ui/station';
import { stationsStyles } from '../components/styles';
import { selectSelectedChargingStation } from '../store/selectors';
import { useRouteTo } from '../useRouteTo';
import { ChargingPorts } from './ChargingPorts';

/**
 * In milliseconds, so 15 seconds. It paces both the ports and the route.
 */
const REFRESH_PAUSE = 15_000;

/** A charging station with its ports. A press on the map closes it. */
export function OCPIStationModal() {
  const dispatch = useDispatch();
  const station = useSelector(selectSelectedChargingStation);
  const { pointOfInterestRef } = useMapScreen();
  const sheet = useRef<SheetRef>(null);
  const reportHeight = useStationSheet(station?.position);
  const room = useSheetRoom({ hasPill: false });
  // Half the screen, and 85 % of it unless the room is smaller. With a height of 800 the stops are
  // 400 and 680; with a room of 600 they are 400 and 600.
  const stops = useMemo(() => [0.5 * height, Math.min(0.85 * height, room)], [room]);
  // Lets the map screen close the sheet from outside. It goes through the sheet's own ref, which
  // is empty while no station is selected, and then the call does nothing.
  useImperativeHandle(pointOfInterestRef, () => ({ close: () => sheet.current?.close() }));
  // These hooks run without a station too, as React needs the same hooks on every render. The
  // early return has to stay below them.
  useRefresh(station?.id);
  useWayThere(station);
  if (!station) return null;

  const { name, address, position, phoneNumber, ports, availablePortCount, totalPortCount } =
    station;
  const hours = station.openingInformation?.openingTimeEntries;
  // Zero free ports still count: 0 of 4 is shown. A station whose number of free ports isn't
  // known, or that has no ports in total, gets no counter.
  const isCounted = typeof availablePortCount === 'number' && totalPortCount > 0;
  const s = stationsStyles(Colors.colors);
  return (
    <Sheet
      ref={sheet}
      isOpen
      onHeight={reportHeight}
      onClose={() => {
        dispatch(selectOCPIStation(null));
        // Brings back the route to the vehicle that the rider holds.
        dispatch(selectSharingVehicle({}));
      }}
      stops={stops}
      swipeToClose={false}
      coverScreen={false}
      hasBackdrop={false}
      style={s.sheet}
    >
      <ModalHandle />
      <SheetScrollView contentContainerStyle={s.sheetContent}>
        <StationTitle
          name={name ?? ''}
          RightComponent={
            isCounted && <Counter count={availablePortCount} maxCount={totalPortCount} />
          }
        />
        {address ? <Address address={address} position={position} /> : null}
        <ChargingPorts ports={ports} />
        {phoneNumber ? (
          <PhoneNumber
            phoneNumber={phoneNumber}
            onPress={() => callPhone(phoneNumber, 'Unable to call the charging station')}
          />
        ) : null}
        {hours && <OpeningTime timeEntries={hours} />}
      </SheetScrollView>
    </Sheet>
  );
}

/** Reloads the ports. */
function useRefresh(id: number | undefined) {
  const dispatch = useDispatch();
  // Compared with undefined and not by truthiness, so an id of 0 would be loaded as well. Without
  // a station the poll sends nothing.
  const refresh = () => id !== undefined && dispatch(getOCPIStationPorts({ id }));
  usePoll(refresh, { pause: REFRESH_PAUSE, about: id });
}

/** The route starts at the rider's vehicle, if they have one. */
function useWayThere(station: ChargingStation | null) {
  const store = useStore();
  useRouteTo(station ?? undefined, {
    every: REFRESH_PAUSE,
    // Reads the vehicle from the store when it is called, so it sees the latest position and the
    // sheet doesn't render for each change of the vehicle. A vehicle without a position gives
    // undefined, the same as no vehicle.
    origin() {
      const vehicle = selectRentalVehicle(store.getState());
      return hasPosition(vehicle) ? vehicle?.position : undefined;
    },
  });
}

/*
 * Leads the rider from a list of return areas to a station, then opens the booking with both ends
 * set. The chosen area is local state and decides which of the two sheets is shown; the start and
 * end stations come from the store. Both ways out, with a station or with the start station
 * itself, go through the same booking function.
 */
import { useEffect, useState } from 'react';
import type { Branch } from '@/core/records/branch';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useSelector, useStore } from '@/core/store/hooks';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { closeChooseEndStation, openBookingFlow } from '@/map/store/actions';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { EndStationAreasListModal, EndStationChooseStationModal } from './EndStationSheets';
import type { ReturnArea } from './returnAreas';

/** Time for the next sheet to open. */
const SETTLING = 600;
const AREA_ZOOM = 10.5;
const ABOVE_SHEET = 0.02;

/** The choice of the return station: first an area, then a station on the map. */
export function ChooseEndStation() {
  const store = useStore();
  const { moveToLocation, checkForLocationPermission } = useMapScreen();
  const { startStation, endStation } = useSelector(({ map }) => map.chooseEndStationOperation);
  const [area, setArea] = useState<ReturnArea>();
  const close = () => store.dispatch(closeChooseEndStation());
  // The back key ends the whole choice, also from the second sheet; it does not return to the
  // areas.
  useHardwareBack(close);

  useEffect(() => {
    if (!area) return undefined;
    // An area's coordinates have the longitude first, while moveToLocation takes the latitude
    // first.
    const [longitude, latitude] = area.coordinates;
    const show = () =>
      moveToLocation(latitude, longitude, {
        aboveSheet: true,
        zoom: AREA_ZOOM,
        offset: ABOVE_SHEET,
      });
    const timer = setTimeout(show, SETTLING);
    return () => clearTimeout(timer);
  }, [area, moveToLocation]);

  function bookTo(station: Partial<Branch> | null) {
    const state = store.getState();
    // This check comes before the close, so a rider who has to turn on the location first finds
    // the choice still open.
    if (!state.map.isEnabledLocation && selectRentalSettings(state).forceGPS) {
      checkForLocationPermission(true);
      return;
    }
    if (!startStation) return;
    close();
    store.dispatch(
      openBookingFlow({
        station: startStation,
        draft: { endStation: station, branchId: startStation.id ?? '' },
      }),
    );
  }

  // Going on without an area means a return to the start station, so the booking opens at once and
  // the second sheet is skipped.
  return area ? (
    <EndStationChooseStationModal
      stationTitle={area.name}
      endStation={endStation}
      onClose={close}
      onSet={() => bookTo(endStation)}
    />
  ) : (
    <EndStationAreasListModal
      startStation={startStation}
      onClose={close}
      onNext={(chosen) => (chosen ? setArea(chosen) : bookTo(startStation))}
    />
  );
}

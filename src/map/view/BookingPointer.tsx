import { useMemo } from 'react';
import { FIRST_SECTION } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import type { Branch } from '@/core/records/branch';
import { selectBooking } from '@/core/settings/selectors';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { getDirectionAndDistance } from '@/core/utils/position';
import { isProfileIncomplete } from '@/core/utils/profile';
import type { MapFeature } from '@/platform/map/types';
import { getTermsAndConditions, redirection } from '@/signin/store/actions';
import {
  openBookingDialog,
  setBookingState,
  setClearBookingFiltersModalOpen,
  setCustomLocationCoords,
  setInfoDialog,
} from '../store/actions';
import { featureOf, hasPosition } from './features';
import { useMapActions } from './MapActions';
import { Pictures } from './Pictures';
import { selectAvailableStations } from './selectors';
import { isAvailable, markerSize, STATION_LOOK, stationPicture } from './stationPins';

interface Props {
  branch: readonly Branch[];
  /** The stations of the active rental. */
  active?: boolean;
  /** Takes the place of everything that a press does. */
  onClick?(station: Branch): void;
}

/** Stations to book vehicles at. */
export function BookingPointer({ branch, active = false, onClick }: Props) {
  const matches = useSelector(selectAvailableStations);
  const selectedId = useSelector(({ map }) => map.selectedBranch.id);
  const { markerSizeBooking } = useSelector(selectBooking).properties;
  const press = useStationPress();
  const items = useMemo(
    () =>
      branch.filter(hasPosition).map((station) => ({
        feature: featureOf(station),
        picture: stationPicture(station, {
          active,
          selected: station.id === selectedId,
          available: isAvailable(station, matches),
        }),
      })),
    [branch, active, selectedId, matches],
  );
  const look = useMemo(
    () => ({ ...STATION_LOOK, size: markerSize(markerSizeBooking) }),
    [markerSizeBooking],
  );

  return (
    <Pictures
      name={active ? 'rentalStations' : 'bookingLocationSource'}
      place="stations"
      items={items}
      look={look}
      onPress={({ item }: MapFeature<Branch>) => (onClick ? onClick(item) : press(item))}
    />
  );
}

/** The way from a tap on a station to its booking dialog. */
function useStationPress() {
  const dispatch = useDispatch();
  const store = useStore();
  const map = useMapActions();

  function openDialog(station: Branch) {
    const { auth, map: slice } = store.getState();
    if (!slice.isEnabledLocation && auth.settings.rental.forceGPS) {
      map.checkForLocationPermission(true);
      return;
    }
    dispatch(openBookingDialog({ ...station, availableStation: true } as Branch));
    dispatch(setBookingState(FIRST_SECTION));
  }

  return async (station: Branch) => {
    const { isAuthorized } = store.getState().auth;
    if (isAuthorized) {
      if (!isAvailable(station, selectAvailableStations(store.getState()))) {
        dispatch(setClearBookingFiltersModalOpen(true));
        return;
      }
      await map.checkTutorial(undefined, () => openDialog(station));
      await getDirectionAndDistance(station);
      dispatch(getTermsAndConditions({ branchId: station.id }));
    }
    dispatch(setInfoDialog({ type: '', isVisible: false }));
    if (!isAuthorized) NavigationService.navigate('LoginOptions');
    else if (isProfileIncomplete()) dispatch(redirection());
    dispatch(setCustomLocationCoords([null, null]));
    const [longitude, latitude] = station.position.coordinates;
    map.moveToLocation(latitude, longitude, true, true);
  };
}

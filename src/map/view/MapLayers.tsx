/*
 * Decides which layers are on the map, from the app mode, the rental, the selection and the
 * settings in the store. `MapLayers` only splits the work into groups; each group subscribes to
 * the state it needs, so a change renders that group and not the whole map. The press handlers are
 * the only data that come in as props, and they are passed straight on to the zones and points of
 * interest.
 */
import { memo, useDeferredValue } from 'react';
import { FREE_FLOATING, STATION_BASED } from '@/core/constants';
import type { Vehicle } from '@/core/records/vehicle';
import { selectMapSettings } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { deepEqual } from '@/core/utils/values';
import { showAlert } from '@/platform/alert';
import { selectEndBranch, selectRideBooking } from '@/rental/store/rideSheet';
import { useLooks } from '@/ui/theme/useLooks';
import {
  selectAppMode,
  selectBranches,
  selectIsRiding,
  selectRental,
  selectRentalVehicle,
  selectReservedVehicles,
  selectRewardsStations,
  selectSelectedVehicle,
  selectStations,
} from '../store/selectors';
import { BookingPointer } from './BookingPointer';
import { Branches, CustomBookingPointer, Stations } from './BranchLayers';
import { Directions } from './Directions';
import { hasPosition } from './features';
import { PointsOfInterest } from './PointsOfInterest';
import { SelectedPointer, VehiclePointer } from './RiderVehicles';
import { SharingPointerCluster } from './SharingPointerCluster';
import { selectHasOwnPin, selectIsDockingStationSelected } from './selectors';
import { selectIsDottedRouteShown, selectIsRouteShown } from './selectRoutes';
import { UserLocation } from './UserLocation';
import { UserRadarArea } from './UserRadarArea';
import { VehiclePins } from './VehiclePins';
import { ZoneLayers } from './ZoneLayers';

interface ZoneProps {
  /** Called at every press on a zone, to deselect what the rider has chosen. */
  onZonePress(): void;
}

interface Props extends ZoneProps {
  onPointPress(): void;
}

/** Everything that the app draws on the map, in the order of `MAP_STACK`. */
export const MapLayers = memo(function MapLayers({ onZonePress, onPointPress }: Props) {
  useLooks();
  return (
    <>
      <RiderLayers />
      <RouteLayers />
      <ZoneLayers onZonePress={onZonePress} />
      <PlaceLayers />
      <VehicleLayers />
      <PointsOfInterest onPress={onPointPress} />
    </>
  );
});

function RiderLayers() {
  // Both flags are combined inside the selector, so a change of one that leaves the result as it
  // was causes no render.
  const isRadarShown = useSelector(
    ({ map, auth }) => map.radar.isOpenRadarModal && auth.settings.radar.active,
  );
  const isLocated = useSelector(({ map }) => map.isEnabledLocation);
  const { hideUserMapLocation, hideUserDirectionArrow } = useSelector(selectMapSettings);
  return (
    <>
      {isRadarShown && <UserRadarArea />}
      {isLocated && !hideUserMapLocation && (
        <UserLocation hideUserDirection={hideUserDirectionArrow} />
      )}
    </>
  );
}

function RouteLayers() {
  const isShown = useSelector(selectIsRouteShown);
  const isDottedShown = useSelector(selectIsDottedRouteShown);
  return (
    <>
      {isShown && <Directions />}
      {isDottedShown && <Directions alternativeStyle />}
    </>
  );
}

/**
 * Kept outside the component, so that `BookingPointer` gets the same function at every render.
 */
const explainReturn = () =>
  showAlert(strings('Bookings.infoAlertTitle'), strings('Bookings.infoAlertMessage'));

/** Operating areas and stations. */
function PlaceLayers() {
  const mode = useSelector(selectAppMode);
  const isRiding = useSelector(selectIsRiding);
  // Any rental record counts here, whatever `isRiding` says about it.
  const holdsVehicle = useSelector(selectRental) !== undefined;
  const { active: areRewardsActive } = useSelector(selectRewardsStations);
  const { branchImages } = useSelector(({ auth }) => auth.settings['map.clusterImage']);
  const stations = useSelector(selectStations);
  // In the `STATION_BASED` mode the two pointers exclude each other: during a ride at most the one
  // return station is drawn, otherwise the whole list. The reward stations depend on the rental
  // alone and can appear in either mode.
  return (
    <>
      {holdsVehicle && areRewardsActive && <Stations />}
      {mode === FREE_FLOATING && branchImages && <Branches />}
      {mode === STATION_BASED && isRiding && <RentalStation />}
      {mode === STATION_BASED && !isRiding && <BookingPointer branch={stations} />}
      <CustomBookingPointer />
    </>
  );
}

/** Where a booked ride has to end; undefined if that is the rider's own pin. */
function selectReturnStation(state: RootState) {
  // The end branch of the booking comes first, then the branch of the rental. With an end branch 5
  // and a rental from branch 4, the result is station 5. A booking without an end branch but with
  // a start position must leave before the fallback, or the rental's branch would be shown as the
  // place of return.
  const end = selectEndBranch(state);
  if (!end && selectRideBooking(state)?.startPosition) return undefined;
  const branchId = end?.id ?? selectRental(state)?.branchId;
  // An id that is not among the loaded branches gives undefined too, and `RentalStation` then
  // draws nothing.
  return selectBranches(state).find(({ id }) => id === branchId);
}

function RentalStation() {
  const station = useSelector(selectReturnStation);
  return station && <BookingPointer active branch={[station]} onClick={explainReturn} />;
}

function VehicleLayers() {
  const isRiding = useSelector(selectIsRiding);
  // The group, the pins and the selected vehicle belong to the street mode and disappear as soon
  // as a ride starts.
  const showsStreet = useSelector(selectAppMode) === FREE_FLOATING && !isRiding;
  const isStationSelected = useSelector(selectIsDockingStationSelected);
  // Deferred, so that the sheet opens first. `VehiclePins` defers it too, so that no pin is missing or drawn twice.
  const selected = useDeferredValue(useSelector(selectSelectedVehicle));
  // Asks about the deferred vehicle, not the one now in the store, so that this answer and the
  // vehicle drawn below belong to the same selection.
  const hasOwnPin = useSelector((state) => selectHasOwnPin(state, selected));
  return (
    <>
      {isRiding && <RentedVehicle />}
      {showsStreet && <SharingPointerCluster />}
      {showsStreet && <VehiclePins />}
      {showsStreet && hasOwnPin && !isStationSelected && (
        <SelectedPointer
          selectedSharingVehicle={selected as Vehicle}
          nameShape="selectedShape"
          place="selectedVehicle"
        />
      )}
      <ReservedVehicles selectedId={isRiding ? undefined : selected.id} />
    </>
  );
}

/**
 * The vehicle with `selectedId` is left out, so that it does not get a second pointer on top of
 * the one for the selection. During a ride the caller passes undefined, and no vehicle is left
 * out.
 */
function ReservedVehicles({ selectedId }: { selectedId?: number }) {
  // `filter` makes a new array at every run. Without `deepEqual` the selector would seem changed
  // after every action, and all the pointers would render again.
  const vehicles = useSelector(
    (state) => selectReservedVehicles(state).filter((vehicle) => selectHasOwnPin(state, vehicle)),
    deepEqual,
  );
  return vehicles
    .filter(({ id }) => id !== selectedId)
    .map((vehicle) => (
      <SelectedPointer
        key={vehicle.id}
        selectedSharingVehicle={vehicle}
        nameShape={`reservationShape ${vehicle.id}`}
        place="reservedVehicle"
      />
    ));
}

function RentedVehicle() {
  const vehicle = useSelector(selectRentalVehicle);
  const startPosition = useSelector((state) => selectRental(state)?.startPosition);
  const navigateToStart = useSelector(({ map }) => map.navigateToStart);
  // A rented vehicle can be without a position, and then there is no point at which to draw it.
  if (!vehicle || !hasPosition(vehicle)) return null;
  return (
    <VehiclePointer
      vehicle={vehicle}
      startPosition={startPosition}
      navigateToStart={navigateToStart}
    />
  );
}

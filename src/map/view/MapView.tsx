/*
 * Connects the platform map to the store and turns its events into actions. A move raises the flag
 * `isRegionChange` at its first frame; when the map rests, `idle` searches the new region only if
 * the flag is still up, and lowers it. Presses lower the flag as well and close what is open, so a
 * tap starts no search. The handlers share the refs of the map screen with its sheets and camera.
 */
import { type PropsWithChildren, useEffect, useMemo, useState } from 'react';
import { FIRST_SECTION, TUTORIAL_TYPES } from '@/core/constants';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { distance } from '@/core/utils/geometry';
import { isEmpty } from '@/core/utils/values';
import { MapView as PlatformMap } from '@/platform/map';
import type { MapPlacement } from '@/platform/map/types';
import { navigateToCustomTutorial } from '@/tutorials/selection';
import { Images } from '@/ui/images';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import {
  closeBookingDialog,
  closeReservationExtensionModal,
  getAllVehicles,
  getPointsOfInterest,
  openActiveBookingDialog,
  selectPointsOfInterest,
  selectSharingVehicle,
  setBookingState,
  setInfoDialog,
  setRegionChanges,
  setRegionInfo,
} from '../store/actions';
import {
  selectFirstCenter,
  selectFirstZoom,
  selectMapCenterCoordinates,
  selectSelectedVehicle,
  selectStyleAddress,
} from '../store/selectors';
import type { Circle } from '../store/state';
import { MapLayers } from './MapLayers';
import { MAP_STACK } from './stack';
import { useStationMode } from './useStationMode';

/**
 * Outside the component, so the map gets the same object at every render.
 */
const PICTURES = {
  vehiclePin: Images.vehiclePin,
  stationPin: Images.defaultBookingMarker,
  branchDefault: Images.branchDefault,
  headingIcon: Images.headingIcon,
  selectPin: Images.selectPin,
};

/** The map and the app's start calculate slightly different extents for the same view. */
const isSamePlace = (one: Circle, other: Circle) =>
  (['latitude', 'longitude', 'rad'] as const).every(
    (name) => Math.abs(one[name] - other[name]) < 1e-5,
  );

/** The map with everything that the app draws on it. `children` are other domains' layers. */
export function MapView({ children }: PropsWithChildren) {
  const dispatch = useDispatch();
  const store = useStore();
  const styleAddress = useSelector(selectStyleAddress);
  const zoom = useSelector(selectFirstZoom);
  // Read once at the mount, so later changes in the store leave the starting centre alone.
  const [center] = useState(() => selectFirstCenter(store.getState()));
  const { mapRef, cameraRef, isFollowing, pointOfInterestRef, dockingStationRef, findCoordinates } =
    useMapScreen();

  useEffect(() => {
    const { tutorials, settings } = store.getState().auth;
    navigateToCustomTutorial(
      tutorials.tutorialsList,
      TUTORIAL_TYPES.APP_START,
      settings.tutorial.mandatory,
    );
  }, [store]);
  useStationMode();

  // The handlers read the store at the moment of the event, not through `useSelector`. They are
  // never out of date, need no render when the state changes, and keep the memoised `MapLayers`
  // from rendering again.
  const handlers = useMemo(() => {
    const letGo = () => {
      // With nothing selected, an empty selection is not sent, so a plain tap causes no needless
      // action.
      if (!isEmpty(selectSelectedVehicle(store.getState()))) dispatch(selectSharingVehicle({}));
    };

    function closePointSheet() {
      const { pointsOfInterest, OCPIStations } = store.getState().map;
      // Points of interest and OCPI stations have separate selections but share one sheet, so
      // either of them is enough to close it.
      if (!pointsOfInterest.selectedPoint && !OCPIStations.selectedPoint) return;
      const sheet = pointOfInterestRef.current;
      // A sheet deselects its point itself, once it has slid out.
      if (sheet) sheet.close();
      else dispatch(selectPointsOfInterest(null));
    }

    function closeLegend() {
      if (store.getState().map.infoDialog.isVisible)
        dispatch(setInfoDialog({ type: '', isVisible: false }));
    }

    return {
      press() {
        // Has to come first: it makes an idle event that follows the tap return early.
        dispatch(setRegionChanges(false));
        const state = store.getState();
        const { map } = state;
        // Closing the dialog also puts the booking back to its first section, so that it does not
        // reopen halfway through.
        if (map.openBookingDialog) {
          dispatch(closeBookingDialog());
          dispatch(setBookingState(FIRST_SECTION));
        }
        // While a point is selected, the press closes the point's sheet and leaves the active
        // booking dialog open; that dialog goes only at a press with no point selected.
        const isPointSelected =
          map.pointsOfInterest.selectedPoint || map.OCPIStations.selectedPoint;
        if (map.isOpenActiveBookingDialog && !isPointSelected)
          dispatch(openActiveBookingDialog(false));
        letGo();
        closeLegend();
        if (map.isOpenReservationExtensionModal) dispatch(closeReservationExtensionModal());
        closePointSheet();
        if (state.docking.selectedDockingStation) dockingStationRef.current?.close();
      },
      pressZone() {
        // Sent even if nothing is selected, unlike in `letGo`.
        dispatch(selectSharingVehicle({}));
        closeLegend();
        closePointSheet();
        dockingStationRef.current?.close();
      },
      pressPoint: letGo,
      // Lets go of the vehicle and the legend but leaves dialogs and sheets open.
      longPress() {
        dispatch(setRegionChanges(false));
        letGo();
        dispatch(setInfoDialog({ type: '', isVisible: false }));
      },
      /** Called with every frame of a move; only the first is dispatched. */
      cameraChanged(isByHand: boolean) {
        // Only the rider's hand ends the following; a move that the app makes keeps it on. As a
        // ref, it changes without a render.
        if (isByHand) isFollowing.current = false;
        if (!store.getState().map.isRegionChange) dispatch(setRegionChanges(true));
      },
      idle({ center, bounds: { northEast, southWest } }: MapPlacement) {
        // The flag is down if no move came before or if a press has cleared it, and then there is
        // nothing new to load.
        if (!store.getState().map.isRegionChange) return;
        dispatch(setRegionChanges(false));
        // The distance between two opposite corners, thus the whole diagonal of the view. Corners
        // are longitude, latitude, while `distance` gets the latitude first.
        const rad = distance(northEast[1], northEast[0], southWest[1], southWest[0]);
        // Must be stored before the requests below. It is skipped if latitude, longitude and `rad`
        // each differ by less than 0.00001 from the stored region; the requests go out in either
        // case.
        const region = { longitude: center[0], latitude: center[1], rad };
        // With the same region, the request is the same too, and joins one that is already running.
        if (!isSamePlace(region, selectMapCenterCoordinates(store.getState()))) {
          dispatch(setRegionInfo(region));
        }
        dispatch(getPointsOfInterest());
        dispatch(getAllVehicles());
        dispatch(setInfoDialog({ type: '', isVisible: false }));
      },
      loadStart: () => void findCoordinates(true, false),
    };
  }, [dispatch, store, isFollowing, pointOfInterestRef, dockingStationRef, findCoordinates]);

  return (
    <PlatformMap
      styleAddress={styleAddress}
      center={center}
      zoom={zoom}
      stack={MAP_STACK}
      pictures={PICTURES}
      mapRef={mapRef}
      cameraRef={cameraRef}
      onPress={handlers.press}
      onLongPress={handlers.longPress}
      onCameraChanged={handlers.cameraChanged}
      onIdle={handlers.idle}
      onLoadStart={handlers.loadStart}
    >
      <MapLayers onZonePress={handlers.pressZone} onPointPress={handlers.pressPoint} />
      {children}
    </PlatformMap>
  );
}

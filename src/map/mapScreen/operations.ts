import type { Store } from '@reduxjs/toolkit';
import type { RefObject } from 'react';
import { height } from '@/core/config';
import { NavigationService } from '@/core/navigation';
import type { Vehicle } from '@/core/records/vehicle';
import { selectRentalSettings } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { getDirectionAndDistance, getPosition } from '@/core/utils/position';
import { isProfileIncomplete, owesProfile } from '@/core/utils/profile';
import { showAlert } from '@/platform/alert';
import type { MapCamera, MapHandle, Position } from '@/platform/map/types';
import { getTermsAndConditionsByVehicle, redirection } from '@/signin/store/actions';
import { isAuthorized, selectRoaming } from '@/signin/store/selectors';
import {
  getDirectionReset,
  getRentalRequirements,
  openSharingModal,
  selectSharingVehicle,
} from '../store/actions';
import { isActive } from '../store/rentals/heldRental';
import {
  isNamedBy,
  selectAllRentals,
  selectFirstZoom,
  selectIsMapIdle,
  selectIsRiding,
  selectIsVehicleSheetOpen,
  selectRental,
  selectSelectedVehicle,
  selectVehicleList,
} from '../store/selectors';
import { hasPosition } from '../view/features';
import { selectRidesForBusiness } from '../view/selectors';
import { requestLocation } from './permission';

const CAMERA_DURATION = 800;
/** Degrees by which the camera aims south of a place, so that the place shows above the sheets. */
const SHEET_OFFSET = 0.0018;
const HOME_ZOOM = 11;
/** Points by which a place has to be above its sheet, so that neither the sheet nor a floating pill hides the pin. */
const PIN_ROOM = 40;

const degreesPerPoint = (latitude: number, zoom: number) =>
  (360 * Math.cos((latitude * Math.PI) / 180)) / (512 * 2 ** zoom);

/**
 * Points above the middle of the screen where a place shows best: in the middle of what the sheet leaves free, or a
 * little lower, because the header covers the top and the pin stands above its place.
 */
const middleAbove = (sheet: number) => sheet / 2 - 45;

/** Degrees by which the camera has to aim south of a place to keep it in sight above a sheet and its pills. */
const clearanceOf = (sheet: number, latitude: number, zoom: number) =>
  sheet < height / 2 - 110 ? 0 : middleAbove(sheet) * degreesPerPoint(latitude, zoom);

/** A roaming rider who has not read the notice about roaming yet sees the home city first. */
function selectHome(state: RootState) {
  const roaming = selectRoaming(state);
  const home = roaming.firstBillableBranchMapPosition;
  const isAway = roaming.isRoamingChecked && roaming.isUserInRoaming && !roaming.roamingInfoRead;
  const place = home && 'coordinates' in home ? home : undefined;
  return isAway && hasPosition({ position: place }) ? place?.coordinates : undefined;
}

/** The place of the ride's vehicle, else of the vehicle with the open sheet. */
function selectWatchedPlace(state: RootState) {
  const rental = selectRental(state);
  if (isActive(rental)) return rental.vehicle?.position?.coordinates;
  if (!selectIsVehicleSheetOpen(state)) return undefined;
  return selectSelectedVehicle(state).position?.coordinates;
}

interface Surroundings {
  store: Pick<Store<RootState>, 'getState' | 'dispatch'>;
  mapRef: RefObject<MapHandle | null>;
  cameraRef: RefObject<MapCamera | null>;
  isFollowing: RefObject<boolean>;
  /** The height of the open sheet. */
  selectSheetHeight: (state: RootState) => number;
}

export interface LinkedVehicle {
  vehicleId?: string;
  vehicleCode?: string;
  /** For vehicles chosen on the partner platform, which knows its riders. */
  skipsProfile?: boolean;
}

/** The link's vehicle if the rider holds it, because the list of free vehicles leaves those out. */
const selectOwnVehicle = (state: RootState, link: LinkedVehicle) =>
  selectAllRentals(state)
    .flatMap(({ vehicle }) => vehicle ?? [])
    .find(isNamedBy(link));

/** The link's vehicle, as far as the map knows it. */
export const selectLinkedVehicle = (state: RootState, link: LinkedVehicle) =>
  selectOwnVehicle(state, link) ?? selectVehicleList(state).find(isNamedBy(link));

/** During a ride no other vehicle can be taken. If the link names one, tells the rider so and returns true. */
export function isKeptByRide(state: RootState, link: LinkedVehicle): boolean {
  const isNamed = link.vehicleId || link.vehicleCode;
  if (!isNamed || !selectIsRiding(state) || selectOwnVehicle(state, link)) return false;
  showAlert(strings('Map.isRiding'), strings('Map.isRidingHint'));
  return true;
}

/** Whether the rider has to complete their profile before choosing a vehicle. */
export const isKeptByProfile = (state: RootState) =>
  owesProfile() && !selectRidesForBusiness(state);

/** Booking needs a sign-in and a complete profile. If one is missing, leads the rider there and returns true. */
export function isKeptByGates({ getState, dispatch }: Surroundings['store']): boolean {
  if (!isAuthorized(getState())) NavigationService.navigate('LoginOptions');
  else if (isProfileIncomplete()) dispatch(redirection());
  else return false;
  return true;
}

interface CameraMove {
  aboveSheet?: boolean;
  /** From afar, to the usual zoom. */
  zoomsIn?: boolean;
  zoom?: number;
  /** How far above the middle the place shows, in degrees. */
  offset?: number;
}

/** The map screen's operations, for everything on and over the map. */
export function createMapOperations({
  store,
  mapRef,
  cameraRef,
  isFollowing,
  selectSheetHeight,
}: Surroundings) {
  /** The target of the camera's last move. */
  let move = { center: [0, 0] as Position, zoom: 0, end: 0 };

  function moveToLocation(
    latitude: number,
    longitude: number,
    { aboveSheet = false, zoomsIn = false, zoom, offset = SHEET_OFFSET }: CameraMove = {},
  ): void {
    const present = mapRef.current?.getPlacement()?.zoom;
    const standard = selectFirstZoom(store.getState());
    const zooms = zoom !== undefined || present === undefined || (zoomsIn && present < standard);
    const level = zooms ? (zoom ?? standard) : present;
    const clearance = clearanceOf(selectSheetHeight(store.getState()), latitude, level);
    // A rider who has zoomed in keeps the view, unless a tall sheet would hide the place.
    const center = [longitude, latitude - (zooms && aboveSheet ? offset : clearance)] as const;
    move = { center, zoom: level, end: Date.now() + CAMERA_DURATION };
    cameraRef.current?.moveTo({ center, ...(zooms && { zoom: level }), duration: CAMERA_DURATION });
  }

  /**
   * Moves a place out from under its sheet, into the middle of the free part. If the sheet already hid it at its old
   * height, `before`, the rider has moved the map meanwhile, and the view stays.
   */
  function keepInSight([longitude, latitude]: Position, sheet: number, before = 0): void {
    const view = Date.now() < move.end ? move : mapRef.current?.getPlacement();
    if (!view) return;
    const scale = degreesPerPoint(latitude, view.zoom);
    const isHiddenBy = (points: number) =>
      latitude < view.center[1] + (points + PIN_ROOM - height / 2) * scale;
    if (!isHiddenBy(sheet) || (before > 0 && isHiddenBy(before))) return;
    const offset = middleAbove(sheet) * scale;
    moveToLocation(latitude, longitude, { aboveSheet: true, zoom: view.zoom, offset });
  }

  async function checkForLocationPermission(prompt = false): Promise<void> {
    const state = store.getState();
    const { forceGPS } = selectRentalSettings(state);
    if (!prompt && !selectIsMapIdle(state)) return;
    await requestLocation({ forceGPS, isEnabled: state.map.isEnabledLocation }, prompt);
  }

  /** Finds the rider and shows their place. `prompt`: the rider has asked for it. Returns false if it isn't found. */
  async function findCoordinates(moves: boolean, prompt: boolean): Promise<boolean> {
    // The camera follows a ride only, not a station or a reserved vehicle.
    if (prompt) isFollowing.current = isActive(selectRental(store.getState()));
    if (isAuthorized(store.getState()) || prompt) await checkForLocationPermission(prompt);
    const state = store.getState();
    const home = selectHome(state);
    if (home) {
      if (moves) moveToLocation(home[1], home[0], { zoom: HOME_ZOOM });
      return true;
    }
    if (!state.map.isEnabledLocation || !moves) return true;
    // If the position can't be found, the map stays where it is.
    const fix = await getPosition().catch(() => undefined);
    if (!fix) return false;
    // Meanwhile a ride may have begun, or a link opened a vehicle. That stays in view, unless the rider has asked.
    const watched = prompt ? undefined : selectWatchedPlace(store.getState());
    const [longitude, latitude] = watched ?? [fix.coords.longitude, fix.coords.latitude];
    moveToLocation(latitude, longitude, { zoomsIn: true });
    return true;
  }

  /** Opens the link's vehicle if the map knows it or it was `found` elsewhere. */
  function findAndOpenVehicle(link: LinkedVehicle, found?: Vehicle): void {
    const state = store.getState();
    const vehicle = selectLinkedVehicle(state, link) ?? found;
    if (!vehicle) return;
    if (isAuthorized(state)) {
      store.dispatch(getTermsAndConditionsByVehicle({ vehicleId: vehicle.id }));
    }
    if (isKeptByProfile(state) && !link.skipsProfile) {
      store.dispatch(redirection());
      return;
    }
    const { branchId, categoryId } = vehicle;
    if (isAuthorized(state) && branchId && categoryId) {
      store.dispatch(getRentalRequirements(branchId, categoryId));
    }
    store.dispatch(getDirectionReset());
    store.dispatch(selectSharingVehicle(vehicle));
    store.dispatch(openSharingModal(true));
    if (hasPosition(vehicle)) {
      const [longitude, latitude] = vehicle.position.coordinates;
      moveToLocation(latitude, longitude, { zoomsIn: true });
    }
    getDirectionAndDistance(vehicle);
  }

  return {
    moveToLocation,
    keepInSight,
    checkForLocationPermission,
    findCoordinates,
    findAndOpenVehicle,
  };
}

export type MapOperations = ReturnType<typeof createMapOperations>;

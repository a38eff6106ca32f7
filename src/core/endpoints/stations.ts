/*
 * Reads docking stations, charging stations and points of interest, all below the address in
 * `DOCKING_STATIONS`. That constant contains slashes, which `path` would escape as part of a
 * value, so the addresses are plain templates and only the ids go through `pathSegment`.
 */
import { network } from '../client/network';
import { DOCKING_STATIONS } from '../client/paths';
import type { PointOfInterest, PointOfInterestCategory } from '../records/branch';
import type { ChargingStation, DockingStation, DockingVehicleStatus } from '../records/station';
import { pathSegment } from './path';

export const getDockingStationsApi = () =>
  network.get<DockingStation[]>(`${DOCKING_STATIONS}/stations`);

/** No rider waits for the answer, which may be a refusal if the vehicle belongs to no station. */
export const getDockingStationsVehicleStatusApi = async (vehicleId: number) =>
  network.get<DockingVehicleStatus>(
    `${DOCKING_STATIONS}/vehicles/${pathSegment(vehicleId)}`,
    undefined,
    'app',
  );

export const getSmartStationCategoriesApi = () =>
  network.get<PointOfInterestCategory[]>(`${DOCKING_STATIONS}/categories`);

/**
 * The caller's values are spread over the defaults: with `rad: 1000` the radius is 1000 and `size`
 * stays 200. An explicit `undefined` would also replace a default, so leave the key out instead.
 */
export const getOCPIStationsApi = (query: {
  lat: number | string;
  lng: number | string;
  rad?: number;
  size?: number;
}) =>
  network.get<ChargingStation[]>(`${DOCKING_STATIONS}/stations`, {
    stationType: 'OCPI',
    rad: 5000,
    size: 200,
    ...query,
  });

export const getOCPIStationByIdApi = async ({ id }: Pick<ChargingStation, 'id'>) =>
  network.get<ChargingStation>(`${DOCKING_STATIONS}/stations/${pathSegment(id)}`);

/**
 * Unlike the charging stations, this has no default radius or size; the caller must give both. The
 * three fixed filters are not part of the query's type.
 */
export const getPointsOfInterestApi = (query: {
  lat: number;
  lng: number;
  rad: number;
  size: number;
}) =>
  network.get<PointOfInterest[]>(`${DOCKING_STATIONS}/pois`, {
    app: true,
    enabled: true,
    'category.enabled': true,
    ...query,
  });

/*
 * Turns requests for branches, vehicles, categories, places and radars into calls of `network`,
 * and returns its promise without touching the answer. Ids become steps of the address through
 * `path`, while filters are handed over as a query object. `path` throws on a value such as `..`,
 * so the functions that use it are `async`: their callers get a rejected promise instead of an
 * exception at the call.
 */
import { buildValues } from '@/platform/buildValues';
import type { Asker } from '../client/errorStep';
import { network } from '../client/network';
import { getQueryString, type QueryParameters } from '../client/query';
import type { PlaceResult } from '../records/booking';
import type { Branch, PromotionArea, Radar, RadarChange, RadarRequest } from '../records/branch';
import type { Vehicle, VehicleAttributeGroup, VehicleCategory } from '../records/vehicle';
import { path } from './path';

/** The public routing service; the caller appends its query. */
export const ROUTE_SERVICE = `${buildValues.ROUTE_SERVICE_URL}/api/1/route?`;

/** Goes straight to the map provider, without any of the tenant's headers. */
export const searchPlacesApi = async (text: string, query: QueryParameters) =>
  network.customRequest<{ features: PlaceResult[] }>(
    'GET',
    `${buildValues.PLACE_SEARCH_URL}/geocoding/v5/mapbox.places/${encodeURIComponent(text)}.json?${getQueryString(query)}`,
    undefined,
  );

/**
 * `asker` is the third argument of `network.get`, so `undefined` has to fill the place of the
 * query.
 */
export const getBranchApi = (asker?: Asker) => network.get<Branch[]>('/branches', undefined, asker);

export const getIntersectableBranchesApi = async (branchId: number) =>
  network.get<Branch[]>(path`/branches/${branchId}/intersectable`);

/**
 * The backend's key is `branchId`, so the parameter is renamed on the way.
 */
export const getPromotionBranchApi = ({ promotionBranchId }: { promotionBranchId: number }) =>
  network.get<PromotionArea[]>('/promotions', { branchId: promotionBranchId });

/** `rad` in statute miles. */
export const getAllVehiclesApi = (query: {
  lat: number;
  lng: number;
  rad: number;
  categoryId?: number[];
}) => network.get<Vehicle[]>('/vehicles', query);

export const getVehicleByIdApi = async ({ vehicleId }: { vehicleId: number }) =>
  network.get<Vehicle>(path`/vehicles/${vehicleId}`);

export const vehiclesCategoriesApi = (query?: { branchId: number }, asker?: Asker) =>
  network.get<VehicleCategory[]>('/vehicles/categories', query, asker);

export const getFilterVehicleAttributes = () =>
  network.get<VehicleAttributeGroup[]>('/vehicle-attributes');

/** The first one is active. */
export const getActiveRadarApi = () => network.get<Radar[]>('/radars');

export const postRadarDataApi = (radar: RadarRequest) => network.post<Radar>('/radars', radar);

/**
 * Takes `id` out of the changes, so that it appears only in the address: for id 4, the request
 * goes to `/radars/4` and the body holds just the remaining fields.
 */
export const patchRadarDataApi = async ({ id, ...changes }: RadarChange) =>
  network.patch<Radar>(path`/radars/${id}`, changes);

/**
 * Without `isByItself` the request counts as the rider's; only `true` marks it as the app's own.
 * The `undefined` before it stands for the missing body.
 */
export const deleteRadarApi = async ({ id, isByItself }: { id: number; isByItself?: boolean }) =>
  network.delete(path`/radars/${id}`, undefined, isByItself ? 'app' : 'rider');

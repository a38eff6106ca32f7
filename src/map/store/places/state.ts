import type { Branch, PointOfInterest, PromotionArea } from '@/core/records/branch';
import type { ChargingStation } from '@/core/records/station';
import type { DirectionRequest } from '@/core/store/actions';
import { idleWith } from '@/core/store/operation';

/** Centre and extent in statute miles; an extent of 0 is not known yet. */
export interface Circle {
  latitude: number;
  longitude: number;
  rad: number;
}

/** The routing service's answer. */
export interface Direction {
  paths?: { points: string; time?: number }[];
}

export const placesState = () => ({
  isEnabledLocation: false,
  inProgress: false,
  branch: [] as Branch[],
  errors: '' as unknown,
  /** The rider is moving the map. */
  isRegionChange: false,
  regionInfo: { latitude: 0, longitude: 0, rad: 0 } as Circle,
  promotionBranch: idleWith({ polygons: [] as PromotionArea[] }),
  /** "latitude;longitude". */
  setPosition: idleWith({ position: '' }),
  getDirection: {
    inProgress: false,
    direction: {} as Direction,
    errors: null as unknown,
    showDirection: false,
  },
  /** The ends of the route that is shown or being loaded. */
  routeEnds: null as DirectionRequest | null,
  navigateToStart: false,
  /** Walking time of the last route in minutes. */
  duration: 0,
  /** When empty, all branches are drawn. */
  intersectableBranches: [] as Pick<Branch, 'id'>[],
  selectedVehicleBranchId: null as number | null,
  pointsOfInterest: {
    inProgress: false,
    pointsData: [] as PointOfInterest[],
    errors: {} as unknown,
    selectedPoint: null as PointOfInterest | null,
  },
  OCPIStations: {
    inProgress: false,
    pointsData: [] as ChargingStation[],
    errors: {} as unknown,
    selectedPoint: null as ChargingStation | null,
  },
});

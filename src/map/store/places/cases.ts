/*
 * Folds place actions into the map slice, where each payload lands in its own field. The route is
 * spread over two fields: `routeEnds` is set as soon as a route is asked for, `getDirection` holds
 * the answer, and forgetWay resets both. The rental cases call forgetWay as well, when a ride
 * begins. Lists that are loaded again pass through keepEqual together with the held ones.
 */
import { begin, fail, idleWith, keepEqual } from '@/core/store/operation';
import * as actions from '../actions';
import type { MapCases, MapState } from '../state';

/**
 * Clears the ends and the answer together, since ends without a route would still match in
 * selectOCPIStation. `duration` keeps the last walking time.
 */
export function forgetWay(state: MapState) {
  state.routeEnds = null;
  state.getDirection = { inProgress: false, direction: {}, errors: null, showDirection: false };
}

/** The map's region, the rider's place, the route, branches, zones and points. */
export function foldPlaces(cases: MapCases) {
  cases
    .addCase(actions.setPosition, begin('setPosition'))
    .addCase(actions.setPositionFail, fail('setPosition'))
    .addCase(actions.getPromotionBranch, begin('promotionBranch'))
    .addCase(actions.getPromotionBranchFail, fail('promotionBranch'));

  cases
    .addCase(actions.setRegionInfo, (state, { payload }) => {
      // Merges into the held circle, because the payload may lack some of its fields.
      Object.assign(state.regionInfo, payload);
    })
    .addCase(actions.setRegionChanges, (state, { payload }) => {
      state.isRegionChange = payload;
    })
    .addCase(actions.checkLocationPermissionMap, (state, { payload }) => {
      state.isEnabledLocation = payload;
    })
    .addCase(actions.setPositionSuccess, (state, { payload }) => {
      // Replaces the whole operation instead of its position alone, so nothing of an earlier
      // attempt is left in it.
      state.setPosition = idleWith({ position: payload });
    })
    .addCase(actions.getDirection, (state, { payload }) => {
      // The ends are known before the answer comes, so deselecting a station can also drop a route
      // that is still loading.
      state.routeEnds = payload;
      state.getDirection.inProgress = true;
    })
    .addCase(actions.getDirectionSuccess, (state, { payload }) => {
      // `routeEnds` is left alone here and goes on naming the route that is now shown.
      state.getDirection = {
        inProgress: false,
        direction: payload,
        errors: null,
        showDirection: true,
      };
    })
    .addCase(actions.getDirectionFail, (state, { payload }) => {
      state.routeEnds = null;
      // The old `direction` stays in the state after a failure; `showDirection` is what says that
      // it must not be drawn.
      Object.assign(state.getDirection, {
        inProgress: false,
        errors: payload,
        showDirection: false,
      });
    })
    .addCase(actions.getDirectionReset, forgetWay)
    .addCase(actions.setDuration, (state, { payload }) => {
      state.duration = payload.duration;
    })
    .addCase(actions.setNavigateToStart, (state, { payload }) => {
      state.navigateToStart = payload;
    });

  cases
    .addCase(actions.getBranch, (state) => {
      state.inProgress = true;
    })
    .addCase(actions.getBranchSuccess, (state, { payload }) => {
      state.inProgress = false;
      // selectStations is memoized on this reference, so a needless new array would make it filter
      // the branches again.
      state.branch = keepEqual(state.branch, payload);
    })
    .addCase(actions.getBranchFail, (state, { payload }) => {
      state.inProgress = false;
      // The end-of-rental requirements write to this same `errors` field. The branches already
      // loaded are kept.
      state.errors = payload;
    })
    .addCase(actions.getPromotionBranchSuccess, (state, { payload }) => {
      state.promotionBranch = idleWith({
        polygons: keepEqual(state.promotionBranch.polygons, payload),
      });
    })
    .addCase(actions.getIntersectableBranchesSuccess, (state, { payload }) => {
      state.intersectableBranches = payload.intersectableBranches;
      state.selectedVehicleBranchId = payload.branchId;
    })
    .addCase(actions.getIntersectableBranchesFail, (state) => {
      // An empty list means that all branches are drawn. `selectedVehicleBranchId` keeps its
      // value, and the error isn't stored.
      state.intersectableBranches = [];
    });

  cases
    .addCase(actions.getPointsOfInterestSuccess, (state, { payload }) => {
      const { pointsOfInterest } = state;
      // `pointsOfInterest` is a draft of the nested object, so assigning to its property changes
      // the state. A destructured plain value would not.
      pointsOfInterest.pointsData = keepEqual(pointsOfInterest.pointsData, payload.pointsData);
    })
    .addCase(actions.getPointsOfInterestFail, (state, { payload }) => {
      state.pointsOfInterest.errors = payload;
    })
    .addCase(actions.selectPointsOfInterest, (state, { payload }) => {
      state.pointsOfInterest.selectedPoint = payload;
    })
    .addCase(actions.getOCPIStationsSuccess, (state, { payload }) => {
      state.OCPIStations.pointsData = keepEqual(state.OCPIStations.pointsData, payload.pointsData);
    })
    .addCase(actions.getOCPIStationsFail, (state, { payload }) => {
      state.OCPIStations.errors = payload;
    })
    .addCase(actions.selectOCPIStation, (state, { payload }) => {
      // Must be read before `selectedPoint` is overwritten below. Coordinates have the longitude
      // first: for a station at [21, 52] and a route with startLng 21, a null payload forgets the
      // route, while choosing another station leaves it.
      const left = state.OCPIStations.selectedPoint?.position?.coordinates;
      // The route to a charging station disappears when the station is deselected, also during a ride.
      if (!payload && left && state.routeEnds?.startLng === left[0]) forgetWay(state);
      state.OCPIStations.selectedPoint = payload;
    })
    .addCase(actions.setOCPIStationPorts, ({ OCPIStations: stations }, { payload }) => {
      // A late answer must not open a sheet that the rider has closed.
      if (stations.selectedPoint?.id !== payload.id) return;
      // With station 7 selected, ports for 7 get here and those for 8 don't. With none selected
      // the id is undefined, which stops the answer too.
      stations.selectedPoint = keepEqual(stations.selectedPoint, payload);
    });
}

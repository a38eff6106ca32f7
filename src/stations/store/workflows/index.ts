/*
 * Connects the actions for docks, chargers and pick-ups to the workflows that carry them out.
 */
import { every, latest, leading } from '@/core/store/listeners';
import * as map from '@/map/store/actions';
import * as actions from '../actions';
import { getOCPIStationById$, scheduleGetOCPIStations$ } from './charging';
import * as docking from './docking';
import * as pickUp from './pickUp';

export function* stationsSagas() {
  yield* latest(actions.getDockingStations, docking.getDockingStations$);
  // Two categories may load side by side, and both answers are needed.
  yield* every(actions.getStationCategoryData, docking.getStationCategoryData$);
  yield* latest(actions.getDockingStationVehicleStatus, docking.getDockingStationVehicleStatus$);
  yield* latest(actions.scheduleDockingStation, docking.scheduleDockingStations$);

  yield* latest(map.getOCPIStations, scheduleGetOCPIStations$);
  yield* latest(map.getOCPIStationPorts, getOCPIStationById$);

  yield* latest(map.getActivebookingVehicle, pickUp.getActiveBookingVehicle$);
  yield* leading(map.getPickUpVehicle, pickUp.getPickUpVehicle$);
  // A group puts the action for its next booking while the run for the previous one is still going
  // on, so runs are told apart by booking id.
  yield* leading(map.pickUpVehicle, pickUp.pickUpVehicle$, {
    about: ({ payload }) => payload.bookingId,
  });
  yield* leading(map.multipleVehiclesPickUps, pickUp.multipleVehiclesPickUps$);
}

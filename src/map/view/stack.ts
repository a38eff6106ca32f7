/**
 * What lies on the map, lowest first. A layer names its place here, so it doesn't matter which
 * one arrives first.
 */
export const MAP_STACK = [
  'route',
  'zones',
  'radar',
  'rider',
  'rewardStations',
  'branches',
  'stations',
  'customLocation',
  // Riders come for the vehicles: nothing that merely stands beside them hides one.
  'pointsOfInterest',
  'chargingStations',
  'vehicles',
  'dockingStations',
  'reservedVehicle',
  'selectedVehicle',
  'rentedVehicle',
  'clusters',
] as const;

export type MapPlace = (typeof MAP_STACK)[number];

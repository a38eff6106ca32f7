/** The places of layers on the map, lowest first. */
export const MAP_STACK = [
  'route',
  'zones',
  'radar',
  'rider',
  'rewardStations',
  'branches',
  'stations',
  'customLocation',
  // Below the vehicles, so that no point of interest hides one.
  'pointsOfInterest',
  'chargingStations',
  'vehicles',
  'reservedVehicle',
  'selectedVehicle',
  'rentedVehicle',
  // Above the vehicles that stand in them: a selected or reserved one also has its sheet or pill.
  'dockingStations',
  'clusters',
] as const;

export type MapPlace = (typeof MAP_STACK)[number];

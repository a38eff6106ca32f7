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
  // Below the vehicles: no point hides one.
  'pointsOfInterest',
  'chargingStations',
  'vehicles',
  'reservedVehicle',
  'selectedVehicle',
  'rentedVehicle',
  // Above the vehicles in them, which have sheets and pills besides.
  'dockingStations',
  'clusters',
] as const;

export type MapPlace = (typeof MAP_STACK)[number];

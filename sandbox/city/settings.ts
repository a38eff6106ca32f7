/** What the map needs of the tenant's settings; merged into the samples. */
export const mapSettings: Record<string, object> = {
  map: {
    initialLatitude: 48.2067034,
    initialLongitude: 16.3701653,
    mapDefaultZoomLvl: 16,
    vehicleMinZoomLevel: 9,
    vehicleMaxZoomLevel: 14,
    vehicleFilterEnabled: true,
    routeKey: 'sandbox',
    maxWalkingDistanceToShow: 3,
    useNavigateToStart: true,
  },
  // Clusters from afar, dots from zoom 9, pins from zoom 14.
  'map.clusterImage': { isVisible: true, branchImages: false },
  radar: { active: true, radiusColor: '#2E7D74' },
  poi: { showingRadius: 1500, maxAmount: 100, fetchIntervalMs: 30_000 },
};

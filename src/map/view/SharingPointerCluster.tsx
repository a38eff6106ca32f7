/*
 * Draws vehicles as clusters while the map is zoomed out. A setting picks the layers, and where it
 * picks none, `Clusters` is not mounted, so its features are not built either. Listed and reserved
 * vehicles share one source, and a press on a cluster moves the camera towards it.
 */
import { useMemo } from 'react';
import { useSelector } from '@/core/store/hooks';
import { cameraZoom } from '@/core/utils/mapPins';
import { CLUSTER_COUNT, MapSource } from '@/platform/map';
import type { MapLayer, Position } from '@/platform/map/types';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { selectReservedVehicles, selectVehicleList } from '../store/selectors';
import { featureOf, hasPosition } from './features';

/**
 * The layers derive their own limit from `maxZoom`: 8 here means 9 there. Change it here and both
 * stay in step.
 */
const CLUSTERS = { radius: 70, maxZoom: 8 };
/** From this zoom level on there are no clusters. */
const layer = { place: 'clusters', clustersOnly: true, maxZoom: CLUSTERS.maxZoom + 1 } as const;

const PICTURE: readonly MapLayer[] = [
  {
    ...layer,
    kind: 'picture',
    id: 'clusteredPoints',
    picture: 'branchDefault',
    size: 0.25,
    opacity: 0.6,
  },
];
const COUNT: MapLayer = {
  ...layer,
  kind: 'text',
  id: 'pointCount',
  value: CLUSTER_COUNT,
  size: 12,
  color: '#fff',
};
const CIRCLE_AND_COUNT: readonly MapLayer[] = [
  {
    ...layer,
    kind: 'circle',
    id: 'clusteredPoints',
    radius: 20,
    color: '#469ce4',
    opacity: 0.84,
    outlineColor: 'white',
    outlineWidth: 2,
  },
  COUNT,
];

interface ClusterLook {
  isVisible: boolean;
  branchImages: boolean;
}

/** Undefined where the branches' own pictures replace the clusters. */
function clusterLayers({ isVisible, branchImages }: ClusterLook) {
  // With `isVisible`, the result is the picture or, given branch images, nothing. Without it, the
  // count is drawn, on a circle unless there are branch images.
  if (isVisible) return branchImages ? undefined : PICTURE;
  return branchImages ? [COUNT] : CIRCLE_AND_COUNT;
}

/** Groups of vehicles, seen from afar. */
export function SharingPointerCluster() {
  const look = useSelector(({ auth }) => auth.settings['map.clusterImage']);
  // Memoised because `[COUNT]` is a new array at each call.
  const layers = useMemo(() => clusterLayers(look), [look]);
  return layers && <Clusters layers={layers} />;
}

function Clusters({ layers }: { layers: readonly MapLayer[] }) {
  const vehicles = useSelector(selectVehicleList);
  const reserved = useSelector(selectReservedVehicles);
  const { cameraRef } = useMapScreen();
  // The filter has to come first: `featureOf` reads the coordinates and would throw on a vehicle
  // without a position.
  const features = useMemo(
    () => [...vehicles, ...reserved].filter(hasPosition).map((vehicle) => featureOf(vehicle)),
    [vehicles, reserved],
  );

  function zoomIn([longitude, latitude]: Position) {
    // The ref can be empty while no camera is mounted; the press then does nothing.
    if (cameraRef.current)
      cameraZoom({ geometry: { coordinates: [longitude, latitude] } }, cameraRef.current);
  }

  return (
    <MapSource
      id="shapeLocationSource"
      features={features}
      layers={layers}
      clusters={CLUSTERS}
      onClusterPress={zoomIn}
    />
  );
}

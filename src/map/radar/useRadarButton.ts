import { height } from '@/core/config';
import { useStore } from '@/core/store/hooks';
import { getCoordinates } from '@/core/utils/position';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { openLocationPermission } from '../mapScreen/permission';
import { getActiveRadar, openRadarModal } from '../store/actions';
import { selectActiveRadar } from '../store/selectors';

/** Zoom, and shift to the south, at which the widest circle fits into the map above the sheet. */
const [ZOOM, SHIFT] = height < 700 ? [12.1, 0.0185] : [12.8, 0.015];

/** Opens the radar's sheet, with the map at the radar's place or the rider's. */
export function useRadarButton() {
  const store = useStore();
  const { moveToLocation } = useMapScreen();
  return async () => {
    if (!store.getState().map.isEnabledLocation) {
      openLocationPermission();
      return;
    }
    store.dispatch(getActiveRadar());
    const [radar] = selectActiveRadar(store.getState());
    const [latitude, longitude] = radar
      ? [radar.position?.coordinates[1], radar.position?.coordinates[0]]
      : await getCoordinates();
    if (latitude && longitude)
      moveToLocation(latitude, longitude, { aboveSheet: true, zoom: ZOOM, offset: SHIFT });
    store.dispatch(openRadarModal(true));
  };
}

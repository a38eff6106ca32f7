import { useEffect } from 'react';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { getDirectionAndDistance, getPosition } from '@/core/utils/position';
import { getDirection } from '@/map/store/actions';
import { selectRide } from '@/map/store/selectors';
import { selectSelectedChargingStation } from '@/stations/store/selectors';
import { selectEndBranch, selectEndDock, selectIsDockingMode } from '../store/rideSheet';

const PAUSE = 3000;

/**
 * Loads the route to where the ride has to end. Only when one of its ends has moved, because the routing service is
 * metered.
 */
export function useWayToEnd() {
  const dispatch = useDispatch();
  // While a charging station is open, the route leads there.
  const isElsewhere = useSelector((state) => Boolean(selectSelectedChargingStation(state)));
  const [startLng, startLat] = useSelector(selectRide)?.vehicle?.position?.coordinates ?? [];
  const [endLng, endLat] = useSelector(selectEndDock)?.position?.coordinates ?? [];
  useEffect(() => {
    if (!isElsewhere && startLng && startLat && endLng && endLat) {
      dispatch(getDirection({ startLng, startLat, endLng, endLat }));
    }
  }, [dispatch, isElsewhere, startLng, startLat, endLng, endLat]);

  const isLocated = useSelector(({ map }) => map.isEnabledLocation);
  const isDocking = useSelector(selectIsDockingMode);
  const [longitude, latitude] = useSelector(selectEndBranch)?.position?.coordinates ?? [];
  useEffect(() => {
    if (isElsewhere || !isLocated || isDocking || !longitude || !latitude) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    let isOver = false;
    let asked = '';
    const look = async () => {
      const fix = await getPosition().catch(() => undefined);
      if (isOver) return;
      timer = setTimeout(look, PAUSE);
      // Rounded to about ten metres: the position of a resting phone varies by less.
      const place = `${fix?.coords.latitude.toFixed(4)} ${fix?.coords.longitude.toFixed(4)}`;
      if (!fix || place === asked) return;
      asked = place;
      getDirectionAndDistance(
        { position: { type: 'Point', coordinates: [longitude, latitude] } },
        fix,
      );
    };
    look();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [isElsewhere, isLocated, isDocking, longitude, latitude]);
}

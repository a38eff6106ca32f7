import type { Point } from '@/core/records/geometry';
import { useSelector } from '@/core/store/hooks';
import { usePoll } from '@/core/utils/usePoll';
import { refreshRoute } from '@/map/refreshRoute';

interface Options {
  /** Milliseconds between two updates for a walking rider; by default the route is loaded only once. */
  every?: number;
  /** The start of the route, read at each update; by default the rider. */
  origin?: () => Point | undefined;
}

/** Shows the route to a station while its sheet is open. It stays until another one is loaded. */
export function useRouteTo(
  station: { position?: Point } | undefined,
  { every, origin }: Options = {},
) {
  const isEnabledLocation = useSelector(({ map }) => map.isEnabledLocation);
  const place = station?.position?.coordinates?.join();
  usePoll((isWanted) => refreshRoute(station, { origin: origin?.(), isWanted }), {
    pause: every,
    isOn: isEnabledLocation && Boolean(place),
    about: place,
  });
}

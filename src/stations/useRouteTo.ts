import type { Point } from '@/core/records/geometry';
import { useSelector } from '@/core/store/hooks';
import { usePoll } from '@/core/utils/usePoll';
import { refreshRoute } from './refreshRoute';

interface Options {
  /** Milliseconds after which the route follows a rider who walks on; without them it is asked for once. */
  every?: number;
  /** Where it leads from instead of the rider; read at each pass. */
  origin?: () => Point | undefined;
}

/** Shows the way to a station while its sheet is open. The line stays until the next one is there. */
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

/*
 * Shows the route's duration in minutes, a spinner while the route is being loaded, or a dash when
 * there is no usable route.
 */
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { FactLine } from '@/map/vehicle/VehicleFacts';
import { Spinner } from '@/ui/components/Spinner';
import { ink } from '@/ui/theme/ink';

/** The walking time of the route on the map. */
export function WalkingTime() {
  const { inProgress, errors, showDirection } = useSelector(({ map }) => map.getDirection);
  const isEnabledLocation = useSelector(({ map }) => map.isEnabledLocation);
  // The fraction is cut off inside the selector, so a change from 7.9 to 7.2 still gives 7 and
  // causes no render.
  const minutes = useSelector(({ map }) => Math.trunc(map.duration));
  const isKnown = isEnabledLocation && !errors && showDirection;
  const text = isKnown ? `${minutes} ${strings('Bookings.min')}` : strings('Map.dash');
  return (
    <FactLine icon="walking">
      {inProgress ? <Spinner size={14} color={ink(Colors.colors)} /> : text}
    </FactLine>
  );
}

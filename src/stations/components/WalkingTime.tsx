import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { FactLine } from '@/rental/components/VehicleFacts';
import { Spinner } from '@/ui/components/Spinner';
import { ink } from '@/ui/theme/ink';

/** How long the last route takes on foot. `needsRoute`: only while its line is on the map. */
export function WalkingTime({ needsRoute = false }: { needsRoute?: boolean }) {
  const { inProgress, errors, showDirection } = useSelector(({ map }) => map.getDirection);
  const isEnabledLocation = useSelector(({ map }) => map.isEnabledLocation);
  const duration = useSelector(({ map }) => map.duration);
  const isKnown = isEnabledLocation && !errors && (showDirection || !needsRoute);
  const text = isKnown ? `${Math.trunc(duration)} ${strings('Bookings.min')}` : strings('Map.dash');
  return (
    <FactLine icon="walking">
      {inProgress ? <Spinner size={14} color={ink(Colors.colors)} /> : text}
    </FactLine>
  );
}

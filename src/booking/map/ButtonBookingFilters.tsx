import { useEffect, useRef } from 'react';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { isEmpty } from '@/core/utils/values';
import { SideButton, SideCard } from '@/map/components/SideCard';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { FILTER_OFFSET } from '@/map/mapScreen/sideColumn';
import { selectBookingFilters } from '@/map/store/selectors';
import type { BookingFilters } from '@/map/store/state';
import { isAuthorized } from '@/signin/store/selectors';
import { Text } from '@/ui/components/Text';
import { createStyles } from '@/ui/theme/createStyles';

const countOf = ({ map, calendar, additionalFilters }: BookingFilters) =>
  Number(!isEmpty(map)) +
  Number(!isEmpty(calendar)) +
  additionalFilters.flatMap(({ attributes }) => attributes).filter(({ selected }) => selected)
    .length;

/** Leads to the filters, and counts those in force. */
export function ButtonBookingFilters() {
  const isSignedIn = useSelector(isAuthorized);
  const filters = useSelector(selectBookingFilters);
  useSearchedPlace(filters.map);
  const count = countOf(filters);
  return (
    <SideCard additionalBottomOffset={FILTER_OFFSET}>
      <SideButton
        icon="search"
        accessibilityLabel={strings(count ? 'Booking.filtersInForce' : 'Booking.filters', {
          count,
        })}
        onPress={() => NavigationService.navigate(isSignedIn ? 'BookingFilters' : 'LoginOptions')}
      />
      {count > 0 && (
        <Text aria-hidden style={styles(Colors.colors).badge}>
          {count}
        </Text>
      )}
    </SideCard>
  );
}

/** The filters' screen has gone by then. */
const SETTLING = 300;
const DURATION = 800;

/** Shows each place that a search has stored. */
function useSearchedPlace(place: BookingFilters['map']) {
  const { cameraRef } = useMapScreen();
  const shown = useRef(place);
  useEffect(() => {
    if (shown.current === place) return undefined;
    shown.current = place;
    const timer = setTimeout(() => {
      const { bbox, center } = place;
      if (bbox?.length) {
        const [west, south, east, north] = bbox;
        cameraRef.current?.fit(
          { southWest: [west, south], northEast: [east, north] },
          { padding: 0, duration: DURATION },
        );
      } else if (center) cameraRef.current?.moveTo({ center, zoom: 16, duration: DURATION });
    }, SETTLING);
    return () => clearTimeout(timer);
  }, [place, cameraRef]);
}

const styles = createStyles((colors) => ({
  badge: {
    position: 'absolute',
    top: 1,
    end: 1,
    minWidth: 18,
    overflow: 'hidden',
    borderRadius: 7,
    fontSize: 12,
    lineHeight: 18,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.COLORMODE ? colors.BLACK : colors.WHITE,
    backgroundColor: colors.PRIMARY,
    pointerEvents: 'none',
  },
}));

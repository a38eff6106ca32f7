/*
 * Draws the map's search button with the number of active filters, and moves the map when the
 * stored place changes. Both follow the filters in the store, so a search made on another screen
 * takes effect here without a call between the two. A rider who is not signed in is led to the
 * login options instead.
 */
import { useEffect, useRef } from 'react';
import { NavigationService } from '@/core/navigation';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { isEmpty } from '@/core/utils/values';
import { SideButton, SideCard } from '@/map/components/SideCard';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { FILTER_OFFSET } from '@/map/mapScreen/sideColumn';
import { selectBookingFilters } from '@/map/store/selectors';
import type { BookingFilters } from '@/map/store/state';
import { isAuthorized } from '@/signin/store/selectors';
import { wantedAttributes } from '../store/selectors';

/**
 * A place and a time window count as one each, and every wanted attribute counts by itself: a
 * place, a window and three attributes give 5.
 */
const countOf = (filters: BookingFilters) =>
  Number(!isEmpty(filters.map)) +
  Number(!isEmpty(filters.calendar)) +
  wantedAttributes(filters).length;

/** Opens the filters, and shows how many are active. */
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
        count={count}
        onPress={() => NavigationService.navigate(isSignedIn ? 'BookingFilters' : 'LoginOptions')}
      />
    </SideCard>
  );
}

/** Time for the filters' screen to close. */
const SETTLING = 300;
const DURATION = 800;

/** Moves the map to each place that a search has stored. */
function useSearchedPlace(place: BookingFilters['map']) {
  const { cameraRef } = useMapScreen();
  // Starts with the place already stored, so mounting the button does not move the map. The
  // comparison is by reference: the same place stored again as a new object moves it again.
  const shown = useRef(place);
  useEffect(() => {
    if (shown.current === place) return undefined;
    shown.current = place;
    const timer = setTimeout(() => {
      // A place with bounds is fitted whole, and one with just a centre is shown close up. A
      // cleared place has neither, so the map stays where it is.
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

/*
 * Edits a draft of the station filters in three tabs and stores it in one go. The stored filters
 * are copied into local state when the screen opens, each tab changes its own part, and the search
 * button writes all three parts together. Clearing and searching both end on the map, while the
 * close button goes back and drops the draft.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { clearBookingFilters, setBookingFilters } from '@/map/store/actions';
import { selectBookingFilters } from '@/map/store/selectors';
import { ButtonPair } from '@/ui/components/ButtonPair';
import { Footer } from '@/ui/components/Footer';
import { HeaderCloseButton } from '@/ui/components/HeaderButtons';
import { PressArea } from '@/ui/components/PressArea';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { HEADER_INSET } from '@/ui/theme/headerInset';
import { hairline } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { stepStyles } from '../components/Step';
import { FilterAdditions } from '../filters/FilterAdditions';
import { FilterCalendar } from '../filters/FilterCalendar';
import { FilterMap } from '../filters/FilterMap';

/**
 * `as const` keeps the names as literals, which gives the state of the active tab its type. A new
 * entry here also needs its own branch in the body below, or its tab would stay blank.
 */
const TABS = [
  { name: 'MAP', icon: 'map-pin', label: 'Booking.filterTabs.place' },
  { name: 'CALENDAR', icon: 'calendar', label: 'Booking.filterTabs.time' },
  { name: 'FILTERS', icon: 'filters', label: 'Booking.filterTabs.equipment' },
] as const;

/** Filters stations by place, time and equipment. Only its two buttons change what is stored. */
export function BookingFilters() {
  const colors = Colors.colors;
  const [s, step] = [styles(colors), stepStyles(colors)];
  const dispatch = useDispatch();
  // The ref measures the area below the header, and the resulting overlap is handed to the footer.
  const keyboard = useKeyboardOverlap();
  // Used only as the starting value of the three drafts. A later change in the store redraws the
  // screen but doesn't overwrite what the rider has edited.
  const stored = useSelector(selectBookingFilters);
  // Only the active tab's component is mounted. The drafts are therefore held here and not in the
  // tabs: a place picked under MAP is still there after a visit to CALENDAR.
  const [tab, setActiveTab] = useState<(typeof TABS)[number]['name']>('MAP');
  // A copy, because the map moves only to a new object, even if the place is the same.
  const [map, setMap] = useState({ ...stored.map });
  // Unlike the place, this part and the equipment start as the stored objects themselves, so the
  // tabs must hand over new values through `updateData` and not change them in place.
  const [calendar, setCalendar] = useState(stored.calendar);
  const [additionalFilters, setAdditionalFilters] = useState(stored.additionalFilters);

  // The store is updated before the navigation, so the map already finds the new filters when it
  // is shown.
  const leaveWith = (action: { type: string }) => {
    dispatch(action);
    NavigationService.navigate('Map');
  };

  return (
    <SafeAreaView edges={['top', 'left', 'right']} style={step.screen}>
      <View style={s.header}>
        <View accessibilityRole="tablist" style={s.tabs}>
          {TABS.map(({ name, icon, label }) => (
            <PressArea
              key={name}
              accessibilityRole="tab"
              accessibilityLabel={strings(label)}
              aria-selected={name === tab}
              onPress={() => setActiveTab(name)}
              style={[s.tab, name === tab && s.active]}
            >
              <Icon name={icon} size={24} color={name === tab ? colors.PRIMARY : colors.GRAY_700} />
            </PressArea>
          ))}
        </View>
        <HeaderCloseButton onPress={NavigationService.back} />
      </View>
      <View ref={keyboard.ref} style={step.fill}>
        <View style={step.fill}>
          {tab === 'MAP' && <FilterMap place={map} updateData={setMap} />}
          {tab === 'CALENDAR' && <FilterCalendar window={calendar} updateData={setCalendar} />}
          {tab === 'FILTERS' && (
            <FilterAdditions groups={additionalFilters} updateData={setAdditionalFilters} />
          )}
        </View>
        <Footer keyboard={keyboard.overlap}>
          <ButtonPair
            secondary={{
              text: strings('Bookings.filters.clearAll'),
              // The local drafts are left as they are, since the screen is being left anyway.
              call: () => leaveWith(clearBookingFilters()),
            }}
            main={{
              icon: 'search',
              text: strings('Bookings.filters.search'),
              // Parts whose tab was never opened are sent too, with the values they had when the
              // screen opened. The `map` copy is a new object even then, so a search with an
              // unchanged place still moves the map.
              call: () => leaveWith(setBookingFilters({ map, calendar, additionalFilters })),
            }}
          />
        </Footer>
      </View>
    </SafeAreaView>
  );
}

/**
 * Each tab carries a two-pixel bottom border, and `active` only recolours it, so switching tabs
 * shifts nothing.
 */
const styles = createStyles((colors) => ({
  header: {
    paddingEnd: HEADER_INSET,
    flexDirection: 'row',
    paddingTop: 8,
    paddingStart: GUTTER,
    marginBottom: 16,
  },
  tabs: { flex: 1, flexDirection: 'row' },
  tab: {
    flex: 1,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: hairline(colors),
  },
  active: { borderBottomColor: colors.PRIMARY },
}));

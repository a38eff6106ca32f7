/*
 * Turns the entries that `listMenu` derives from the settings into rows, gaps and lines, and puts
 * the tenant's links below them. A press goes through `open`, which follows a route, opens the
 * chat or opens an address. The customer, tutorials and bookings list are read from the store at
 * the moment of the press, so a change to them does not by itself redraw the menu.
 * `hasUpcomingBooking` is subscribed to, because its dot is visible all the time.
 */
import { View } from 'react-native';
import { selectHasUpcomingBooking } from '@/booking/store/selectors';
import { TUTORIAL_TYPES } from '@/core/constants';
import { NavigationService, type RouteName } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { useSelector, useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { openExternalURL } from '@/core/utils/addresses';
import { checkIsOnlyTavikUser } from '@/core/utils/tavik';
import { createCustomSlidesList } from '@/core/utils/tutorials';
import { selectCustomer, selectTutorialsList } from '@/signin/store/selectors';
import { buttonSubmitStyles } from '@/ui/components/ButtonSubmit';
import { NavigationItem } from '@/ui/components/NavigationItem';
import { Icon } from '@/ui/icons/Icon';
import { listMenu, type MenuEntry } from '../menu';
import { openZendeskChat } from '../openZendeskChat';
import { CustomLinks } from './CustomLinks';
import { itemStyles } from './itemStyles';

/** The menu: the app's own entries, then the tenant's links. */
export function DrawerNavigationItems() {
  const store = useStore();
  const settings = useSelector(selectSettingsDocument);
  const hasUpcomingBooking = useSelector(selectHasUpcomingBooking);
  const { colors } = Colors;

  const paramsOf = (route: RouteName) => {
    const state = store.getState();
    if (route === 'Bookings') {
      return { hasActiveBookings: state.bookings.getBookings.bookings.length > 0 };
    }
    if (route !== 'Tutorial') return undefined;
    // The first tutorial with the menu trigger supplies the slides. Without one the result is
    // undefined, and the route opens with no parameters.
    const tutorial = selectTutorialsList(state).find(({ trigger }) =>
      trigger?.includes(TUTORIAL_TYPES.MENU_LINK),
    );
    return tutorial && { customTutorialSlides: createCustomSlidesList(tutorial.slides) };
  };

  // The test for members comes first, so that none of the three ways is open to a rider it turns
  // away. An entry with both a route and an address follows its route.
  const open = ({ route, opensChat, address, isForMembers }: MenuEntry) => {
    if (isForMembers && checkIsOnlyTavikUser(selectCustomer(store.getState()))) return;
    if (route) NavigationService.navigate(route, paramsOf(route));
    else if (opensChat) openZendeskChat(store.getState());
    else if (address) openExternalURL(address);
  };

  return (
    <View>
      {listMenu(settings, colors.PRIMARY).map((item) => {
        // An element such as a gap can occur more than once, so its name alone would not do as a
        // key.
        const key = `${item.element} ${item.index}`;
        // Entries without a title can't be pressed. A 'divider-line' is 1 high and black unless
        // the entry says otherwise, and the rest are empty gaps, 30 high by default. A height of 0
        // is kept, since `??` replaces just null and undefined.
        if (!('title' in item)) {
          const isLine = item.element === 'divider-line';
          const line = { height: item.height ?? 1, backgroundColor: item.color ?? colors.BLACK };
          return <View key={key} style={isLine ? line : { height: item.height ?? 30 }} />;
        }
        return (
          <NavigationItem
            key={key}
            colors={colors}
            title={strings(item.title)}
            onPress={() => open(item)}
            containerStyles={itemStyles.row}
            textStyles={itemStyles.text}
          >
            <Icon name={item.iconName} size={24} color={item.iconColor} />
            {item.element === 'bookings' && hasUpcomingBooking && (
              <View style={buttonSubmitStyles(colors).upcomingBookingIndicator} />
            )}
          </NavigationItem>
        );
      })}
      <CustomLinks />
    </View>
  );
}

/*
 * Draws the two side buttons that switch the map's mode, taking the chosen mode and the tenant's
 * icons from the store. A press on either goes through `choose`, which sends riders who aren't
 * signed in to the login options and otherwise passes the mode to the parent's `setAppMode`. The
 * component keeps no state of its own.
 */
import { BookingAnalyticsEvents, sendBookingAnalytics } from '@/booking/analytics';
import { FREE_FLOATING, STATION_BASED } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { selectMapSettings } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { SideButton, SideCard } from '@/map/components/SideCard';
import { selectAppMode } from '@/map/store/selectors';
import { isAuthorized } from '@/signin/store/selectors';

interface ButtonAppModeProps {
  additionalBottomOffset: number;
  setAppMode: (mode: string) => void;
  /** During a ride or reservation the rider can't change the mode. */
  disabled: boolean;
  /** Marks the stations' button, because a booked vehicle is ready there. */
  earlyPickup: boolean;
}

/** Changes between vehicles on the street and booking at stations. */
export function ButtonAppMode({
  additionalBottomOffset,
  setAppMode,
  disabled,
  earlyPickup,
}: ButtonAppModeProps) {
  const isSignedIn = useSelector(isAuthorized);
  const isFreeFloating = useSelector(selectAppMode) === FREE_FLOATING;
  const { appModeFreeFloatingIcon, appModeBookingIcon } =
    useSelector(selectMapSettings).customIcons;

  const choose = (mode: string) => {
    if (!isSignedIn) NavigationService.navigate('LoginOptions');
    else {
      // Sent before `disabled` is looked at, so a signed-in rider's press counts even when the
      // mode then stays as it is.
      if (mode === STATION_BASED)
        sendBookingAnalytics(BookingAnalyticsEvents.BookingInterfaceOpens);
      // The stations' button isn't given `disabled`, so this check is what keeps the mode when it
      // is pressed during a ride.
      if (!disabled) setAppMode(mode);
    }
  };

  return (
    <SideCard additionalBottomOffset={additionalBottomOffset}>
      <SideButton
        icon={appModeFreeFloatingIcon || 'route'}
        accessibilityLabel={strings('Label.vehiclesNearby')}
        onPress={() => choose(FREE_FLOATING)}
        isChosen={isFreeFloating}
        disabled={disabled}
      />
      <SideButton
        icon={appModeBookingIcon || 'calendar'}
        accessibilityLabel={strings('Label.bookAtStation')}
        onPress={() => choose(STATION_BASED)}
        isChosen={!isFreeFloating}
        hasDot={earlyPickup}
      />
    </SideCard>
  );
}

/*
 * Draws the filter button at FILTER_OFFSET in the side column. A press only raises the map
 * screen's isFilterOpened flag, so whatever shows the filter has to react to that flag; a
 * signed-out rider goes to LoginOptions instead.
 */
import { NavigationService } from '@/core/navigation';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { isAuthorized } from '@/signin/store/selectors';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { FILTER_OFFSET } from '../mapScreen/sideColumn';
import { SideButton, SideCard } from './SideCard';

/** Opens the filter of vehicle types. */
export function ButtonVehicleType() {
  const { setFlag } = useMapScreen();
  const isSignedIn = useSelector(isAuthorized);
  const press = () => {
    if (isSignedIn) setFlag('isFilterOpened', true);
    else NavigationService.navigate('LoginOptions');
  };
  return (
    <SideCard additionalBottomOffset={FILTER_OFFSET}>
      <SideButton
        icon="filters"
        accessibilityLabel={strings('Map.filterVehicles')}
        onPress={press}
      />
    </SideCard>
  );
}

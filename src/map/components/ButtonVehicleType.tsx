import { NavigationService } from '@/core/navigation';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { isAuthorized } from '@/signin/store/selectors';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { FILTER_OFFSET } from '../mapScreen/sideColumn';
import { selectFilteredTypes } from '../store/selectors';
import { SideButton, SideCard } from './SideCard';

/** Opens the filter of vehicle types, and shows how many are chosen. */
export function ButtonVehicleType() {
  const { setFlag } = useMapScreen();
  const isSignedIn = useSelector(isAuthorized);
  const count = useSelector(selectFilteredTypes).length;
  const press = () => {
    if (isSignedIn) setFlag('isFilterOpened', true);
    else NavigationService.navigate('LoginOptions');
  };
  return (
    <SideCard additionalBottomOffset={FILTER_OFFSET}>
      <SideButton
        icon="filters"
        accessibilityLabel={strings(count ? 'Map.filtersInForce' : 'Map.filterVehicles', { count })}
        count={count}
        onPress={press}
      />
    </SideCard>
  );
}

/*
 * Renders the rider's statistics as a row of titled icons, or nothing at all. The customer record
 * and the settings come from the store, listStatistics turns them into a list, and each entry of
 * that list becomes one icon with its value and its translated title.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { selectCustomer } from '@/signin/store/selectors';
import { IconTitle } from '@/ui/components/IconTitle';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { surface } from '@/ui/theme/ink';
import { listStatistics } from '../rideStatistics';

/** Distance, rides and saved emissions; empty before the first ride. */
export function ShowUserStats() {
  const customer = useSelector(selectCustomer);
  const settings = useSelector(selectSettingsDocument);
  // The distance alone decides whether there is anything to show: zero and a missing value are
  // both falsy, so the row stays away even if the ride count is above zero.
  if (!settings.navigation.user_stats || !customer.ridesKilometers) return null;
  return (
    <View style={styles(Colors.colors).row}>
      {listStatistics(customer, settings, Colors.colors.ACTIVE).map((statistic) => (
        <IconTitle key={statistic.element} value={statistic.value} title={strings(statistic.title)}>
          <Icon name={statistic.iconName} size={24} color={statistic.iconColor} />
        </IconTitle>
      ))}
    </View>
  );
}

const styles = createStyles((colors) => ({
  row: {
    flexDirection: 'row',
    marginTop: 20,
    paddingVertical: 16,
    borderRadius: corners.card,
    backgroundColor: surface(colors),
  },
}));

/*
 * Lists the vehicles of one category in a dock and lets the rider choose one. Category and
 * vehicles both come from the route's parameters, so the rows don't follow later changes in the
 * dock. The picture belongs to the category and is the same in each row, while the label and the
 * charge are worked out for each vehicle. While the rider holds a rental, the rows can be read but
 * not pressed.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Vehicle, VehicleCategory } from '@/core/records/vehicle';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { asWritten } from '@/core/utils/direction';
import { getVehicleIndicator } from '@/core/utils/vehicles';
import { FactLine } from '@/map/vehicle/VehicleFacts';
import { CachedImage } from '@/ui/components/CachedImage';
import { useListEnd } from '@/ui/components/Footer';
import { PressArea } from '@/ui/components/PressArea';
import { pageHeader } from '@/ui/components/pageHeader';
import { Title } from '@/ui/components/Title';
import { pageStyles } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { chargeText } from '../chargeText';
import { stationsStyles } from '../components/styles';
import { selectHoldsRental } from '../store/selectors';
import { chooseVehicle, mostChargedFirst } from './vehicles';

/**
 * Declaration merging adds this screen to the shared RouteParams interface, so its parameters are
 * declared beside the code that reads them.
 */
declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `vehicles` are those that were in the dock when the list opened. */
    DockingStationVehicleList: { category: VehicleCategory; vehicles: Vehicle[] };
  }
}

type Props = ScreenProps<'DockingStationVehicleList'>;

/**
 * Closing goes back to the screen before, without choosing a vehicle.
 */
export const dockingStationVehicleListScreenOptions = ({ navigation }: Props) =>
  pageHeader({ onClose: () => navigation.goBack(), gestureEnabled: false });

/** The vehicles of one category in a dock, to choose from. */
export function DockingStationVehicleList({ route }: Props) {
  const { category, vehicles } = route.params;
  const dispatch = useDispatch();
  const identifier = useSelector(({ auth }) => auth.settings.vehicles.identifier);
  const holdsRental = useSelector(selectHoldsRental);
  // The name also goes into the heading, which adds an "s" from two vehicles on: "1 Bike
  // available", but "3 Bikes available".
  const { image, name } = category.appProperties ?? {};
  // This text is English in every language.
  const count = `${vehicles.length} ${name}${vehicles.length > 1 ? 's' : ''} available`;
  const listEnd = useListEnd();
  const shared = stationsStyles(Colors.colors);

  // The choice is dispatched before the map is brought back, and nothing here waits for a result
  // of it.
  function choose(vehicle: Vehicle) {
    chooseVehicle(dispatch, vehicle);
    NavigationService.navigate('Map');
  }

  return (
    <FlatList
      style={pageStyles(Colors.colors).screen}
      contentContainerStyle={[shared.list, listEnd]}
      showsVerticalScrollIndicator={false}
      data={mostChargedFirst(vehicles)}
      keyExtractor={({ id }) => String(id)}
      ListHeaderComponent={
        <Title accessibilityRole="header" style={s.count}>
          {asWritten(count)}
        </Title>
      }
      renderItem={({ item }) => (
        <PressArea disabled={holdsRental} onPress={() => choose(item)} style={[shared.card, s.row]}>
          <CachedImage uri={image} style={s.picture} />
          <View style={s.texts}>
            <Title>{getVehicleIndicator(identifier, item, category)}</Title>
            <FactLine icon="battery">{chargeText(item)}</FactLine>
          </View>
        </PressArea>
      )}
    />
  );
}

/**
 * These styles take no palette, so they are made once when the module loads. The card's colours
 * come from stationsStyles, which is called during render.
 */
const s = StyleSheet.create({
  count: { ...textStyles.title, marginHorizontal: 4, alignSelf: 'flex-start' },
  row: { padding: 10, flexDirection: 'row', alignItems: 'center', gap: 16 },
  picture: { width: 80, height: 80 },
  texts: { flex: 1, gap: 6, alignItems: 'flex-start' },
});

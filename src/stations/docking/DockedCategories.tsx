/*
 * Lists the vehicle categories of a dock as pressable rows and loads the price data they show. The
 * hook remembers the categories and sends the requests; its caller hands the result to the list,
 * so this memory lasts as long as the caller, not the list. Each row reads the docked vehicles
 * from the store by itself, so its count and whether it can be pressed follow the store.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { VehicleCategory } from '@/core/records/vehicle';
import {
  selectDockingStationsSettings,
  selectRentalSettings,
  selectShowGrossPrice,
} from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { selectCategories } from '@/map/store/selectors';
import { vehiclePriceText } from '@/map/vehicle/prices';
import { CachedImage } from '@/ui/components/CachedImage';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { Separator } from '@/ui/station';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, ink } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { stationsStyles } from '../components/styles';
import { getStationCategoryData } from '../store/actions';
import { selectHoldsRental, selectStationCategoriesData } from '../store/selectors';
import { chooseVehicle, findMostCharged, selectDockedVehicles } from './vehicles';

/**
 * Every category that has been in the station since its sheet opened, so that no row vanishes under the finger. Loads
 * the prices of each once.
 */
export function useListedCategories(): VehicleCategory[] {
  const dispatch = useDispatch();
  const vehicles = useSelector(selectDockedVehicles);
  // Kept in a ref, since marking a category needs no render by itself. The mark is set before the
  // request goes out, so a later run of the effect doesn't ask again.
  const asked = useRef(new Set<number>()).current;
  // The content of asked as state: filling the set alone would not make the rows render.
  const [earlier, setEarlier] = useState<number[]>([]);

  // The first vehicle found of a category stands for it in the request. Vehicles of categories 5,
  // 5 and 8 send two requests; if only 8 is left later, none is sent and 5 stays in earlier.
  useEffect(() => {
    for (const { id: vehicleId, categoryId: vehicleCategoryId } of vehicles) {
      if (asked.has(vehicleCategoryId)) continue;
      asked.add(vehicleCategoryId);
      dispatch(getStationCategoryData({ vehicleCategoryId, vehicleId }));
      setEarlier([...asked]);
    }
  }, [vehicles, asked, dispatch]);

  // Rows keep the order of the store's categories, not that of arrival. The test on vehicles
  // covers the render in which a new category is there but the effect has not yet added it to
  // earlier.
  return useSelector(selectCategories).filter(
    ({ id }) => earlier.includes(id) || vehicles.some(({ categoryId }) => categoryId === id),
  );
}

export function DockedCategories({ categories }: { categories: VehicleCategory[] }) {
  const holdsRental = useSelector(selectHoldsRental);
  // As the list also holds categories whose vehicles have left, the text for no vehicles appears
  // only when the list has no row at all.
  const invitation = holdsRental ? 'Docking.modal.showVehicles' : 'Docking.modal.selectVehicle';
  return (
    <>
      <Separator />
      <Title accessibilityRole="header" style={styles(Colors.colors).heading}>
        {strings(categories.length > 0 ? invitation : 'Docking.modal.noVehicles')}
      </Title>
      {categories.map((category) => (
        <CategoryRow key={category.id} category={category} />
      ))}
    </>
  );
}

function CategoryRow({ category }: { category: VehicleCategory }) {
  const dispatch = useDispatch();
  const { manualVehicleSelection } = useSelector(selectDockingStationsSettings);
  const { displayRentalPrice } = useSelector(selectRentalSettings);
  // Filtered outside the selector: a selector that returned a new array each time would count as
  // changed after every action.
  const vehicles = useSelector(selectDockedVehicles).filter(
    ({ categoryId }) => categoryId === category.id,
  );
  const best = findMostCharged(vehicles);
  const { image, name } = category.appProperties ?? {};
  const s = styles(Colors.colors);

  // With manual selection, the list screen gets the vehicles as they are at the press. Otherwise
  // the row's best vehicle is chosen at once.
  function press() {
    if (manualVehicleSelection) {
      NavigationService.navigate('DockingStationVehicleList', { category, vehicles });
    } else if (best) chooseVehicle(dispatch, best);
  }

  return (
    <PressArea
      disabled={!best}
      onPress={press}
      style={[stationsStyles(Colors.colors).card, s.row, !best && s.gone]}
    >
      {image ? <CachedImage uri={image} style={s.picture} /> : null}
      <View style={s.texts}>
        <Title>{best ? `${name} (${vehicles.length})` : name}</Title>
        {displayRentalPrice && <PriceLine categoryId={category.id} />}
      </View>
    </PressArea>
  );
}

function PriceLine({ categoryId }: { categoryId: number }) {
  const showsGross = useSelector(selectShowGrossPrice);
  // Entries are looked up by category id. A missing one is taken as still loading and shows the
  // spinner.
  const entry = useSelector(selectStationCategoriesData)[categoryId];
  if (!entry) return <Spinner size={16} color={ink(Colors.colors)} />;
  return (
    <Text style={styles(Colors.colors).price}>{vehiclePriceText(entry, { showsGross })?.text}</Text>
  );
}

const styles = createStyles((colors) => ({
  heading: { marginTop: 15, alignSelf: 'flex-start' },
  row: { minHeight: 96, marginTop: 12, padding: 8, flexDirection: 'row', alignItems: 'center' },
  gone: { opacity: 0.45 },
  picture: { width: 80, height: 80 },
  texts: { flex: 1, marginHorizontal: 10, gap: 4, alignItems: 'flex-start' },
  price: { ...textStyles.note, color: faintInk(colors) },
}));

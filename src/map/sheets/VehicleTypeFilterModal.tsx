/*
 * Offers one box for each vehicle type and turns the choice into category ids for the map's
 * filter. The applied types come from the store; local state holds only the types that differ from
 * them, so a box's state is always computed from both. Applying sends the ids, requests the
 * vehicles again and closes the sheet. Closing without applying leaves the store's filter as it
 * was, since turning a box touches local state alone.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { width } from '@/core/config';
import { Colors } from '@/core/palette';
import type { VehicleCategory } from '@/core/records/vehicle';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { kindText } from '@/core/utils/text';
import { ModalBottom } from '@/ui/components/ModalBottom';
import { ModalHeader } from '@/ui/components/ModalElements';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Tick } from '@/ui/components/Tick';
import { Icon } from '@/ui/icons/Icon';
import { vehicleGlyph } from '@/ui/icons/vehicleGlyph';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { filterVehicleCategories, getAllVehicles } from '../store/actions';
import { selectFilteredTypes } from '../store/selectors';

const typeOf = ({ appProperties }: VehicleCategory) => appProperties?.type ?? '';
/**
 * Keys are in lower case, as the applied types are compared with them; `typeOf` keeps the spelling
 * that the boxes need for caption and icon.
 */
const keyOf = (category: VehicleCategory) => typeOf(category).toLowerCase();

/** The filter of vehicle types. All categories of one type go together. */
export function VehicleTypeFilterModal() {
  const dispatch = useDispatch();
  const { setFlag } = useMapScreen();
  // `typeOf` doubles as the predicate: a category without a type drops out, gets no box and never
  // has its id sent.
  const categories = (useSelector(({ map }) => map.availableFilterCategories) ?? []).filter(typeOf);
  const [isOpen, setIsOpen] = useState(true);
  const applied = useSelector(selectFilteredTypes);
  /** The types whose switch the rider has turned. */
  const [turned, setTurned] = useState<string[]>([]);
  // The applied types as one string, so that a new array with the same content doesn't count as a
  // change.
  const [turnedFrom, setTurnedFrom] = useState(applied.join());
  // When the applied filter changes, the turned switches lose their meaning and are dropped.
  // Setting state while rendering makes React render again before it shows anything; without this
  // condition it would do so endlessly.
  if (turnedFrom !== applied.join()) {
    setTurnedFrom(applied.join());
    setTurned([]);
  }
  // Selected means that exactly one list has the key. With "car" applied and "car" and "van"
  // turned, car is off (true, true) and van is on (false, true).
  const isSelected = (key: string) => applied.includes(key) !== turned.includes(key);
  // A second press takes the key out again, so turning a box back and forth empties the list and
  // disables the button.
  const turn = (key: string) =>
    setTurned(turned.includes(key) ? turned.filter((other) => other !== key) : [...turned, key]);

  const apply = () => {
    // One type can stand for several categories, and the ids of all of them go out together.
    const ids = categories.filter((category) => isSelected(keyOf(category))).map(({ id }) => id);
    // With nothing selected the filter becomes null, not an empty list.
    dispatch(filterVehicleCategories({ vehicleCategories: ids.length > 0 ? ids : null }));
    // This request carries no ids itself, so the filter has to be dispatched before it.
    dispatch(getAllVehicles({ forceFetch: true }));
    setIsOpen(false);
  };

  return (
    <ModalBottom
      isOpen={isOpen}
      closeModal={() => setFlag('isFilterOpened', false)}
      backButtonClose
      accessibilityLabel={strings('Map.vehicleType')}
      hasButton
      buttonText={strings('Map.Go')}
      buttonDisabled={turned.length === 0}
      buttonOnPress={apply}
    >
      <ModalHeader headerText={strings('Map.vehicleType')} />
      <View style={styles(Colors.colors).boxes}>
        {[...new Set(categories.map(typeOf))].map((type) => (
          <TypeBox
            key={type}
            type={type}
            isSelected={isSelected(type.toLowerCase())}
            onPress={() => turn(type.toLowerCase())}
          />
        ))}
      </View>
    </ModalBottom>
  );
}

interface TypeBoxProps {
  type: string;
  isSelected: boolean;
  onPress: () => void;
}

function TypeBox({ type, isSelected, onPress }: TypeBoxProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const key = type.toLowerCase();
  // The first letter stays as it is and the rest goes to lower case: "CAR" looks up `Map.Car`.
  const caption = kindText(`Map.${type.charAt(0)}${key.slice(1)}`, type);
  return (
    <PressArea
      accessibilityRole="checkbox"
      accessibilityLabel={caption}
      accessibilityState={{ checked: isSelected }}
      onPress={onPress}
      style={[s.box, isSelected && s.chosenBox]}
    >
      <View style={s.tick}>
        <Tick isSelected={isSelected} size={16} color={colors.BLUE_200} />
      </View>
      <Icon
        name={vehicleGlyph(type)}
        size={36}
        color={colors.COLORMODE ? colors.WHITE : colors.BLACK_100}
      />
      <Text numberOfLines={1} style={s.caption}>
        {caption}
      </Text>
    </PressArea>
  );
}

const styles = createStyles((colors) => ({
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginVertical: 20 },
  box: {
    flexGrow: 1,
    // On a narrow screen, two boxes share a line. With three, the last of four would be alone on its line.
    flexBasis: width < 360 ? '40%' : 70,
    height: 100,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6,
    paddingBottom: 12,
    borderRadius: corners.control,
    borderWidth: 1.5,
    borderColor: colors.COLORMODE ? `${colors.GRAY}66` : colors.GRAY_600,
  },
  chosenBox: { borderColor: colors.BLUE_200 },
  tick: { position: 'absolute', top: 7, start: 7 },
  caption: { ...textStyles.caption, fontWeight: '500' },
}));

/*
 * Lets the user pick a country from a searchable list laid over the screen. The outer component
 * decides only whether the list exists; the inner one holds the search text, filters the countries
 * on each render and reports the choice. A tap on a row and the keyboard's done key take the same
 * path, which selects first and closes afterwards. The parent owns the open state and must clear
 * it in `onClose`.
 */
import { useState } from 'react';
import { FlatList, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { type Country, countryOfName, searchCountries } from '../countries/countries';
import { Icon } from '../icons/Icon';
import { createStyles } from '../theme/createStyles';
import { HEADER_INSET } from '../theme/headerInset';
import { faintInk } from '../theme/ink';
import { CARD_GUTTER, GUTTER } from '../theme/pageStyles';
import { textStyles } from '../theme/textStyles';
import { Flag } from './Flag';
import { HeaderCloseButton } from './HeaderButtons';
import { Overlay } from './Overlay';
import { PressArea } from './PressArea';
import { Text } from './Text';
import { TextField } from './TextField';
import { useDismissKeys } from './useDismissKeys';
import { useKeyboardOverlap } from './useKeyboardOverlap';

interface CountryListProps {
  isOpen: boolean;
  /** Called after a choice, too. */
  onClose: () => void;
  /**
   * Called before `onClose`, and not at all if the list is closed without a choice.
   */
  onSelect: (country: Country) => void;
  /** The name of the present choice. */
  selected?: string;
  /** Shows the dialling prefixes, and only countries that have one. */
  withPrefix?: boolean;
  hideFlags?: boolean;
}

/**
 * Used for the row's style and for `getItemLayout`, which must agree, or the list scrolls to wrong
 * places. Row 10, for example, starts at 520 without being measured.
 */
const ROW_HEIGHT = 52;
/**
 * Together 1040 high, so that the first render fills a usual phone screen.
 */
const FIRST_ROWS = 20;

/** All countries by their English names, over the whole screen, with a search. */
export function CountryList({ isOpen, ...props }: CountryListProps) {
  // Closing unmounts the inner list, so each opening starts with an empty search, and the hooks
  // for keys and keyboard run only while it is open.
  if (!isOpen) return null;
  return (
    <Overlay>
      <OpenList {...props} />
    </Overlay>
  );
}

function OpenList({
  onClose,
  onSelect,
  selected = '',
  withPrefix = false,
  hideFlags = false,
}: Omit<CountryListProps, 'isOpen'>) {
  const colors = Colors.colors;
  const s = styles(colors);
  const [search, setSearch] = useState('');
  // The back button and the escape key both close the list without a choice.
  const layer = useDismissKeys(true, { onBack: onClose, onEscape: onClose });
  // The overlap becomes padding below the list, so that its last rows can be scrolled above the
  // keyboard.
  const keyboard = useKeyboardOverlap();

  const found = searchCountries(search, withPrefix);
  // Rows are compared with this by identity, so both lookups must give the same object for a
  // country.
  const current = countryOfName(selected);
  // The done key passes the first match, which is undefined if nothing matches. The list then
  // stays open. With an empty search that key does nothing, so it can't pick the first country by
  // accident.
  const choose = (country: Country | undefined) => {
    if (!country) return;
    onSelect(country);
    onClose();
  };

  // A name gets two lines at most, because the height of a row is fixed.
  const renderRow = ({ item }: { item: Country }) => (
    <PressArea
      onPress={() => choose(item)}
      accessibilityState={{ selected: item === current }}
      style={s.row}
    >
      {!hideFlags && <Flag country={item} />}
      <Text numberOfLines={2} style={[s.name, item === current && s.current]}>
        {item.name}
      </Text>
      {/* The mark keeps the plus before the digits in a right-to-left line. */}
      {withPrefix && <Text style={s.prefix}>{`\u200e${item.prefix}`}</Text>}
    </PressArea>
  );

  return (
    <View
      ref={layer}
      role="dialog"
      aria-modal
      aria-label={strings('Profile.country')}
      style={s.screen}
    >
      <SafeAreaView style={s.fill}>
        <View style={s.header}>
          <Icon name="search" size={22} color={colors.GRAY_700} />
          <TextField
            autoFocus
            value={search}
            onChangeText={setSearch}
            onSubmitEditing={() => search && choose(found[0])}
            placeholder={strings('Profile.type')}
            autoCorrect={false}
            returnKeyType="done"
            style={s.search}
          />
          <HeaderCloseButton onPress={onClose} />
        </View>
        <View ref={keyboard.ref} style={[s.fill, { paddingBottom: keyboard.overlap }]}>
          <FlatList
            data={found}
            renderItem={renderRow}
            keyExtractor={({ code }) => code}
            getItemLayout={(_, index) => ({
              index,
              length: ROW_HEIGHT,
              offset: ROW_HEIGHT * index,
            })}
            initialNumToRender={FIRST_ROWS}
            windowSize={5}
            keyboardShouldPersistTaps="handled"
            ListEmptyComponent={
              <View style={s.empty}>
                <Text style={s.prefix}>{strings('Login.noCountry')}</Text>
              </View>
            }
          />
        </View>
      </SafeAreaView>
    </View>
  );
}

/**
 * The automatic margin after the name pushes the prefix to the end of the row.
 */
const styles = createStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.BACKGROUND },
  fill: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: GUTTER,
    paddingEnd: HEADER_INSET,
    borderBottomWidth: 1,
    borderBottomColor: colors.COLORMODE ? colors.GRAY_1000 : colors.GRAY_200,
  },
  search: {
    flex: 1,
    minWidth: 0,
    height: 63,
    marginStart: 18,
    ...textStyles.heading,
  },
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    paddingHorizontal: GUTTER,
  },
  name: { flexShrink: 1, marginEnd: 'auto', ...textStyles.body },
  current: { color: colors.ACTIVE, fontWeight: '600' },
  prefix: { ...textStyles.body, color: faintInk(colors) },
  empty: { alignItems: 'center', padding: CARD_GUTTER },
}));

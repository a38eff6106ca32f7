/*
 * A text field that looks up places and hands the chosen one to the parent. Typing changes only
 * the local field; an effect waits for a pause, runs the search and fills the result list.
 * Choosing a result or clearing the field is what reaches the parent, so a place chosen earlier
 * stays in force while the rider types. The text and its typed flag are set together, because the
 * effect needs both to decide whether to search.
 */
import { useEffect, useState } from 'react';
import { Keyboard, ScrollView, View } from 'react-native';
import { Colors } from '@/core/palette';
import type { PlaceResult } from '@/core/records/booking';
import { useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getTextAlign } from '@/core/utils/direction';
import type { BookingFilters } from '@/map/store/state';
import { IconButton } from '@/ui/components/IconButton';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { TextField } from '@/ui/components/TextField';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, ink, patchGround } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { geocodingService } from './placeSearch';

interface FilterMapProps {
  place: BookingFilters['map'];
  updateData(place: BookingFilters['map']): void;
}

/**
 * In milliseconds, counted anew from each change of the text.
 */
const TYPING_PAUSE = 1000;

/** Searches for a place to show on the map. */
export function FilterMap({ place, updateData }: FilterMapProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const store = useStore();
  // Typed text is searched for, the name of a chosen place is not.
  const [field, setField] = useState({ text: place.place_name ?? '', isTyped: false });
  const [results, setResults] = useState<PlaceResult[]>([]);
  const [hasFocus, setHasFocus] = useState(false);

  // Each new field value first runs the cleanup of the one before, then starts its own timer. With
  // "La" and, 400 ms later, "Lan", the timer for "La" is cleared and one search goes out, 1000 ms
  // after "Lan".
  useEffect(() => {
    // Blank text and text that was not typed start no search. The cleanup of the previous value
    // has run by then, so a waiting search is cancelled all the same.
    if (!field.isTyped || !field.text.trim()) return undefined;
    let isWanted = true;
    const timer = setTimeout(async () => {
      // The state is read when the pause is over, so the search uses the rider's position of that
      // moment. A failed search becomes undefined and leaves the present results as they are.
      const found = await geocodingService(store.getState(), field.text).catch(() => undefined);
      if (isWanted && found) setResults(found);
    }, TYPING_PAUSE);
    return () => {
      // Clearing the timer stops a search that has not begun. One that is already on its way can't
      // be stopped, so this flag makes its answer count for nothing, also after the component has
      // gone.
      isWanted = false;
      clearTimeout(timer);
    };
  }, [store, field]);

  // Setting the name as not typed keeps it from being searched for in its turn, and cancels a
  // search still waiting from the last keystroke.
  function choose(chosen: PlaceResult) {
    setField({ text: chosen.place_name, isTyped: false });
    setResults([]);
    updateData(chosen);
    Keyboard.dismiss();
  }

  function clear() {
    setField({ text: '', isTyped: false });
    updateData({});
  }

  const tint = hasFocus ? colors.PRIMARY : colors.GRAY;
  const placeholder = strings('Bookings.filters.mapFilterPlaceholder');
  return (
    <View style={s.tab}>
      <View style={[s.field, { borderColor: tint }]}>
        <Icon name="map-pin" size={24} color={tint} />
        <TextField
          autoFocus
          autoCorrect={false}
          returnKeyType="search"
          value={field.text}
          onChangeText={(text) => setField({ text, isTyped: true })}
          onFocus={() => setHasFocus(true)}
          onBlur={() => setHasFocus(false)}
          placeholder={placeholder}
          style={s.input}
        />
        {field.text !== '' && (
          <IconButton
            icon="close"
            size={24}
            accessibilityLabel={strings('Booking.clearSearch')}
            onPress={clear}
          />
        )}
      </View>
      {results.length > 0 && (
        <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
          <Text accessibilityRole="header" style={s.heading}>
            {strings('Bookings.filters.locationResults')}
          </Text>
          {results.map((result) => (
            <PressArea key={result.id} onPress={() => choose(result)} style={s.row}>
              <View style={s.square}>
                <Icon name="map-pin" size={16} color={ink(colors)} />
              </View>
              <Text numberOfLines={1} style={s.name}>
                {result.place_name}
              </Text>
            </PressArea>
          ))}
        </ScrollView>
      )}
    </View>
  );
}

/**
 * The input's minWidth of 0 lets it shrink beside the icons instead of pushing the clear button
 * out of the field when the text is long.
 */
const styles = createStyles((colors) => ({
  tab: { flex: 1, paddingHorizontal: GUTTER },
  field: {
    height: 52,
    paddingStart: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    borderWidth: 1.5,
    borderRadius: corners.control,
  },
  input: { flex: 1, minWidth: 0, height: '100%', ...textStyles.body, textAlign: getTextAlign() },
  heading: {
    marginTop: 20,
    marginBottom: 6,
    alignSelf: 'flex-start',
    ...textStyles.caption,
    fontWeight: '700',
    color: faintInk(colors),
  },
  row: { height: 52, flexDirection: 'row', alignItems: 'center', gap: 12 },
  square: {
    width: 34,
    height: 34,
    borderRadius: corners.control,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: patchGround(colors),
  },
  name: { flexShrink: 1, ...textStyles.body },
}));

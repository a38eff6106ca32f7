/*
 * Shows a library wheel over a coloured band that marks the chosen row. The parent owns the
 * choice: `index` comes in, `onPass` reports rows while the wheel moves, and `onSettle` reports
 * the row it stops at. Screen reader steps go through `onSettle` as well.
 */
import LibraryWheel from '@quidone/react-native-wheel-picker';
import { useCallback } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { Text } from './Text';
import { bandColor, ROW_HEIGHT, ROWS, type WheelItem, type WheelProps } from './wheelItems';

const STEPS = [{ name: 'increment' }, { name: 'decrement' }];

export function Wheel(props: WheelProps) {
  const { items, index, onSettle, onPass, accessibilityLabel, width, textStyle } = props;
  const s = styles(Colors.colors);
  // Kept between renders until the styles change, so rows don't get a new renderer each time.
  // `s.label` comes after `textStyle`, because its line height must fill the row to centre the
  // text.
  const renderItem = useCallback(
    ({ item }: { item: WheelItem }) => (
      <Text numberOfLines={1} style={[textStyle, s.label]}>
        {item.label}
      </Text>
    ),
    [s, textStyle],
  );
  // From index 4, an increment settles on 5 and a decrement on 3. The box is as high as the
  // visible rows together, so the centred band lies on the middle of the wheel; it is drawn first
  // to stay behind the labels.
  return (
    // With a screen reader, riders turn the wheel by swiping up and down.
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={accessibilityLabel}
      accessibilityValue={{ text: items[index]?.label }}
      accessibilityActions={STEPS}
      onAccessibilityAction={({ nativeEvent }) =>
        onSettle(index + (nativeEvent.actionName === 'increment' ? 1 : -1))
      }
      style={[s.box, { width: width ?? '100%', height: ROWS * ROW_HEIGHT }]}
    >
      <View style={s.band} />
      <LibraryWheel
        data={items}
        value={items[index]?.value ?? ''}
        onValueChanging={(event) => onPass(event.index)}
        onValueChanged={(event) => onSettle(event.index)}
        width="100%"
        itemHeight={ROW_HEIGHT}
        visibleItemCount={ROWS}
        enableScrollByTapOnItem
        renderItem={renderItem}
        renderOverlay={null}
      />
    </View>
  );
}

const styles = createStyles((colors) => ({
  box: { justifyContent: 'center', overflow: 'hidden' },
  band: {
    position: 'absolute',
    width: '100%',
    height: ROW_HEIGHT,
    borderRadius: corners.control,
    backgroundColor: bandColor(colors),
  },
  label: { lineHeight: ROW_HEIGHT, textAlign: 'center', fontVariant: ['tabular-nums'] },
}));

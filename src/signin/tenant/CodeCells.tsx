/*
 * Draws a row of digit cells beneath one text field that covers the whole row. The parent owns the
 * value: typed text passes through `toDigits` to `onChange`, and the cells show whatever `value`
 * comes back. Only the focus is kept here, because it decides whether a cell shows the cursor.
 */
import { useState } from 'react';
import { TextInput, View } from 'react-native';
import { Colors } from '@/core/palette';
import { toDigits } from '@/core/utils/text';
import { Text } from '@/ui/components/Text';
import { createStyles } from '@/ui/theme/createStyles';
import { noFocusBox } from '@/ui/theme/forms';
import { leftToRight } from '@/ui/theme/leftToRight';

interface CodeCellsProps {
  value: string;
  onChange: (value: string) => void;
  /**
   * Sets both the number of cells drawn and the most characters that the field takes, so the two
   * can't drift apart.
   */
  length: number;
  accessibilityLabel: string;
}

/** A code of digits, one cell for each. One invisible field over them takes what is typed. */
export function CodeCells({ value, onChange, length, accessibilityLabel }: CodeCellsProps) {
  const [hasFocus, setHasFocus] = useState(false);
  const s = styles(Colors.colors);
  // The cell that the next digit will fill. With a length of 4 and the value "21" it is 2, so the
  // third cell shows the cursor. A full code gives 4, which matches no cell, and so does -1
  // without focus.
  const current = hasFocus ? value.length : -1;
  return (
    <View {...leftToRight}>
      <View style={s.row}>
        {Array.from({ length }, (_, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
          <View key={place} style={[s.cell, place === current && s.currentCell]}>
            {place === current ? (
              <View style={s.cursor} />
            ) : (
              <Text style={s.digit}>{value[place]}</Text>
            )}
          </View>
        ))}
        <TextInput
          autoFocus
          caretHidden
          inputMode="numeric"
          maxLength={length}
          value={value}
          onChangeText={(text) => onChange(toDigits(text))}
          onFocus={() => setHasFocus(true)}
          onBlur={() => setHasFocus(false)}
          accessibilityLabel={accessibilityLabel}
          style={s.field}
        />
      </View>
    </View>
  );
}

/**
 * The field is out of the row's flow and stretched to its edges, so a press on a cell lands in the
 * field.
 */
const styles = createStyles((colors) => ({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 14 },
  cell: {
    width: 48,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderColor: colors.BLACK_500,
  },
  currentCell: { borderColor: colors.ACTIVE },
  digit: { fontSize: 26, fontWeight: '600' },
  cursor: { width: 2, height: 30, backgroundColor: colors.ACTIVE },
  field: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: 0,
    // Nearly invisible: some phones take no touch on what is not there at all.
    opacity: 0.02,
    color: 'transparent',
    fontSize: 16,
    ...noFocusBox,
  },
}));

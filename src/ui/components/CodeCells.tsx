import { useEffect, useRef, useState } from 'react';
import { Pressable, type TextInputProps, View } from 'react-native';
import { Colors } from '@/core/palette';
import { toDigits } from '@/core/utils/text';
import { afterAlerts } from '@/platform/alert';
import { createStyles } from '../theme/createStyles';
import { noFocusBox } from '../theme/forms';
import { leftToRight } from '../theme/leftToRight';
import { textStyles } from '../theme/textStyles';
import { Text } from './Text';
import { TextField, type TextFieldHandle } from './TextField';

interface CodeCellsProps {
  value: string;
  onChange: (value: string) => void;
  length: number;
  accessibilityLabel: string;
  /** Accepts capital letters as well as digits. */
  takesLetters?: boolean;
  /** For a code that comes by text message, which the phone can then offer above the keyboard. */
  isSent?: boolean;
}

const toCapitalsAndDigits = (text: string) =>
  [...text.toUpperCase()].map((sign) => (/[A-Z]/.test(sign) ? sign : toDigits(sign))).join('');

const digitKeys: TextInputProps = { inputMode: 'numeric' };
const letterKeys: TextInputProps = { autoCapitalize: 'characters', autoCorrect: false };

/** A code with one cell for each character. One invisible field takes what is typed or pasted. */
export function CodeCells({
  value,
  onChange,
  length,
  accessibilityLabel,
  takesLetters = false,
  isSent = false,
}: CodeCellsProps) {
  const field = useRef<TextFieldHandle>(null);
  const [hasFocus, setHasFocus] = useState(false);
  const s = styles(Colors.colors);
  const current = hasFocus ? Math.min(value.length, length - 1) : -1;

  const isFull = value.length >= length;
  const isEmpty = value === '';
  // biome-ignore lint/correctness/useExhaustiveDependencies: a cleared code takes the focus, too
  useEffect(() => {
    if (isFull) field.current?.blur();
    else afterAlerts(() => field.current?.focus());
  }, [isFull, isEmpty]);

  const signsOf = takesLetters ? toCapitalsAndDigits : toDigits;
  const type = (text: string) => {
    // A whole code that is pasted behind typed characters replaces them.
    const added = text.startsWith(value) ? signsOf(text.slice(value.length)) : '';
    const typed = (added.length >= length ? added : signsOf(text)).slice(0, length);
    if (typed !== value) onChange(typed);
  };

  const retypeFrom = (place: number) => {
    type(value.slice(0, place));
    field.current?.focus();
  };

  return (
    <View {...leftToRight}>
      <TextField
        {...(takesLetters ? letterKeys : digitKeys)}
        ref={field}
        autoFocus
        caretHidden
        autoComplete={isSent ? 'one-time-code' : 'off'}
        value={value}
        onChangeText={type}
        onFocus={() => setHasFocus(true)}
        onBlur={() => setHasFocus(false)}
        accessibilityLabel={accessibilityLabel}
        style={s.field}
      />
      {/* While the field is empty, a touch reaches it, so that it offers to paste. */}
      <View aria-hidden style={[s.row, value === '' && s.untouchable]}>
        {Array.from({ length }, (_, place) => (
          <Pressable
            // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
            key={place}
            tabIndex={-1}
            onPress={() => retypeFrom(place)}
            style={[s.cell, place === current && s.currentCell]}
          >
            {place === current && !value[place] ? (
              <View style={s.cursor} />
            ) : (
              <Text style={[s.sign, place === current && s.currentSign]}>{value[place]}</Text>
            )}
          </Pressable>
        ))}
      </View>
    </View>
  );
}

const styles = createStyles((colors) => ({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
  untouchable: { pointerEvents: 'none' },
  cell: {
    width: 48,
    flexShrink: 1,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderColor: colors.BLACK_500,
    ...noFocusBox,
  },
  currentCell: { borderColor: colors.ACTIVE },
  sign: { ...textStyles.hero, fontWeight: '600' },
  currentSign: { ...textStyles.hero, color: colors.ACTIVE },
  cursor: { width: 2, height: 30, backgroundColor: colors.ACTIVE },
  field: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: 0,
    // Nearly invisible: some phones take no touch on an invisible view.
    opacity: 0.02,
    color: 'transparent',
    ...textStyles.body,
  },
}));

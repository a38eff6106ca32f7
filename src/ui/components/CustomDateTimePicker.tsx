/*
 * Collects a date as digits in three text fields and hands the parent either a date or an empty
 * string. The three strings in `texts` are the one source of truth: typing and Backspace change
 * only them, and an effect then runs `checkBirthDate` over the new set, updates the message and
 * calls `onChange`. The display order taken from the settings also decides where the focus moves,
 * forward when a field is full and back when Backspace meets an empty one.
 */
import { useEffect, useRef, useState } from 'react';
import { type TextInputKeyPressEvent, View } from 'react-native';
import { Colors } from '@/core/palette';
import { selectMainSettings } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { toDigits } from '@/core/utils/text';
import { Icon } from '../icons/Icon';
import { createStyles } from '../theme/createStyles';
import { leftToRight } from '../theme/leftToRight';
import { textStyles } from '../theme/textStyles';
import { checkBirthDate, type DateTexts } from './birthDate';
import { Text } from './Text';
import { TextField, type TextFieldHandle } from './TextField';

interface CustomDateTimePickerProps {
  /** The date has to be before this one, or before now if this is missing. */
  minDate?: Date | null;
  /** Midnight UTC of the day, or "" while there is no valid date. */
  onChange: (date: Date | '') => void;
}

type Field = keyof DateTexts;

/**
 * Both orders end with the year, which has no next field to move to.
 */
const DAY_FIRST: readonly Field[] = ['day', 'month', 'year'];
const MONTH_FIRST: readonly Field[] = ['month', 'day', 'year'];
const NAMES = { day: 'Label.day', month: 'Label.month', year: 'Label.year' };
/**
 * The number of digits at which a field counts as full; longer input is cut to it.
 */
const LENGTHS = { day: 2, month: 2, year: 4 };

/** Birth date in three short fields: quicker than a calendar that has to go back decades. */
export function CustomDateTimePicker({ minDate, onChange }: CustomDateTimePickerProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const { dateFormat } = useSelector(selectMainSettings);
  // Only this one format value puts the month first; any other gives day, month, year.
  const order = dateFormat === 'YYYY-DD-MM' ? MONTH_FIRST : DAY_FIRST;

  const [texts, setTexts] = useState<DateTexts>({ day: '', month: '', year: '' });
  const [message, setMessage] = useState('');
  // Filled by the `ref` callbacks below, so that one field's handler can focus another.
  const inputs = useRef<Partial<Record<Field, TextFieldHandle | null>>>({});

  // Holds the newest props for the effect, which depends on `texts` alone. With `onChange` as a
  // dependency, a parent that passes a new function at each render would start the effect again
  // each time. A changed `minDate` therefore counts only from the next edit.
  const latest = useRef({ minDate, onChange });
  latest.current = { minDate, onChange };
  useEffect(() => {
    // Runs after the first render too, so the parent gets a report before anything is typed.
    const result = checkBirthDate(texts, latest.current.minDate ?? undefined);
    // While the date is incomplete, the last message stays.
    if (result.message !== undefined) setMessage(result.message);
    latest.current.onChange(result.date ?? '');
  }, [texts]);

  const onChangeText = (field: Field, typed: string) => {
    // Cutting comes after `toDigits`, so that only what it returns uses up the length: of the
    // digits 123 in the day field, 12 stay.
    const text = toDigits(typed).slice(0, LENGTHS[field]);
    setTexts((held) => ({ ...held, [field]: text }));
    const next = order[order.indexOf(field) + 1];
    // With the day first, its second digit moves the focus to the month; a lone 3 stays put and
    // waits for another digit or a tap.
    if (next && text.length === LENGTHS[field]) inputs.current[next]?.focus();
  };

  /** In an empty field, Backspace goes on deleting in the one before. */
  const onKeyPress = (field: Field, event: TextInputKeyPressEvent) => {
    // A field that still has text deletes its own last digit through `onChangeText`.
    if (event.nativeEvent.key !== 'Backspace' || texts[field]) return;
    // Skips empty fields on the way back. With day 12 and an empty month, Backspace in the empty
    // year finds the day, leaves 1 there and focuses it.
    const before = order.slice(0, order.indexOf(field)).findLast((other) => texts[other]);
    if (!before) return;
    // The browser would also delete in the field that gets the focus.
    event.preventDefault();
    setTexts((held) => ({ ...held, [before]: held[before].slice(0, -1) }));
    inputs.current[before]?.focus();
  };

  return (
    <View>
      {/* Right-to-left scripts write dates from left to right, too. */}
      <View {...leftToRight}>
        <View style={s.row}>
          {order.map((field, index) => (
            <View key={field} style={field === 'year' ? s.yearCell : s.cell}>
              <TextField
                ref={(input) => {
                  // React passes null here when the input goes away, hence the optional call
                  // wherever a field is focused.
                  inputs.current[field] = input;
                }}
                value={texts[field]}
                onChangeText={(text) => onChangeText(field, text)}
                onKeyPress={(event) => onKeyPress(field, event)}
                autoFocus={index === 0}
                inputMode="numeric"
                maxLength={LENGTHS[field]}
                placeholder={strings(`DateFormat.${field}`)}
                accessibilityLabel={strings(NAMES[field])}
                style={[s.input, field === 'year' && s.year]}
              />
              {field !== 'year' && <Text style={s.slash}>/</Text>}
            </View>
          ))}
          <Icon name="calendar" size={25} color={colors.BLACK_500} />
        </View>
      </View>
      <Text accessibilityLiveRegion="polite" style={s.message}>
        {message}
      </Text>
    </View>
  );
}

const styles = createStyles((colors) => ({
  row: { flexDirection: 'row', alignItems: 'center', height: 52 },
  cell: { flexDirection: 'row', alignItems: 'center' },
  yearCell: { flex: 1, flexDirection: 'row' },
  input: {
    width: 44,
    height: 52,
    ...textStyles.title,
    writingDirection: 'ltr',
    color: colors.COLORMODE ? colors.WHITE : colors.DARK_80,
  },
  year: { flex: 1, minWidth: 0 },
  slash: { marginHorizontal: 8, ...textStyles.title, color: colors.BLACK_500 },
  message: { minHeight: 20, ...textStyles.note, color: colors.DANGER },
}));

/*
 * Takes a phone number in a text field, beside a button that shows the country's flag and prefix
 * and opens a list of countries. A single entry in state holds country, prefix, text and number.
 * Typing and choosing a country both pass the text through `readPhoneEntry`, store the result and
 * report its number. A second component draws a still picture of the empty field from the same
 * styles.
 */
import { useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { type Country, countryOfCode } from '../countries/countries';
import { type PhoneEntry, readPhoneEntry } from '../countries/phoneNumber';
import { Icon } from '../icons/Icon';
import { createStyles } from '../theme/createStyles';
import { faintInk } from '../theme/ink';
import { leftToRight } from '../theme/leftToRight';
import { textStyles } from '../theme/textStyles';
import { CountryList } from './CountryList';
import { Flag } from './Flag';
import { PressArea } from './PressArea';
import { Text } from './Text';
import { TextField, type TextFieldHandle } from './TextField';

interface PhoneFieldProps {
  /**
   * The code of the country whose flag shows until the number belongs to another one. Two letters, in upper or lower
   * case.
   */
  initialCountry: string;
  /** A stored number. */
  initialValue?: string;
  /** Gives "+" and digits, or "" for an empty field. */
  onChange: (number: string) => void;
  onSubmit?: () => void;
  autoFocus?: boolean;
  /**
   * When false, the country button is marked busy too, so it ignores presses but keeps its full
   * colours.
   */
  editable?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A phone number behind the flag and dialling prefix of its country, which can be chosen. */
export function PhoneField({ style, ...props }: PhoneFieldProps) {
  // The caller's style comes last in the row's list, so it can override the row's height, gap or
  // border.
  return (
    <View {...leftToRight}>
      <View style={[styles(Colors.colors).row, style]}>
        <Field {...props} />
      </View>
    </View>
  );
}

function Field({
  initialCountry,
  initialValue = '',
  onChange,
  onSubmit,
  autoFocus,
  editable = true,
}: PhoneFieldProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const field = useRef<TextFieldHandle>(null);
  const [isListOpen, setIsListOpen] = useState(false);
  // Read once, on mount: later changes of `initialValue` or `initialCountry` have no effect, and
  // `onChange` isn't called for this first reading.
  const [entry, setEntry] = useState(() =>
    readPhoneEntry(initialValue, initialCountry.toUpperCase()),
  );
  const country = countryOfCode(entry.country);

  // Every change after mount goes through here, so the shown text and the number that the caller
  // holds stay in step.
  const change = (next: PhoneEntry) => {
    setEntry(next);
    onChange(next.number);
  };
  // With a prefix shown, the typed text is read again under the new country. Without one, the text
  // is dropped and the field starts empty.
  const choose = ({ code }: Country) =>
    change(readPhoneEntry(entry.prefix ? entry.text : '', code));
  // Gives the focus back to the text field, so that typing can go on after the list.
  const closeList = () => {
    setIsListOpen(false);
    field.current?.focus();
  };

  return (
    <>
      <PressArea
        accessibilityLabel={`${strings('Profile.country')}: ${country?.name ?? ''} ${entry.prefix}`}
        onPress={() => setIsListOpen(true)}
        busy={!editable}
        style={s.country}
      >
        <Flag country={country} />
        <Icon name="down-arrow" size={16} color={colors.GRAY_700} />
        <Text style={s.prefix}>{entry.prefix}</Text>
      </PressArea>
      <TextField
        ref={field}
        value={entry.text}
        onChangeText={(text) => change(readPhoneEntry(text, entry.country))}
        onSubmitEditing={onSubmit}
        autoFocus={autoFocus}
        editable={editable}
        inputMode="tel"
        autoComplete="tel"
        placeholder={strings('Login.placeholderPhone')}
        style={[s.input, entry.text === '' && s.placeholder]}
      />
      <CountryList
        isOpen={isListOpen}
        onClose={closeList}
        onSelect={choose}
        selected={country?.name}
        withPrefix
      />
    </>
  );
}

/** Looks like the empty field, for a control that opens the real one. */
export function PhoneFieldPicture({ initialCountry }: Pick<PhoneFieldProps, 'initialCountry'>) {
  // Only looks like the field: it has no press handling, so the control around it must supply
  // that. Changes to the shared styles alter both.
  const s = styles(Colors.colors);
  const country = countryOfCode(initialCountry);
  return (
    <View {...leftToRight}>
      <View style={s.row}>
        <View style={[s.country, s.pictured]}>
          <Flag country={country} />
          <Text style={s.prefix}>{country?.prefix}</Text>
        </View>
        <Text style={[s.placeholder, s.faint]}>{strings('Login.placeholderPhone')}</Text>
      </View>
    </View>
  );
}

/**
 * The row's 53 points less its border of 1 leave 52 for the button and the input. `minWidth: 0`
 * lets the input shrink in a browser, where it would otherwise keep its natural width and could
 * overflow the row.
 */
const styles = createStyles((colors) => ({
  row: {
    height: 53,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    borderBottomWidth: 1,
    borderBottomColor: colors.COLORMODE ? colors.GRAY_1000 : colors.GRAY_200,
  },
  country: { height: 52, flexDirection: 'row', alignItems: 'center', gap: 4 },
  pictured: { gap: 12 },
  prefix: { ...textStyles.title, fontWeight: '500', writingDirection: 'ltr' },
  input: {
    flex: 1,
    minWidth: 0,
    height: 52,
    ...textStyles.title,
    writingDirection: 'ltr',
  },
  placeholder: textStyles.body,
  faint: { color: faintInk(colors) },
}));

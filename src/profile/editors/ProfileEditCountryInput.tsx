/*
 * Lets the rider pick a country from a list and submits its name. The chosen name lives in local
 * state: the field shows it, the list replaces it, and Editor's button hands it to onSubmit.
 */
import { useState } from 'react';
import { Colors } from '@/core/palette';
import { selectMainSettings } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { styles as formStyles } from '@/signin/components/formStyles';
import { CountryList } from '@/ui/components/CountryList';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { countryOfCode, countryOfName } from '@/ui/countries/countries';
import { Icon } from '@/ui/icons/Icon';
import { Editor, type EditorProps } from './Editor';

/**
 * Decides only which row of the list is marked when the current name is not found. It is neither
 * shown in the field nor saved unless the rider picks it.
 */
const WHEN_UNKNOWN = 'GB';

export function ProfileEditCountryInput({ customer, required, onSubmit }: EditorProps) {
  const colors = Colors.colors;
  const s = formStyles(colors);
  const { countryInit } = useSelector(selectMainSettings);
  // An empty country falls back to the settings' value just like a missing one, hence || and not
  // ??. That value counts as filled in, so it can be saved without opening the list.
  const [country, setCountry] = useState(customer.country || countryInit);
  const [isListOpen, setIsListOpen] = useState(false);
  const listed = countryOfName(country) ?? countryOfCode(WHEN_UNKNOWN);
  return (
    <Editor canSave={!required || country !== ''} onSave={() => onSubmit({ country })}>
      <PressArea
        accessibilityLabel={`${strings('Profile.country')}: ${country}`}
        onPress={() => setIsListOpen(true)}
        style={[s.fieldRow, s.choice, { justifyContent: 'space-between' }]}
      >
        <Text style={s.chosen}>{country}</Text>
        <Icon name="down-arrow" size={20} color={colors.GRAY_700} />
      </PressArea>
      <CountryList
        hideFlags
        isOpen={isListOpen}
        onClose={() => setIsListOpen(false)}
        onSelect={({ name }) => setCountry(name)}
        selected={listed?.name}
      />
    </Editor>
  );
}

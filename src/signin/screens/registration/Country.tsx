/*
 * Lets the rider choose a country in a registration step. A row shows the choice and opens the
 * list, and a selection there puts the country's name into state, which completes the step. The
 * name is what the state, the answers and the list share, so the flag is looked up by name.
 */
import { useState } from 'react';
import { Colors } from '@/core/palette';
import { COUNTRY, type StepAnswers } from '@/core/records/profile';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { CountryList } from '@/ui/components/CountryList';
import { Flag } from '@/ui/components/Flag';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { countryOfCode, countryOfName } from '@/ui/countries/countries';
import { styles } from '../../components/formStyles';
import { editCustomer } from '../../store/actions';
import { selectCustomer } from '../../store/selectors';
import { StepPage } from './StepPage';

/**
 * The flag for a name that countryOfName doesn't find. It is no preselected answer: with nothing
 * chosen, country stays empty and the step incomplete.
 */
const FLAG_WITHOUT_COUNTRY = 'GB';

export function Country() {
  const dispatch = useDispatch();
  // The record gives only the first value. useState ignores later ones, so a reload of the record
  // doesn't overwrite the rider's choice.
  const [country, setCountry] = useState(useSelector(selectCustomer).country ?? '');
  const [isListOpen, setIsListOpen] = useState(false);
  const s = styles(Colors.colors);

  const label = strings('Profile.country');
  const answers: StepAnswers<typeof COUNTRY> = { country };
  return (
    <StepPage
      step={COUNTRY}
      label={label}
      isComplete={country !== ''}
      onNext={() => dispatch(editCustomer(answers))}
    >
      <PressArea
        accessibilityLabel={country ? `${label}: ${country}` : label}
        onPress={() => setIsListOpen(true)}
        style={[s.fieldRow, s.choice]}
      >
        <Flag country={countryOfName(country) ?? countryOfCode(FLAG_WITHOUT_COUNTRY)} />
        <Text style={[s.chosen, !country && s.placeholder]}>
          {country || strings('Profile.type')}
        </Text>
      </PressArea>
      <CountryList
        isOpen={isListOpen}
        onClose={() => setIsListOpen(false)}
        onSelect={({ name }) => setCountry(name)}
        selected={country}
      />
    </StepPage>
  );
}

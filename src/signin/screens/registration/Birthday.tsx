/*
 * Asks for the birth date in a registration step. The picker puts the chosen date into state,
 * which completes the step, and the step's button then sends it through editCustomer as an ISO
 * string.
 */
import { useState } from 'react';
import { BIRTHDAY, type StepAnswers } from '@/core/records/profile';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { latestBirthDate } from '@/ui/components/birthDate';
import { CustomDateTimePicker } from '@/ui/components/CustomDateTimePicker';
import { editCustomer } from '../../store/actions';
import { StepPage } from './StepPage';

export function Birthday() {
  const dispatch = useDispatch();
  const { minYears } = useSelector(selectRentalSettings);
  // An empty string means that no date has been chosen. The customer's record isn't read here, so
  // the step starts empty.
  const [date, setDate] = useState<Date | ''>('');

  const save = () => {
    // Also narrows the type to Date, which toISOString below needs.
    if (!date) return;
    const answers: StepAnswers<typeof BIRTHDAY> = { birthdate: date.toISOString() };
    dispatch(editCustomer(answers));
  };
  return (
    <StepPage
      step={BIRTHDAY}
      label={strings('Profile.date')}
      isComplete={date !== ''}
      onNext={save}
    >
      <CustomDateTimePicker minDate={latestBirthDate(minYears)} onChange={setDate} />
    </StepPage>
  );
}

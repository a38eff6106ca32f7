import { useState } from 'react';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { latestBirthDate } from '@/ui/components/birthDate';
import { CustomDateTimePicker } from '@/ui/components/CustomDateTimePicker';
import { editCustomer } from '../../store/actions';
import { BIRTHDAY } from '../../store/profileFields';
import { StepPage } from './StepPage';

export function Birthday() {
  const dispatch = useDispatch();
  const { minYears } = useSelector(selectRentalSettings);
  const [date, setDate] = useState<Date | ''>('');

  const save = () => date && dispatch(editCustomer({ birthdate: date.toISOString() }));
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

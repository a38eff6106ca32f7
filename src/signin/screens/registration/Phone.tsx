/*
 * Asks for the phone number in a registration step, starting from the one in the customer's
 * record. PhoneField reports each change into state, and both its submit and the step's button
 * send the number through editCustomer.
 */
import { useState } from 'react';
import { PHONE, type StepAnswers } from '@/core/records/profile';
import { selectMainSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { PhoneField } from '@/ui/components/PhoneField';
import { SHORTEST_PHONE } from '../../entries';
import { editCustomer } from '../../store/actions';
import { selectCustomer } from '../../store/selectors';
import { StepPage } from './StepPage';

export function Phone() {
  const dispatch = useDispatch();
  const { initialCountryPhone } = useSelector(selectMainSettings);
  const [phone, setPhone] = useState(useSelector(selectCustomer).phone ?? '');

  const answers: StepAnswers<typeof PHONE> = { phone };
  // Looks at the length alone, not at the form of the number. A length equal to SHORTEST_PHONE is
  // enough.
  const isComplete = phone.length >= SHORTEST_PHONE;
  // The field's submit can come while the number is too short, so the check isn't left to the
  // button.
  const save = () => isComplete && dispatch(editCustomer(answers));
  return (
    <StepPage
      step={PHONE}
      label={strings('Login.enterPhone')}
      isComplete={isComplete}
      onNext={save}
    >
      <PhoneField
        initialCountry={initialCountryPhone}
        initialValue={phone}
        onChange={setPhone}
        onSubmit={save}
        autoFocus
      />
    </StepPage>
  );
}

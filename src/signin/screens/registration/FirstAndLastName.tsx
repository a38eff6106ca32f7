/*
 * Asks for the first and last name in one registration step, starting from the customer's record.
 * The first field's return key leads to the second field, whose return key saves, as the step's
 * button does. Both names go out in one editCustomer, even if just one of them was changed.
 */
import { useRef, useState } from 'react';
import { FIRST_LAST_NAME, type StepAnswers } from '@/core/records/profile';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import type { TextFieldHandle } from '@/ui/components/TextField';
import { ProfileInput } from '../../components/ProfileInput';
import { editCustomer } from '../../store/actions';
import { selectProfileFields } from '../../store/profileFields';
import { selectCustomer, selectEditInProgress } from '../../store/selectors';
import { StepPage } from './StepPage';

export function FirstAndLastName() {
  const dispatch = useDispatch();
  const customer = useSelector(selectCustomer);
  const rules = useSelector(selectProfileFields);
  const inProgress = useSelector(selectEditInProgress);
  // A missing name has to become an empty string, here and in the next line: isComplete compares
  // with '', so undefined would count as filled in.
  const [firstName, setFirstName] = useState(customer.firstName ?? '');
  const [lastName, setLastName] = useState(customer.lastName ?? '');
  const lastNameField = useRef<TextFieldHandle>(null);

  const answers: StepAnswers<typeof FIRST_LAST_NAME> = { firstName, lastName };
  // A first name with an empty last name leaves the button disabled and makes save do nothing.
  const isComplete = firstName !== '' && lastName !== '';
  const save = () => isComplete && dispatch(editCustomer(answers));
  return (
    <StepPage
      step={FIRST_LAST_NAME}
      label={strings('Profile.what')}
      isComplete={isComplete}
      onNext={save}
    >
      <ProfileInput
        field="firstName"
        value={firstName}
        onChangeText={setFirstName}
        onSubmitEditing={() => lastNameField.current?.focus()}
        editable={!inProgress}
        autoFocus
        returnKeyType={rules.lastName.visible ? 'next' : 'done'}
      />
      <ProfileInput
        ref={lastNameField}
        field="lastName"
        value={lastName}
        onChangeText={setLastName}
        onSubmitEditing={save}
        editable={!inProgress}
        returnKeyType="next"
      />
    </StepPage>
  );
}

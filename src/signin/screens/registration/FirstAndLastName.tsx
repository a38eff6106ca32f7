import { useRef, useState } from 'react';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import type { TextFieldHandle } from '@/ui/components/TextField';
import { FormField } from '../../components/FormField';
import { editCustomer } from '../../store/actions';
import { FIRST_LAST_NAME, selectProfileFields } from '../../store/profileFields';
import { selectCustomer, selectEditInProgress } from '../../store/selectors';
import { StepPage } from './StepPage';

export function FirstAndLastName() {
  const dispatch = useDispatch();
  const customer = useSelector(selectCustomer);
  const rules = useSelector(selectProfileFields);
  const inProgress = useSelector(selectEditInProgress);
  const [firstName, setFirstName] = useState(customer.firstName ?? '');
  const [lastName, setLastName] = useState(customer.lastName ?? '');
  const lastNameField = useRef<TextFieldHandle>(null);

  const isComplete = firstName.trim() !== '' && lastName.trim() !== '';
  const save = () => isComplete && dispatch(editCustomer({ firstName, lastName }));
  return (
    <StepPage
      step={FIRST_LAST_NAME}
      label={strings('Profile.what')}
      isComplete={isComplete}
      onNext={save}
    >
      <FormField
        value={firstName}
        onChangeText={setFirstName}
        onSubmitEditing={() => lastNameField.current?.focus()}
        editable={!inProgress}
        autoFocus
        placeholder={strings('Profile.firstName')}
        autoCapitalize="words"
        autoComplete="given-name"
        returnKeyType={rules.lastName?.visible ? 'next' : 'done'}
      />
      <FormField
        ref={lastNameField}
        value={lastName}
        onChangeText={setLastName}
        onSubmitEditing={save}
        editable={!inProgress}
        placeholder={strings('Profile.lastName')}
        autoCapitalize="words"
        autoComplete="family-name"
        returnKeyType="next"
      />
    </StepPage>
  );
}

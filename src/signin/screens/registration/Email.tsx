import { useState } from 'react';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { FormField } from '../../components/FormField';
import { isEmailValid } from '../../entries';
import { editCustomer } from '../../store/actions';
import { EMAIL } from '../../store/profileFields';
import { selectCustomer, selectEditInProgress } from '../../store/selectors';
import { StepPage } from './StepPage';

export function Email() {
  const dispatch = useDispatch();
  const inProgress = useSelector(selectEditInProgress);
  const [email, setEmail] = useState(useSelector(selectCustomer).email ?? '');

  const label = strings('Login.enterEmail');
  const isComplete = isEmailValid(email, { takesArabic: true }) && !inProgress;
  const save = () => isComplete && dispatch(editCustomer({ email }));
  return (
    <StepPage step={EMAIL} label={label} isComplete={isComplete} onNext={save}>
      <FormField
        value={email}
        onChangeText={setEmail}
        onSubmitEditing={save}
        editable={!inProgress}
        autoFocus
        accessibilityLabel={label}
        placeholder={strings('Login.email')}
        keyboardType="email-address"
        autoCapitalize="none"
        autoComplete="email"
        returnKeyType="done"
      />
    </StepPage>
  );
}

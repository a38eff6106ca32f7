/*
 * Asks for the e-mail address in a registration step, starting from the one in the customer's
 * record. The button and the return key share save, which dispatches editCustomer with the address
 * held in state.
 */
import { useState } from 'react';
import { EMAIL, type StepAnswers } from '@/core/records/profile';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { ProfileInput } from '../../components/ProfileInput';
import { isEmailValid } from '../../entries';
import { editCustomer } from '../../store/actions';
import { selectCustomer, selectEditInProgress } from '../../store/selectors';
import { StepPage } from './StepPage';

export function Email() {
  const dispatch = useDispatch();
  const inProgress = useSelector(selectEditInProgress);
  const [email, setEmail] = useState(useSelector(selectCustomer).email ?? '');

  const label = strings('Login.enterEmail');
  const answers: StepAnswers<typeof EMAIL> = { email };
  // A running edit makes the step incomplete, so that the same address isn't sent twice.
  const isComplete = isEmailValid(email, { takesArabic: true }) && !inProgress;
  // The return key calls this without regard to the button's disabled state, so the check has to
  // be made here too.
  const save = () => isComplete && dispatch(editCustomer(answers));
  return (
    <StepPage step={EMAIL} label={label} isComplete={isComplete} onNext={save}>
      <ProfileInput
        field="email"
        value={email}
        onChangeText={setEmail}
        onSubmitEditing={save}
        editable={!inProgress}
        autoFocus
        accessibilityLabel={label}
        placeholder={strings('Login.email')}
        returnKeyType="done"
      />
    </StepPage>
  );
}

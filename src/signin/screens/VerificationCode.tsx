/*
 * Asks for the code that belongs to the phone number in the store and signs in with it. Each
 * change in the cells updates the local code and goes straight to the sign-in check, which
 * dispatches signInWithPhone once the code is full and no attempt is running. The foot's button
 * goes through the same check with the code held in state, so an attempt can be repeated without
 * retyping. Resending empties the cells.
 */
import { useState } from 'react';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { CodeCells } from '@/ui/components/CodeCells';
import { StatusBar } from '@/ui/components/StatusBar';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { stylesHeadings } from '@/ui/theme/forms';
import { FormPage } from '../components/FormPage';
import { styles } from '../components/formStyles';
import { ResendLink } from '../components/ResendLink';
import { signInWithPhone } from '../store/actions';
import { selectPhoneNumber, selectSignInWithPhoneInProgress } from '../store/selectors';
import { formHeader } from './header';

/**
 * Sets the number of cells, the length that starts the sign-in and the length below which the
 * button is disabled, so that the three agree.
 */
const CODE_LENGTH = 4;

export const verificationCodeNavigationOptions = () =>
  formHeader('Login.signUp', {
    back: () => NavigationService.navigate('PhoneRegistration'),
    close: () => NavigationService.navigate('LoginOptions'),
  });

/** Signs in when the last digit of the code is typed. */
export function VerificationCode() {
  const dispatch = useDispatch();
  const phoneNumber = useSelector(selectPhoneNumber);
  const inProgress = useSelector(selectSignInWithPhoneInProgress);
  const [code, setCode] = useState('');
  const s = styles(Colors.colors);

  // Takes the text as an argument because code still has the value of the last render when type
  // calls this. After the 4 of 1234 is typed, code is still 123, which is too short to sign in.
  const signIn = (typed: string) => {
    // Correcting a digit doesn't stop the sign-in with the first code, which may be right.
    if (typed.length === CODE_LENGTH && !inProgress) dispatch(signInWithPhone(phoneNumber, typed));
  };
  const type = (typed: string) => {
    setCode(typed);
    signIn(typed);
  };

  return (
    <FormPage
      foot={
        <StatusBar
          lengthDots={2}
          active={2}
          press={() => signIn(code)}
          disabled={code.length < CODE_LENGTH}
          inProgress={inProgress}
        />
      }
    >
      <Title accessibilityRole="header" style={s.question}>
        {strings('Login.enterCode')}
      </Title>
      {/* So that riders notice a mistyped number. The invisible mark keeps the "+" in front in right-to-left texts. */}
      <Text style={s.sentTo}>{`\u200e${phoneNumber}`}</Text>
      <CodeCells
        value={code}
        onChange={type}
        length={CODE_LENGTH}
        accessibilityLabel={strings('Login.enterCode')}
        isSent
      />
      <Text style={[stylesHeadings(Colors.colors).paragraph, s.note]}>
        {strings('Login.codeDescription')}
      </Text>
      <ResendLink phoneNumber={phoneNumber} onResend={() => setCode('')} />
    </FormPage>
  );
}

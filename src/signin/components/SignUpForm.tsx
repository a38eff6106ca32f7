/*
 * Leads through two steps that share one page, one foot and one function, `next`. The parent keeps
 * the current step and runs the request, while the entries live here and so survive a change of
 * step. The first step only moves on; the second hands all entries to `onSubmit`. With `login`,
 * the consents, newsletters and progress bar are left out and the password is checked less
 * strictly.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { calculateProgressBar } from '@/core/utils/profile';
import { PressArea } from '@/ui/components/PressArea';
import { ProgressBar } from '@/ui/components/ProgressBar';
import { StatusBar } from '@/ui/components/StatusBar';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { isEmailValid, isPasswordValid } from '../entries';
import { EMAIL_STATE, PASS_STATE, type SignUpState } from '../steps';
import { ConsentRows } from './ConsentRows';
import { EmailStep } from './EmailStep';
import { FormPage } from './FormPage';
import { styles } from './formStyles';
import { NewsletterOptions, type NewsletterSelection } from './NewsletterOptions';
import { PasswordNote } from './PasswordNote';
import { PasswordStep } from './PasswordStep';

interface Credentials {
  email: string;
  password: string;
}

interface SignUpFormProps {
  stateSignUp: SignUpState;
  setStateSignUp: (state: SignUpState) => void;
  /** A request is under way. If this form has sent it, its fields are locked; otherwise the next press replaces it. */
  inProgress: boolean;
  onSubmit: (entries: Credentials & { newsletterOptions: NewsletterSelection }) => void;
  /** For signing in to an existing account. */
  login?: boolean;
  /**
   * Gets the address from the first step, so the rider need not type it again.
   */
  forgotPassword?: (email: string) => void;
}

/** Asks for the e-mail address, then for the password: to sign in, or to sign up. */
export function SignUpForm({
  stateSignUp,
  setStateSignUp,
  inProgress,
  onSubmit,
  login = false,
  forgotPassword,
}: SignUpFormProps) {
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [acceptTerms, setAcceptTerms] = useState(false);
  const [acceptPrivacy, setAcceptPrivacy] = useState(false);
  // Undefined until the rider changes a switch, which lets the options show their presets. An
  // empty object means something else: all were switched off, and they stay off when the step is
  // drawn again.
  const [newsletterOptions, setNewsletterOptions] = useState<NewsletterSelection>();
  const [isSent, setIsSent] = useState(false);
  const colors = Colors.colors;
  const s = styles(colors);

  // `inProgress` alone may stem from a request sent elsewhere, which must not lock this form. When
  // the request ends, the fields open again, although `isSent` stays true.
  const isBusy = inProgress && isSent;
  const isEmailStep = stateSignUp === EMAIL_STATE;
  // The rules for passwords and the consents apply to a new account only. For an existing one any
  // password that is not empty may be sent.
  const isAccepted = login
    ? password !== ''
    : isPasswordValid(password) && acceptTerms && acceptPrivacy;
  const isComplete = isEmailStep ? isEmailValid(email) : isAccepted;
  // The return key calls this too and knows nothing of the disabled button, so the conditions are
  // checked here again. Without them, it could send an incomplete form or send the same one twice.
  const next = () => {
    if (isBusy || !isComplete) return;
    if (isEmailStep) return setStateSignUp(PASS_STATE);
    setIsSent(true);
    onSubmit({ email, password, newsletterOptions: newsletterOptions ?? {} });
  };

  // The second dot stands for the password step. The button follows the same `isComplete` that
  // `next` checks.
  const foot = (
    <StatusBar
      lengthDots={2}
      active={isEmailStep ? 1 : 2}
      press={next}
      disabled={!isComplete}
      inProgress={isBusy}
    />
  );
  // Only one step is mounted at a time, so whatever must outlast a step is passed down from here,
  // including the newsletter selection.
  return (
    <FormPage foot={foot}>
      {!login && (
        <ProgressBar
          title={strings('Profile.profile')}
          state={1}
          length={calculateProgressBar()}
          customProgressBar={s.progress}
        />
      )}
      {isEmailStep ? (
        <EmailStep
          email={email}
          setEmail={setEmail}
          onSubmit={next}
          editable={!isBusy}
          note={login ? undefined : strings('SignUp.noSpam')}
        />
      ) : (
        <PasswordStep
          password={password}
          setPassword={setPassword}
          onSubmit={next}
          editable={!isBusy}
          isNew={!login}
        >
          {login ? (
            <PressArea onPress={() => forgotPassword?.(email)} style={s.link}>
              <Icon name="locked" size={18} color={colors.ACTIVE} />
              <Text style={s.linkText}>{strings('SignUp.forgotPass')}</Text>
            </PressArea>
          ) : (
            <>
              <PasswordNote password={password} />
              <View style={s.switches}>
                <ConsentRows
                  terms={acceptTerms}
                  setTerms={setAcceptTerms}
                  privacy={acceptPrivacy}
                  setPrivacy={setAcceptPrivacy}
                />
                <NewsletterOptions selection={newsletterOptions} onChange={setNewsletterOptions} />
              </View>
            </>
          )}
        </PasswordStep>
      )}
    </FormPage>
  );
}

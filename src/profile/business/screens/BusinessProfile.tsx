/*
 * Asks for the e-mail address that a new group's receipts go to and creates the group with it. The
 * address is kept in local state and checked when the rider submits; a valid one is dispatched
 * with `createBusiness`, another one brings up an alert. The store reports the progress, which the
 * page's button shows.
 */
import { useState } from 'react';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { FormField } from '@/signin/components/FormField';
import { isEmailValid } from '@/signin/entries';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { profileStyles } from '../../components/profileStyles';
import { createBusiness } from '../store/actions';
import { selectIsCreatingBusiness } from '../store/selectors';
import { type BusinessParams, businessHeader, TITLE, toIntro } from './header';
import { NextPage } from './NextPage';

declare module '@/core/navigation/params' {
  interface RouteParams {
    BusinessProfile: BusinessParams | undefined;
  }
}

/**
 * The arrow leads to the intro page by name, not to whichever page came before, while closing
 * follows the `map` param.
 */
export const businessProfileNavigationOptions = ({ route }: ScreenProps<'BusinessProfile'>) =>
  businessHeader(route.params, { title: TITLE, onBack: toIntro });

/** Creates a group, with an e-mail address for its receipts. */
export function BusinessProfile() {
  const s = profileStyles(Colors.colors);
  const dispatch = useDispatch();
  // Comes from the store because the request outlives `submit`, which doesn't wait for the
  // dispatch.
  const inProgress = useSelector(selectIsCreatingBusiness);
  const [email, setEmail] = useState('');
  useHardwareBack(NavigationService.back);

  // Shared by "Next" and the keyboard's return key, so both go through the same check. "Next"
  // isn't disabled for a faulty address: pressing it is how the rider learns what is wrong, and
  // the text stays in the field to be corrected.
  const submit = () => {
    if (isEmailValid(email)) dispatch(createBusiness({ email }));
    else {
      showAlert(
        strings('BusinessAccount.businessEmailErrorTitle'),
        strings('BusinessAccount.businessEmailValidationError'),
      );
    }
  };

  const label = strings('BusinessAccount.businessEmail');
  return (
    <NextPage inProgress={inProgress} onNext={submit}>
      <Title accessibilityRole="header" style={s.headline}>
        {label}
      </Title>
      <FormField
        autoFocus
        accessibilityLabel={label}
        placeholder={strings('SignUp.email')}
        inputMode="email"
        autoComplete="email"
        autoCapitalize="none"
        returnKeyType="next"
        value={email}
        onChangeText={setEmail}
        onSubmitEditing={submit}
      />
      <Text style={s.paragraph}>{strings('BusinessAccount.businessReceipts')}</Text>
    </NextPage>
  );
}

/*
 * Takes the code of an existing group, typed in or filled in from a link, and sends it with
 * `joinBusiness` when the rider presses "Next". The code stays in local state until then, while
 * the progress of the request comes back from the store and is handed to the page's button.
 */
import { useState } from 'react';
import { NavigationService, useLink } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { toWallet } from '@/payments/screens/header';
import { CodeCells } from '@/ui/components/CodeCells';
import { pageHeader } from '@/ui/components/pageHeader';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { profileStyles } from '../../components/profileStyles';
import { joinBusiness } from '../store/actions';
import { selectIsJoiningBusiness } from '../store/selectors';
import type { BusinessParams } from './header';
import { NextPage } from './NextPage';

declare module '@/core/navigation/params' {
  interface RouteParams {
    BusinessCode: BusinessParams | undefined;
  }
}

/**
 * The route's params aren't read here: the header leads one page back, whatever `isOpen` and `map`
 * say.
 */
export const businessCodeNavigationOptions = () => pageHeader({ onBack: NavigationService.back });

/**
 * A link's code is cut to this length, so 'ab12cd34' is filled in as 'AB12CD'. "Next" stays
 * disabled below it, so a partly typed code isn't sent.
 */
const LENGTH = 6;

/** Asks a group's owner to accept the rider. */
export function BusinessCode() {
  const s = profileStyles(Colors.colors);
  const dispatch = useDispatch();
  const inProgress = useSelector(selectIsJoiningBusiness);
  const [value, setValue] = useState('');

  // `toWallet` travels with the action, so leaving this page is up to `joinBusiness` and not to
  // the button.
  const join = () => dispatch(joinBusiness({ code: value, navigateToWallet: toWallet }));
  // The code is only filled in: anybody can write a link, and the group's owner would read the rider's address.
  useLink('BusinessCode', ({ code }) => code && setValue(code.toUpperCase().slice(0, LENGTH)));

  const title = strings('BusinessAccount.accountCode');
  return (
    <NextPage disabled={value.length < LENGTH} inProgress={inProgress} onNext={join}>
      <Title accessibilityRole="header" style={s.question}>
        {title}
      </Title>
      <CodeCells
        takesLetters
        length={LENGTH}
        value={value}
        onChange={setValue}
        accessibilityLabel={title}
      />
      <Text style={[s.paragraph, s.centred, { marginTop: 12 }]}>
        {strings('BusinessAccount.businessCodeDesc')}
      </Text>
    </NextPage>
  );
}

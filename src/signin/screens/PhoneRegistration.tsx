/*
 * Asks for a phone number and the consents, then dispatches the request for a code. The entries
 * live in this component and are gone when the form closes, while the progress of the request
 * lives in the store and can outlast it. The screen doesn't navigate onward itself after the
 * dispatch. Both the button and the phone field's submit run `next`, which checks everything
 * again.
 */
import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectMainSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { PhoneField } from '@/ui/components/PhoneField';
import { StatusBar } from '@/ui/components/StatusBar';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { stylesHeadings } from '@/ui/theme/forms';
import { ConsentRows } from '../components/ConsentRows';
import { FormPage } from '../components/FormPage';
import { styles } from '../components/formStyles';
import { SwitchRow } from '../components/SwitchRow';
import { createSignInWithPhone } from '../store/actions';
import {
  selectClosestBranchId,
  selectCodeRequestInProgress,
  selectTerms,
} from '../store/selectors';
import { formHeader } from './header';

/**
 * In characters of the whole number with its "+" and country code: "+43660" is just enough.
 */
const SHORTEST_NUMBER = 6;

export const phoneRegistrationNavigationOptions = () =>
  formHeader('Login.signUp', { close: () => NavigationService.navigate('LoginOptions') });

/** Sends a code to the rider's number, whether it has an account or not. */
export function PhoneRegistration() {
  const dispatch = useDispatch();
  const { initialCountryPhone } = useSelector(selectMainSettings);
  const links = useSelector(selectTerms).termsAndConditions;
  const branchId = useSelector(selectClosestBranchId);
  const isAsking = useSelector(selectCodeRequestInProgress);
  const [phone, setPhone] = useState('');
  // Starts as false in each newly opened form, which is how a form tells its own request from an
  // earlier one. It is never reset; when a request ends, `isAsking` alone frees the form for
  // another try.
  const [isSent, setIsSent] = useState(false);
  const [terms, setTerms] = useState(false);
  const [privacy, setPrivacy] = useState(false);
  const [additionalTerms, setAdditionalTerms] = useState(false);
  const s = styles(Colors.colors);

  const additionalText = links?.additionalTermsAndConditionsText;
  // The third consent counts only if the tenant has a text for it. With no such text, terms and
  // privacy are enough; with "House rules", its switch must be on as well.
  const isAccepted = terms && privacy && (additionalTerms || !additionalText);
  const isComplete = phone.length >= SHORTEST_NUMBER && isAccepted;
  // A request that an earlier form has sent doesn't block this one: the next press replaces it.
  const isBusy = isAsking && isSent;
  const next = () => {
    Keyboard.dismiss();
    // Needed although the button is disabled, because submitting from the phone field's keyboard
    // comes here as well.
    if (!isComplete || isBusy) return;
    // Locks the field together with `isAsking`, so the number stays the one that the code was
    // requested for.
    setIsSent(true);
    dispatch(createSignInWithPhone({ phoneNumber: phone, branchId }));
  };

  return (
    <FormPage
      foot={
        <StatusBar
          lengthDots={2}
          active={1}
          press={next}
          disabled={!isComplete}
          inProgress={isBusy}
        />
      }
    >
      <Title accessibilityRole="header" style={s.question}>
        {strings('Login.enterPhone')}
      </Title>
      <PhoneField
        initialCountry={initialCountryPhone}
        onChange={setPhone}
        onSubmit={next}
        editable={!isBusy}
        autoFocus
      />
      <Text style={[stylesHeadings(Colors.colors).paragraph, s.note]}>
        {strings('Login.phoneNumberUsage')}
      </Text>
      <View style={s.switches}>
        <ConsentRows terms={terms} setTerms={setTerms} privacy={privacy} setPrivacy={setPrivacy} />
        {additionalText ? (
          <SwitchRow
            value={additionalTerms}
            onValueChange={setAdditionalTerms}
            text={strings('Terms.acceptAdditionalTerms')}
            textLink={additionalText}
            link={links?.additionalTermsAndConditionsUrl}
          />
        ) : null}
      </View>
    </FormPage>
  );
}

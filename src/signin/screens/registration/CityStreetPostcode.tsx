import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import type { TextFieldHandle } from '@/ui/components/TextField';
import { FormField } from '../../components/FormField';
import { editCustomer } from '../../store/actions';
import { CITY_STREET_POSTCODE, selectProfileFields } from '../../store/profileFields';
import { selectCustomer, selectEditInProgress } from '../../store/selectors';
import { StepPage } from './StepPage';

const FIELDS = [
  { name: 'city', placeholder: 'Profile.city', autoCapitalize: 'words' },
  { name: 'street', placeholder: 'Profile.street', autoCapitalize: 'words' },
  { name: 'postcode', placeholder: 'Profile.postcode', autoCapitalize: 'none' },
] as const;

function useIsKeyboardShown() {
  // The step before may have left it open.
  const [isShown, setIsShown] = useState(() => Keyboard.isVisible());
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', () => setIsShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsShown(false)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  return isShown;
}

export function CityStreetPostcode() {
  const dispatch = useDispatch();
  const customer = useSelector(selectCustomer);
  const rules = useSelector(selectProfileFields);
  const inProgress = useSelector(selectEditInProgress);
  const isKeyboardShown = useIsKeyboardShown();
  // Hidden fields go back as they stood.
  const [address, setAddress] = useState({
    street: customer.street ?? '',
    city: customer.city ?? '',
    postcode: customer.postcode ?? '',
  });
  const inputs = useRef<(TextFieldHandle | null)[]>([]);

  const shown = FIELDS.filter(({ name }) => rules[name].visible);
  const isComplete = FIELDS.every(({ name }) => !rules[name].required || address[name].trim());
  const save = () => {
    if (isComplete) dispatch(editCustomer(address));
    else showAlert(strings('Alert.error'), strings('Alert.signUp'));
  };

  return (
    <StepPage
      step={CITY_STREET_POSTCODE}
      label={strings('Profile.address')}
      isComplete={isComplete}
      onNext={save}
      // Three fields need the room, and the keyboard's own key leads on.
      hidesFoot={isKeyboardShown && !inProgress}
    >
      {shown.map(({ name, placeholder, autoCapitalize }, place) => {
        const isLast = place === shown.length - 1;
        return (
          <FormField
            key={name}
            ref={(input) => {
              inputs.current[place] = input;
            }}
            value={address[name]}
            onChangeText={(text) => setAddress((held) => ({ ...held, [name]: text }))}
            onSubmitEditing={isLast ? save : () => inputs.current[place + 1]?.focus()}
            editable={!inProgress}
            autoFocus={place === 0}
            placeholder={strings(placeholder)}
            autoCapitalize={autoCapitalize}
            returnKeyType={isLast ? 'done' : 'next'}
          />
        );
      })}
    </StepPage>
  );
}

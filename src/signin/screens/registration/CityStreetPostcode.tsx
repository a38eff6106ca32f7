/*
 * Asks for the address in one step, with just the fields that the rules make visible or required.
 * The answers sit in one object that starts from the customer's record and is sent whole. The
 * return key moves through the shown fields and saves on the last one, as the foot's button does.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { CITY_STREET_POSTCODE, fieldsOfStep, type StepAnswers } from '@/core/records/profile';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import type { TextFieldHandle } from '@/ui/components/TextField';
import { ProfileInput } from '../../components/ProfileInput';
import { editCustomer } from '../../store/actions';
import { selectProfileFields } from '../../store/profileFields';
import { selectCustomer, selectEditInProgress } from '../../store/selectors';
import { StepPage } from './StepPage';

const FIELDS = fieldsOfStep(CITY_STREET_POSTCODE);

/**
 * Follows the keyboard through its show and hide events, starting from its state at the first
 * render.
 */
function useIsKeyboardShown() {
  // The previous step may have left the keyboard open.
  const [isShown, setIsShown] = useState(() => Keyboard.isVisible());
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', () => setIsShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsShown(false)),
    ];
    // Without this the listeners would outlive the screen and go on setting its state.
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
  // Hidden fields are saved unchanged.
  const [address, setAddress] = useState(
    () =>
      Object.fromEntries(FIELDS.map((field) => [field, customer[field] ?? ''])) as StepAnswers<
        typeof CITY_STREET_POSTCODE
      >,
  );
  // Holds the inputs by their place in shown, not in FIELDS, so that place + 1 is the next field
  // on the screen. If only the first and third of FIELDS are shown, the third is at place 1.
  const inputs = useRef<(TextFieldHandle | null)[]>([]);

  // A required field is always shown.
  const shown = FIELDS.filter((field) => rules[field].visible || rules[field].required);
  // An empty field counts against the step only if it is required, so an optional one may stay
  // empty.
  const isComplete = FIELDS.every((field) => !rules[field].required || address[field]);
  const save = () => {
    // The last field's return key gets here even when the step is incomplete and its button
    // disabled, so the check is needed again.
    if (isComplete) dispatch(editCustomer(address));
    else showAlert(strings('Alert.error'), strings('Alert.signUp'));
  };

  return (
    <StepPage
      step={CITY_STREET_POSTCODE}
      label={strings('Profile.address')}
      isComplete={isComplete}
      onNext={save}
      // Makes room for the three fields. The keyboard's return key also leads on.
      hidesFoot={isKeyboardShown && !inProgress}
    >
      {shown.map((field, place) => {
        const isLast = place === shown.length - 1;
        return (
          <ProfileInput
            key={field}
            field={field}
            ref={(input) => {
              // React passes null when an input is unmounted, which is why the list's type allows
              // null and the focus call is optional.
              inputs.current[place] = input;
            }}
            value={address[field]}
            onChangeText={(text) => setAddress((held) => ({ ...held, [field]: text }))}
            onSubmitEditing={isLast ? save : () => inputs.current[place + 1]?.focus()}
            editable={!inProgress}
            autoFocus={place === 0}
            returnKeyType={isLast ? 'done' : 'next'}
          />
        );
      })}
    </StepPage>
  );
}

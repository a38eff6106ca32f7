import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ScreenProps } from '@/core/navigation';
import { formHeader } from './screens/header';

export const EMAIL_STATE = 'EMAIL_STATE';
export const PASS_STATE = 'PASS_STATE';
export type SignUpState = typeof EMAIL_STATE | typeof PASS_STATE;

/** The form's step is a parameter of the route, so that the header's "Back" can change it. */
type StepParams = { stateSignUp?: SignUpState } | undefined;

declare module '@/core/navigation/params' {
  interface RouteParams {
    Login: StepParams;
    SignUp: StepParams;
    SignUpScreen: StepParams;
  }
}

/** The part of a screen's properties that the forms need. */
export interface StepScreenProps {
  navigation: Pick<ScreenProps<'Login'>['navigation'], 'goBack' | 'setParams'>;
  route: { params?: StepParams };
}

export const stepOf = ({ navigation, route }: StepScreenProps) => ({
  stateSignUp: route.params?.stateSignUp ?? EMAIL_STATE,
  setStateSignUp: (stateSignUp: SignUpState) => navigation.setParams({ stateSignUp }),
});

/** The header of a form in two steps: "Back" leads to the first step, then out of the form. */
export const stepOptions =
  (titleKey: string) =>
  (props: StepScreenProps): NativeStackNavigationOptions => {
    const { stateSignUp, setStateSignUp } = stepOf(props);
    return formHeader(titleKey, {
      back: stateSignUp === PASS_STATE ? () => setStateSignUp(EMAIL_STATE) : undefined,
      close: () => props.navigation.goBack(),
    });
  };

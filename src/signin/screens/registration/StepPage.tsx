/*
 * Frames a registration step with a progress bar, a heading, the step's own fields and a foot with
 * dots and a button. The steps hold their answers and tell the frame whether they are complete and
 * how to save, while the frame reads from the store whether an edit is running. The header options
 * here offer a way to the map but none back.
 */
import type { ReactNode } from 'react';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { RegistrationStep } from '@/core/records/profile';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { calculateProgressBar } from '@/core/utils/profile';
import { ProgressBar } from '@/ui/components/ProgressBar';
import { StatusBar } from '@/ui/components/StatusBar';
import { Title } from '@/ui/components/Title';
import { FormPage } from '../../components/FormPage';
import { styles } from '../../components/formStyles';
import { calculateTotalCountAndStatusProfile } from '../../store/profileFields';
import { selectEditInProgress } from '../../store/selectors';
import { formHeader } from '../header';

/** Closing a step saves nothing: the rider is asked again before the first ride. */
export const registrationNavigationOptions = () =>
  formHeader('Login.signUp', { close: () => NavigationService.navigate('Map') });

interface StepPageProps {
  step: RegistrationStep;
  label: string;
  /**
   * Governs only the button. A step whose fields can submit from the keyboard has to make its own
   * check in onNext.
   */
  isComplete: boolean;
  /** Saves the step's fields. The workflow then opens the next step. */
  onNext: () => void;
  /**
   * Takes the button away as well, so a step that sets this needs another way to save meanwhile,
   * such as the return key.
   */
  hidesFoot?: boolean;
  children: ReactNode;
}

/** The frame of a registration step. */
export function StepPage({ step, label, isComplete, onNext, hidesFoot, children }: StepPageProps) {
  const inProgress = useSelector(selectEditInProgress);
  // Both numbers follow from the step: how many dots the foot has and which of them is active.
  const { totalCount, statusCount } = calculateTotalCountAndStatusProfile(step);
  const s = styles(Colors.colors);
  const foot = (
    <StatusBar
      lengthDots={totalCount}
      active={statusCount}
      press={onNext}
      disabled={!isComplete}
      inProgress={inProgress}
    />
  );
  return (
    <FormPage foot={!hidesFoot && foot}>
      <ProgressBar
        title={strings('Profile.profile')}
        state={1}
        length={calculateProgressBar()}
        customProgressBar={s.progress}
      />
      <Title accessibilityRole="header" style={s.question}>
        {label}
      </Title>
      {children}
    </FormPage>
  );
}

import { showAlert } from '@/platform/alert';
import { strings } from '../texts/strings';
import { checkIsStringValid } from './text';

/** For a control that sends its request itself. A backend's refusal carries no message. */
export function showErrorAlert(failure?: unknown): void {
  const { message }: { message?: unknown } = Object(failure);
  showAlert(
    strings('Alert.error'),
    checkIsStringValid(message) ? message : strings('Alert.somethingWentWrong'),
  );
}

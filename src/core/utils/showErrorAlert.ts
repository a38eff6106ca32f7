import { showAlert } from '@/platform/alert';
import { UnexpectedAnswer } from '../client/answers';
import { NotSent } from '../client/transport';
import { strings } from '../texts/strings';
import { checkIsStringValid } from './text';

/** Says that something went wrong, in the failure's own words if it has any; not for a backend's refusal. */
export function showErrorAlert(failure?: unknown): void {
  // The client's own messages are meant for the log.
  const isOwn = failure instanceof UnexpectedAnswer || failure instanceof NotSent;
  const { message }: { message?: unknown } = isOwn ? {} : Object(failure);
  showAlert(
    strings('Alert.error'),
    checkIsStringValid(message) ? message : strings('Alert.somethingWentWrong'),
  );
}

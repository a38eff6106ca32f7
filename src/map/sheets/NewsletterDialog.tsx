/*
 * Asks a rider once whether to send the newsletter. `checkNewsletter` turns the mark in the
 * device's storage into a flag, and the dialog's answer sets both the flag and the mark before it
 * goes to the customer's record.
 */
import { useDispatch } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { storage } from '@/platform/storage';
import { editCustomer } from '@/signin/store/actions';
import { Text } from '@/ui/components/Text';
import { textStyles } from '@/ui/theme/textStyles';
import { type MapScreenActions, useMapScreen } from '../mapScreen/MapScreenContext';
import { ModalDialog } from './ModalDialog';

const ANSWERED = 'newslettersChecked';

/** Finds out whether a rider has been asked on this device, which happens only once. */
export async function checkNewsletter(setFlag: MapScreenActions['setFlag']) {
  // A failed read yields a non-empty text, which counts as answered, so a rider is not asked twice
  // because of a storage error.
  const stored = await storage.getItem(ANSWERED).catch(() => 'unknown');
  setFlag('isNewsletterAnswered', Boolean(stored));
}

/** Opens with the first reservation. */
export function NewsletterDialog() {
  const dispatch = useDispatch();
  const { setFlag } = useMapScreen();
  const answer = (receiveNewsletter: boolean) => {
    setFlag('isNewsletterAnswered', true);
    // If this write fails, the flag still holds for the session.
    storage.setItem(ANSWERED, 'true').catch(() => undefined);
    dispatch(editCustomer({ receiveNewsletter }));
  };
  return (
    <ModalDialog
      title={strings('Newsletter.title')}
      onPressOk={() => answer(true)}
      onPressNo={() => answer(false)}
    >
      <Text style={textStyles.body}>{strings('Newsletter.description')}</Text>
    </ModalDialog>
  );
}

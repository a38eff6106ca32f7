/*
 * Shows a check mark with a thank-you text in a sheet that is open for as long as it is mounted,
 * since `isOpen` is constant. Its whole life hangs on one flag in the store, which the mounting
 * code has to follow.
 */
import { Colors } from '@/core/palette';
import { useDispatch } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { setDeleteAccountDialog } from '@/map/store/actions';
import { IconMessage } from '@/ui/components/IconMessage';
import { ModalBottom } from '@/ui/components/ModalBottom';
import { pageStyles } from '@/ui/theme/pageStyles';

/** Confirms that the account's deletion was requested. */
export function DeleteAccountModal() {
  const colors = Colors.colors;
  const s = pageStyles(colors);
  const dispatch = useDispatch();
  // Closing the sheet and pressing OK both come here. `requestDeletion$` sets the same flag to
  // true.
  const close = () => dispatch(setDeleteAccountDialog(false));
  return (
    <ModalBottom
      isOpen
      closeModal={close}
      backButtonClose={false}
      // The second tap of a double tap on "Delete" would close it unread.
      guarded
      hasButton
      buttonText={strings('Profile.ok')}
      buttonOnPress={close}
    >
      <IconMessage
        icon="check"
        iconColor={colors.GREEN_100}
        title={strings('Profile.thankYou')}
        text={strings('Profile.deletionApproval')}
        style={s.result}
      />
    </ModalBottom>
  );
}

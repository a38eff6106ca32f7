import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { useDispatch } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { setDeleteAccountDialog } from '@/map/store/actions';
import { ModalBottom } from '@/ui/components/ModalBottom';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { Icon } from '@/ui/icons/Icon';
import { profileStyles } from '../components/profileStyles';

/** Says that the backend has taken the request for the account's deletion. */
export function DeleteAccountModal() {
  const colors = Colors.colors;
  const s = profileStyles(colors);
  const dispatch = useDispatch();
  const close = () => dispatch(setDeleteAccountDialog(false));
  return (
    <ModalBottom
      isOpen
      closeModal={close}
      backButtonClose={false}
      hasButton
      buttonText={strings('Profile.ok')}
      buttonOnPress={close}
    >
      <View style={s.message}>
        <Icon name="check" size={56} color={colors.GREEN_100} />
        <Title accessibilityRole="header" style={s.question}>
          {strings('Profile.thankYou')}
        </Title>
        <Text style={[s.paragraph, s.centred]}>{strings('Profile.deletionApproval')}</Text>
      </View>
    </ModalBottom>
  );
}

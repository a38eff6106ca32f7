import { Image, View } from 'react-native';
import { Colors } from '@/core/palette';
import type { PaymentSource } from '@/core/records/payment';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { ModalHeader } from '@/ui/components/ModalElements';
import { Text } from '@/ui/components/Text';
import { Images } from '@/ui/images';
import { createStyles } from '@/ui/theme/createStyles';
import { paymentStyles } from '../components/paymentStyles';
import { WalletSheet } from '../components/WalletSheet';
import { deleteSourceOf, makeDefaultOf, type OfPayer } from '../store/actions';
import { selectIsDeletingSource, selectIsSettingDefault } from '../store/selectors';

interface PaypalModalProps extends OfPayer {
  isOpen: boolean;
  closeModal(): void;
  openedPaypal?: Pick<PaymentSource, 'id' | 'owner'>;
}

/** Makes a stored PayPal account the default source, or deletes it. */
export function PaypalModal({ isOpen, closeModal, openedPaypal, userGroupId }: PaypalModalProps) {
  const p = paymentStyles(Colors.colors);
  const s = styles(Colors.colors);
  const dispatch = useDispatch();
  const isDeleting = useSelector(selectIsDeletingSource);
  const isSettingDefault = useSelector(selectIsSettingDefault);
  if (!openedPaypal) return null;
  const source = { sourceId: openedPaypal.id, userGroupId };
  const title = strings('Payment.payPal');
  return (
    <WalletSheet isOpen={isOpen} closeModal={closeModal} accessibilityLabel={title}>
      <View style={[p.sheetBody, s.row]}>
        <Image source={Images.paypal} resizeMode="contain" style={s.picture} />
        <ModalHeader headerText={title} />
      </View>
      <Text style={[p.note, s.account]}>{openedPaypal.owner}</Text>
      <View style={s.buttons}>
        <ButtonSubmit
          white
          guarded
          text={strings('Payment.remove')}
          inProgress={isDeleting}
          call={() => dispatch(deleteSourceOf({ ...source, closeModal }))}
          buttonCustomContainerStyle={s.button}
        />
        <ButtonSubmit
          text={strings('Payment.makeDefault')}
          inProgress={isSettingDefault}
          call={() => {
            dispatch(makeDefaultOf(source));
            closeModal();
          }}
          buttonCustomContainerStyle={s.button}
        />
      </View>
    </WalletSheet>
  );
}

const styles = createStyles(() => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  picture: { width: 44, height: 28 },
  account: { marginTop: 10, marginBottom: 20 },
  // On a narrow screen the buttons stand one above the other.
  buttons: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 6, marginBottom: 20 },
  button: { flexGrow: 1, flexBasis: 150 },
}));

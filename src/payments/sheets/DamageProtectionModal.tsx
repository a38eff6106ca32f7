import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { hasText, strings } from '@/core/texts/strings';
import { editCustomerWithoutRedirection } from '@/signin/store/actions';
import { selectEditInProgress } from '@/signin/store/selectors';
import { ModalCard, ModalHeader, ModalSeparator, ModalText } from '@/ui/components/ModalElements';
import { paymentStyles } from '../components/paymentStyles';
import { WalletSheet } from '../components/WalletSheet';
import {
  selectDefaultSource,
  selectInsuranceAddition,
  selectRentalAdditions,
} from '../store/selectors';

interface DamageProtectionModalProps {
  isOpen: boolean;
  closeModal(): void;
  /** The rider has protection, so the sheet offers to cancel it. */
  isProtected: boolean;
  /** Called as soon as the rider has pressed "Buy", before the backend answers. */
  onBuy?(): void;
}

/** The addition's description. The backend sends a text, or the key of one. */
function describe(description?: string) {
  if (!description) return strings('Insurance.damageDesc');
  const key = `Insurance.${description}`;
  return hasText(key) ? strings(key) : description;
}

/** Switches damage protection on or off. */
export function DamageProtectionModal({
  isOpen,
  closeModal,
  isProtected,
  onBuy,
}: DamageProtectionModalProps) {
  const dispatch = useDispatch();
  const inProgress = useSelector(selectEditInProgress);
  const additions = useSelector(selectRentalAdditions);
  const addition = useSelector(selectInsuranceAddition);
  const card = useSelector(selectDefaultSource);
  if (!isProtected && additions.length > 0 && !addition) return null;

  const setProtection = (insurance: boolean) =>
    dispatch(editCustomerWithoutRedirection({ customProperties: { insurance } }));
  const title = strings(isProtected ? 'Insurance.insurance' : 'Insurance.damageProtection');

  return (
    <WalletSheet
      guarded
      isOpen={isOpen}
      closeModal={closeModal}
      accessibilityLabel={title}
      hasButton={!isProtected}
      buttonText={strings('Payment.buy')}
      buttonInProgress={inProgress}
      buttonOnPress={() => {
        setProtection(true);
        onBuy?.();
      }}
      hasTextButton={isProtected}
      textButtonText={strings('Insurance.cancel')}
      textButtonOnPress={() => {
        setProtection(false);
        closeModal();
      }}
    >
      <View style={paymentStyles(Colors.colors).sheetBody}>
        <ModalHeader headerText={title} />
        <ModalSeparator hasLine={isProtected} style={{ marginVertical: 10 }} />
        <ModalText
          text={isProtected ? strings('Payment.cancelDesc') : describe(addition?.description)}
        />
        <ModalCard
          card={card}
          customCardStyle={{ marginTop: 0 }}
          textButtonText={strings('Payment.switch')}
          textButtonOnPress={() => {
            closeModal();
            NavigationService.navigate('Payment');
          }}
        />
        <ModalSeparator hasLine style={{ marginVertical: 10 }} />
        {!isProtected && <ModalText isParagraph text={strings('Insurance.damageCond')} />}
      </View>
    </WalletSheet>
  );
}

import { useState } from 'react';
import { View } from 'react-native';
import { PAYPAL } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { PaymentSource } from '@/core/records/payment';
import type { Package } from '@/core/records/wallet';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getPriceWithCurrency } from '@/core/utils/money';
import { sourceName } from '@/core/utils/paymentSource';
import { limitTextLength } from '@/core/utils/text';
import {
  ModalCard,
  ModalCardIcon,
  ModalHeader,
  ModalSeparator,
  ModalText,
} from '@/ui/components/ModalElements';
import { Images } from '@/ui/images';
import { applePayAdvice } from '../alerts';
import { ApplePayButton } from '../components/ApplePayButton';
import { paymentStyles } from '../components/paymentStyles';
import { WalletSheet } from '../components/WalletSheet';
import { PUSH_METHODS, type PushMethod } from '../pushMethods';
import { priceToPay } from '../sources';
import { selectDefaultSource, selectNeedsApplePay } from '../store/selectors';

interface SignUpFeeModalProps {
  isOpen: boolean;
  closeModal(): void;
  purchase: Package;
  /** The way to pay at a bank. Without one, the rider's default source pays. */
  provider?: PushMethod;
  inProgress: boolean;
  /** Called with Apple Pay's token if the rider pays that way. */
  buttonOnPress(token?: string): void;
}

const flush = { marginTop: 0 };
const gap = { marginVertical: 14 };

interface PayerProps {
  provider?: PushMethod;
  source?: PaymentSource;
}

function Payer({ provider, source }: PayerProps) {
  if (!provider && source?.type === PAYPAL) {
    const owner = limitTextLength(sourceName(source), 35);
    return <ModalCardIcon icon={Images.paypal} text={owner} customCardStyle={flush} />;
  }
  if (!provider) return <ModalCard card={source} customCardStyle={flush} />;
  const { picture, name } = PUSH_METHODS[provider];
  return <ModalCardIcon icon={picture} text={strings(name)} customCardStyle={flush} />;
}

/** Names the purchase and who pays, and asks the rider to confirm. */
export function SignUpFeeModal({
  isOpen,
  closeModal,
  purchase,
  provider,
  inProgress,
  buttonOnPress,
}: SignUpFeeModalProps) {
  const source = useSelector(selectDefaultSource);
  const needsApplePay = useSelector(selectNeedsApplePay) && !provider;
  const [hasApplePay, setHasApplePay] = useState(true);
  // Otherwise it buys credit.
  const isFee = purchase.signup;
  const { currency, discounted } = purchase;
  const price = priceToPay(purchase);
  const title = strings(isFee ? 'Profile.signUpFeeTitle' : 'Packages.package');
  const buttonText = strings(isFee ? 'Payment.buy' : 'Packages.buy');
  const agreement = provider
    ? strings(`Profile.${provider.toLowerCase()}BuySignUpFee`)
    : source && !source.last4
      ? strings('Profile.buySignUpFeeSource', { source: sourceName(source) ?? '' })
      : strings('Profile.buySignUpFeeCreditCard', { last4: source?.last4 ?? '' });

  return (
    <WalletSheet
      guarded
      isOpen={isOpen}
      closeModal={closeModal}
      accessibilityLabel={title}
      hasButton={!needsApplePay}
      buttonText={buttonText}
      buttonInProgress={inProgress}
      buttonOnPress={() => buttonOnPress()}
    >
      <View style={paymentStyles(Colors.colors).sheetBody}>
        <ModalHeader
          headerText={title}
          additionalHeader={getPriceWithCurrency(
            price,
            currency,
            discounted ? 'all' : 'unlessWhole',
          )}
        />
        <ModalSeparator hasLine style={gap} />
        <Payer provider={provider} source={source} />
        <ModalSeparator hasLine style={gap} />
        <ModalText
          isParagraph
          text={needsApplePay && !hasApplePay ? applePayAdvice() : agreement}
        />
        {needsApplePay && hasApplePay && (
          <View style={{ marginBottom: 20 }}>
            <ApplePayButton
              offer={purchase}
              label={strings('Payment.addApplePay')}
              customButtonLabel={buttonText}
              inProgress={inProgress}
              onPaymentSuccess={buttonOnPress}
              onApplePayNotEnabled={() => setHasApplePay(false)}
            />
          </View>
        )}
      </View>
    </WalletSheet>
  );
}

import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Text } from '@/ui/components/Text';
import { paymentStyles } from './paymentStyles';

const notice = { gap: 12, paddingTop: 80 };

interface ProcessingNoticeProps {
  /** The provider has the card: nobody has to wait until the backend lists it. */
  isCardIn?: boolean;
}

/** Whoever leaves before the card is in would miss their bank's page, and with it the card. */
export function ProcessingNotice({ isCardIn }: ProcessingNoticeProps) {
  const p = paymentStyles(Colors.colors);
  return (
    <View style={[p.stepInset, notice]}>
      <Text style={p.headline}>{strings('PaymentCreditCard.SuccessMessageTitle')}</Text>
      <Text style={[p.description, { marginBottom: 40 }]}>
        {strings('PaymentCreditCard.SuccessMessage')}
      </Text>
      {isCardIn && (
        <ButtonSubmit
          text={strings('Balance.backToMap')}
          call={() => NavigationService.navigate('Map')}
        />
      )}
    </View>
  );
}

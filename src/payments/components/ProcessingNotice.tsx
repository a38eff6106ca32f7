import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Text } from '@/ui/components/Text';
import { paymentStyles } from './paymentStyles';

const notice = { gap: 12, paddingTop: 80 };

/** Stands until the backend lists the new card; nobody has to wait for it. */
export function ProcessingNotice() {
  const p = paymentStyles(Colors.colors);
  return (
    <View style={[p.stepInset, notice]}>
      <Text style={p.headline}>{strings('PaymentCreditCard.SuccessMessageTitle')}</Text>
      <Text style={[p.description, { marginBottom: 40 }]}>
        {strings('PaymentCreditCard.SuccessMessage')}
      </Text>
      <ButtonSubmit
        text={strings('Balance.backToMap')}
        call={() => NavigationService.navigate('Map')}
      />
    </View>
  );
}

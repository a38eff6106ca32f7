/*
 * Shows a fixed title and explanation in a payment panel, without props or state, so the parent
 * decides when it appears.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { paymentStyles } from '@/payments/components/paymentStyles';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';

/**
 * Comes after the shared panel style in the array, so its gap and padding win over any set there.
 */
const card = { gap: 5, paddingHorizontal: 16, paddingVertical: 14 };

/** Replaces the balance while the rider is roaming. */
export function RoamingActiveCard() {
  const p = paymentStyles(Colors.colors);
  return (
    <View style={[p.panel, card]}>
      <Title>{strings('InternationalisationModal.walletRoamingModal.title')}</Title>
      <Text style={p.note}>
        {strings('InternationalisationModal.walletRoamingModal.description')}
      </Text>
    </View>
  );
}

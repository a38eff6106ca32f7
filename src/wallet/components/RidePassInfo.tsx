/*
 * Heads a ride pass with its icon, name, description and invoice description, centred in a column.
 * It just displays the pass it is given, and the texts appear as they are, without fallbacks.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { RidePass } from '@/core/records/wallet';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

export function RidePassInfo({ ridePass }: { ridePass: RidePass }) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <View style={s.info}>
      <Icon name="ride-pass" size={56} color={colors.PRIMARY} />
      <Text accessibilityRole="header" style={s.title}>
        {ridePass.name}
      </Text>
      <Text style={s.subtitle}>{ridePass.description}</Text>
      <Text style={s.paragraph}>{ridePass.invoiceDescription}</Text>
    </View>
  );
}

/**
 * The order of the spreads matters: the weights stand after the shared text styles so that they
 * win over any weight set there.
 */
const styles = createStyles((colors) => {
  // Without "as const" the value would widen to string, which the type of a text style doesn't
  // accept.
  const centred = { textAlign: 'center' } as const;
  return {
    info: { alignItems: 'center', gap: 6, paddingTop: 20, paddingBottom: 28 },
    title: { ...centred, marginTop: 8, ...textStyles.title, fontWeight: '700' },
    subtitle: { ...centred, ...textStyles.body, fontWeight: '500' },
    paragraph: { ...centred, marginTop: 6, color: faintInk(colors) },
  };
});

/*
 * Draws the pressable row that starts adding a way to pay. The card provider in the store and the
 * optional text key together decide whether it offers to add a source, with a plus badge, or to
 * replace the one held, with centred text and no badge.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { selectCardProvider } from '../cardProviders';
import { paymentStyles } from './paymentStyles';
import { useWalletColor } from './useWalletColor';

const badge = {
  width: 24,
  height: 24,
  borderRadius: corners.control,
  borderWidth: 1.5,
  alignItems: 'center',
  justifyContent: 'center',
} as const;

interface AddSourceButtonProps {
  /** The key of the button's text. The default depends on whether the provider keeps only one card. */
  text?: string;
  onPress(): void;
  busy?: boolean;
}

export function AddSourceButton({ text, onPress, busy }: AddSourceButtonProps) {
  const colors = Colors.colors;
  const p = paymentStyles(colors);
  // A given `text` turns the replacing look off, even with a provider that keeps one card. Without
  // a provider the chain yields undefined, which counts as adding.
  const replaces = useSelector(selectCardProvider)?.keepsOneCard && !text;
  const color = useWalletColor()('ADD_CREDIT_CARD_ICON', colors.SUCCESS);
  // The same label is shown and read out, so the two can't drift apart.
  const label = strings(text ?? (replaces ? 'Balance.replace' : 'Balance.addPaymentMethod'));
  return (
    <PressArea accessibilityLabel={label} onPress={onPress} busy={busy} style={[p.panel, p.row]}>
      {!replaces && (
        <View style={[badge, { borderColor: color }]}>
          <Icon name="plus" size={14} color={color} />
        </View>
      )}
      <Text style={[p.rowText, replaces && { textAlign: 'center' }]}>{label}</Text>
      {busy && <Spinner size={24} color={colors.PRIMARY} />}
    </PressArea>
  );
}

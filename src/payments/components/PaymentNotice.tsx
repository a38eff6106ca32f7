/*
 * Stacks a large icon, a headline and a description in the centre, with texts that the caller
 * passes ready for display.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { ink } from '@/ui/theme/ink';
import { paymentStyles } from './paymentStyles';

/**
 * Comes after `stepInset` in the style list, so these values win wherever both set the same
 * property.
 */
const notice = { alignItems: 'center', gap: 24, paddingVertical: 32 } as const;

interface PaymentNoticeProps {
  icon: string;
  title: string;
  text: string;
}

/** A notice while a card or payment is under way. */
export function PaymentNotice({ icon, title, text }: PaymentNoticeProps) {
  const colors = Colors.colors;
  const p = paymentStyles(colors);
  return (
    <View style={[p.stepInset, notice]}>
      <Icon name={icon} size={40} color={ink(colors)} />
      <Text accessibilityRole="header" style={p.headline}>
        {title}
      </Text>
      <Text style={p.description}>{text}</Text>
    </View>
  );
}

/*
 * Shows the default payment source as a small brand picture with a shortened name. The shortening
 * is exported on its own, so that other places can apply it with their own limit.
 */
import { View } from 'react-native';
import type { PaymentSource } from '@/core/records/payment';
import { useSelector } from '@/core/store/hooks';
import { sourceName } from '@/core/utils/paymentSource';
import { limitTextLength } from '@/core/utils/text';
import { CreditCardIcon } from '@/ui/components/CreditCardIcon';
import { Text } from '@/ui/components/Text';
import { createStyles } from '@/ui/theme/createStyles';
import { selectDefaultSource } from '../store/selectors';

/** A card's last digits, or an account's owner. */
export const sourceText = (source: PaymentSource, maximum: number) =>
  limitTextLength(sourceName(source), maximum);

/** The rider's default source on one line. */
export function PaymentInfo() {
  const card = useSelector(selectDefaultSource);
  const s = styles();
  // Stands below the selector because hooks must run in every render. Without a default source the
  // line takes up no room at all.
  if (!card) return null;
  return (
    <View style={s.row}>
      <CreditCardIcon card={card} customStyle={s.brand} />
      <Text>{sourceText(card, 12)}</Text>
    </View>
  );
}

const styles = createStyles(() => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  brand: { width: 26, height: 16, marginTop: 0 },
}));

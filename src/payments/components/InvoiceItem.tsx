/*
 * Shows one invoice as a card with its title, the amount that `amountOwed` works out, its date and
 * its id, which can be selected for copying.
 */
import dayjs from 'dayjs';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Invoice } from '@/core/records/payment';
import { strings } from '@/core/texts/strings';
import { getPriceWithCurrency } from '@/core/utils/money';
import { Text } from '@/ui/components/Text';
import { pageStyles } from '@/ui/theme/pageStyles';
import { amountOwed } from '../sources';

/**
 * The date pattern is itself a text from `strings`, so whatever stands under that key must be a
 * pattern that dayjs understands.
 */
export function InvoiceItem({ invoice, currency }: { invoice: Invoice; currency?: string }) {
  const w = pageStyles(Colors.colors);
  return (
    <View style={w.card}>
      <View style={w.row}>
        <Text style={[w.name, w.fill]}>{invoice.title}</Text>
        <Text style={w.amount}>{getPriceWithCurrency(amountOwed(invoice), currency)}</Text>
      </View>
      <Text style={w.note}>
        {dayjs(invoice.createdAt).format(strings('Balance.invoiceDateFormat'))}
      </Text>
      <View style={[w.line, { marginVertical: 8 }]} />
      <Text selectable style={w.caption}>
        {invoice.invoiceId}
      </Text>
    </View>
  );
}

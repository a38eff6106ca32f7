/*
 * Shows a titled box with one row per price of a rental period. Each entry of the pricing record
 * is first turned into a text by valueText, and entries whose text is empty are dropped before the
 * rows are drawn. The record's keys do double duty: they select the label of a row and tell a
 * distance from an amount of money.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Price } from '@/core/records/money';
import { strings } from '@/core/texts/strings';
import { getGrossNetPrice, priceText } from '@/core/utils/money';
import { kindText } from '@/core/utils/text';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, hairline, surface } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

interface RentalPriceSlotItemProps {
  title: string;
  /** Prices by their name, in the order of the rows. */
  pricing?: Record<string, Price | undefined>;
  currency?: string;
  timeUnit?: string;
}

/**
 * Under includedKilometerCount the Price holds a distance, so its number gets the kilometre unit
 * instead of a currency. All other points are formatted as money, where an amount of 0 uses
 * 'unlessWhole' and the others 'all'.
 */
function valueText(point: string, price: Price | undefined, currency?: string): string {
  const amount = getGrossNetPrice(price);
  if (point !== 'includedKilometerCount') {
    const decimals = amount === 0 ? 'unlessWhole' : 'all';
    return priceText('RentalPriceSlots.price', { price: amount }, currency, decimals);
  }
  // Tests for undefined and not for falsiness, so 0 included kilometres still give a text and keep
  // their row.
  return amount === undefined ? '' : `${amount} ${strings('Map.kilometersShort')}`;
}

/** The prices for one period of a rental. */
export function RentalPriceSlotItem({
  title,
  pricing = {},
  currency,
  timeUnit,
}: RentalPriceSlotItemProps) {
  const s = styles(Colors.colors);
  // The worded unit is put into the labels of the rows below, so it has to be ready before they
  // are drawn.
  const unit = kindText(`RentalPriceSlots.timeUnitsPoints.${timeUnit}`, timeUnit);
  // The rows follow the order in which the record's keys were added. The filter comes after the
  // formatting because it judges the text: "0" followed by a unit is truthy, while the number 0
  // would be dropped.
  const rows = Object.entries(pricing)
    .map(([point, price]) => ({ point, value: valueText(point, price, currency) }))
    // A price of 0 gets a row, one that is not set doesn't.
    .filter(({ value }) => value);
  // The index counts the rows left after the filter, so the first visible row has no line above
  // it, even if earlier entries were dropped.
  return (
    <View>
      <Text accessibilityRole="header" style={s.title}>
        {title.toUpperCase()}
      </Text>
      <View style={s.box}>
        {rows.map(({ point, value }, i) => (
          <View key={point} style={[s.row, i > 0 && s.line]}>
            <Text style={s.label}>
              {kindText(`RentalPriceSlots.pricingSlotPoints.${point}`, point, { timeUnit: unit })}
            </Text>
            <Text style={s.value}>{value}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * The box and the lines between its rows share one border colour. Tabular figures give all digits
 * the same width, so the values line up at the end of the rows.
 */
const styles = createStyles((colors) => {
  const border = hairline(colors);
  return {
    title: {
      marginBottom: 8,
      ...textStyles.note,
      fontWeight: '600',
      letterSpacing: 0.6,
      color: faintInk(colors),
    },
    box: {
      borderWidth: 1,
      borderRadius: corners.control,
      borderColor: border,
      backgroundColor: surface(colors),
      paddingHorizontal: 16,
    },
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: 48,
      gap: 16,
      paddingVertical: 8,
    },
    line: { borderTopWidth: 1, borderTopColor: border },
    label: { flexShrink: 1, ...textStyles.detail },
    value: { ...textStyles.detail, fontWeight: '600', fontVariant: ['tabular-nums'] },
  };
});

/*
 * Draws an extra of the rental as a card that works as a checkbox. The two exported cards differ
 * in where their price texts come from and in the band with the covered time. Both take what they
 * need from the store and pass finished texts to the private `Card`, which does the drawing. The
 * selection is not kept here: the parent passes `isSelected` and is told of a press.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { RentalAddition } from '@/core/records/rental';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getGrossNetPrice, priceText } from '@/core/utils/money';
import { selectBookingData } from '@/map/store/selectors';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Tick } from '@/ui/components/Tick';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, inkOn } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { getAdditionPrice } from '../prices';
import { windowText } from '../windowText';
import { stepStyles } from './Step';

/**
 * `isSelected` has to follow from the parent's own state after `handleAdditionPressed`, as a press
 * changes nothing in the card itself.
 */
interface AdditionCardProps {
  addition: RentalAddition;
  isSelected: boolean;
  handleAdditionPressed(): void;
}

/**
 * The prices come from the addition itself, written with the currency sign of the settings. There
 * may be several, and each gets its own line.
 */
export function AdditionCard(props: AdditionCardProps) {
  const sign = useSelector(({ auth }) => auth.settings.currency.sign);
  return <Card {...props} prices={getAdditionPrice(props.addition, sign)} />;
}

/** Shows its total and the time that it covers. */
export function InsuranceAdditionCard(props: AdditionCardProps) {
  // The currency is that of the chosen vehicle, unlike in `AdditionCard`. Without a vehicle it is
  // passed on as undefined.
  const { vehicle, startTime, endTime } = useSelector(selectBookingData);
  const amount = getGrossNetPrice(props.addition.pricingInformation?.estimation);
  // An empty result leaves the price list empty, so that no blank line is drawn.
  const total = priceText('Booking.insurance.total', { amount }, vehicle?.currency, 'asSent');
  const window = windowText(startTime, endTime, strings('Booking.insurance.timeFormat'));
  // This text is built in any case, but the card gets it only when both times are set, since a
  // window with one end says nothing.
  const validFor = `${strings('Booking.insurance.validFor')} ${window}`;
  return (
    <Card
      {...props}
      prices={total ? [total] : []}
      band={startTime && endTime ? validFor : undefined}
    />
  );
}

/**
 * The price texts are also the list keys, so they have to differ within one card. An addition
 * without a name shows its code instead, and an empty description or band takes no space.
 */
function Card(props: AdditionCardProps & { prices: string[]; band?: string }) {
  const { addition, isSelected, prices, band } = props;
  const s = styles(Colors.colors);
  return (
    <PressArea
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      onPress={props.handleAdditionPressed}
      style={[stepStyles(Colors.colors).card, isSelected && s.selected]}
    >
      <View style={s.row}>
        <View style={s.texts}>
          <Text style={s.name}>{addition.name || addition.code}</Text>
          {addition.description ? <Text style={s.description}>{addition.description}</Text> : null}
          {prices.map((price) => (
            <Text key={price} style={s.price}>
              {price}
            </Text>
          ))}
        </View>
        <Tick isSelected={isSelected} />
      </View>
      {band ? <Text style={[s.band, isSelected && s.selectedBand]}>{band}</Text> : null}
    </PressArea>
  );
}

/**
 * The row has the padding and the card itself has none, so the band runs from edge to edge. The
 * card's hidden overflow then cuts the band to the rounded corners. In a selected card
 * `selectedBand` comes later in the style list and replaces both band colours.
 */
const styles = createStyles((colors) => ({
  selected: { borderColor: colors.SUCCESS },
  row: { flexDirection: 'row', gap: 12, padding: 16 },
  texts: { flex: 1, gap: 4, alignItems: 'flex-start' },
  name: { ...textStyles.body, fontWeight: '700' },
  description: { marginBottom: 4, color: faintInk(colors) },
  price: { fontWeight: '600' },
  band: {
    padding: 8,
    ...textStyles.caption,
    fontWeight: '600',
    textAlign: 'center',
    color: colors.WHITE,
    backgroundColor: colors.GRAY_1000,
  },
  selectedBand: { color: inkOn(colors.SUCCESS), backgroundColor: colors.SUCCESS },
}));

/*
 * Lays out a choice of offers and draws the single cards. `OfferRow` puts each child into a
 * wrapper that sets its width: an equal share for up to three, a fixed width in a scrolling row
 * for more. `OfferCard` fills that wrapper and holds no state, so the parent decides which card is
 * selected. For screen readers the row is a radio group and the cards are its options.
 */
import { Children, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { width } from '@/core/config';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Tick } from '@/ui/components/Tick';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, surface } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { lightShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';
import { Fade } from './Fade';
import { StatusLabel } from './StatusLabel';

/**
 * The most cards that share the width without scrolling, and also the most whole cards in view
 * when they do scroll.
 */
const FIT_IN_A_ROW = 3;
const GAP = 10;

/** The width of a card that scrolls: part of the next one is always visible. */
function cardWidth() {
  // A card is at least 88 wide, counted with its gap, and 0.4 of a further step stays in view.
  const [narrowest, part] = [88 + GAP, 0.4];
  const room = width - GUTTER;
  // On a width of 375 the room is 355: 355 / 98 - 0.4 is 3.2, so 3 whole cards, each 355 / 3.4 -
  // 10 or about 94 wide. On 320 it is 2.7, so 2 cards of 115. Rounding down keeps a card from
  // falling below 88, and the cap makes cards wider on large screens instead of adding more.
  const whole = Math.min(FIT_IN_A_ROW, Math.floor(room / narrowest - part));
  return room / (whole + part) - GAP;
}

interface OfferRowProps {
  children: ReactNode;
  gutter?: number;
}

/** A choice of cards. A few share the width, more scroll sideways. */
export function OfferRow({ children, gutter = GUTTER }: OfferRowProps) {
  const s = styles(Colors.colors);
  // React counts `null` and `false` as children, too, so a card left out by a condition would
  // still take up a place.
  const scrolls = Children.count(children) > FIT_IN_A_ROW;
  const row = (
    <View accessibilityRole="radiogroup" style={[s.row, { paddingHorizontal: gutter }]}>
      {Children.map(children, (card) => (
        <View style={scrolls ? s.fixed : s.shared}>{card}</View>
      ))}
    </View>
  );
  // Three cards still share the width; the fourth makes the row scroll. The `View` around the list
  // gives `Fade` a parent of the same size to fill.
  if (!scrolls) return row;
  return (
    <View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false}>
        {row}
      </ScrollView>
      <Fade at="sides" />
    </View>
  );
}

interface OfferCardProps {
  price: string;
  /** The price without the discount. */
  listPrice?: string;
  name: string;
  badge?: { text: string; color: string };
  /** For the most popular offer only. */
  popularColor?: string;
  isSelected: boolean;
  /**
   * Drawn only while the card is selected.
   */
  borderColor: string;
  tickColor: string;
  onPress(): void;
}

/** A package or a membership plan. */
export function OfferCard(props: OfferCardProps) {
  const { price, listPrice, name, badge, popularColor, isSelected, borderColor } = props;
  const s = styles(Colors.colors);
  // The colour doubles as the switch: without it there is no label, neither drawn nor spoken.
  const popular = popularColor && strings('Balance.popular');
  // The spoken label leaves out missing parts, so no stray commas remain. The line for the list
  // price is drawn even when empty: its fixed height keeps the prices of neighbouring cards level.
  return (
    <PressArea
      accessibilityRole="radio"
      aria-checked={isSelected}
      accessibilityLabel={[name, price, badge?.text, popular].filter(Boolean).join(', ')}
      onPress={props.onPress}
      style={[s.card, isSelected && { borderColor }]}
    >
      <View style={s.top}>
        <Tick isSelected={isSelected} size={20} color={props.tickColor} />
        {badge && <StatusLabel {...badge} />}
      </View>
      <Text numberOfLines={1} style={s.listPrice}>
        {listPrice}
      </Text>
      <Text numberOfLines={1} adjustsFontSizeToFit style={s.price}>
        {price}
      </Text>
      <Text style={s.name}>{name}</Text>
      {popular ? (
        <StatusLabel text={popular} color={popularColor} containerStyles={s.popular} />
      ) : null}
    </PressArea>
  );
}

/**
 * Every card has a border, transparent until it is selected, so selecting one shifts nothing.
 * `popular` hangs 11 below its card, and the row's bottom padding of 24 leaves room for it, since
 * a scrolling list cuts off what sticks out. `flexGrow` stretches the cards of a row to the same
 * height.
 */
const styles = createStyles((colors) => ({
  row: {
    flexDirection: 'row',
    gap: GAP,
    paddingTop: 12,
    paddingBottom: 24,
  },
  fixed: { width: cardWidth() },
  shared: { flex: 1 },
  card: {
    flexGrow: 1,
    minHeight: 128,
    paddingBottom: 18,
    borderRadius: corners.card,
    borderWidth: 2,
    borderColor: 'transparent',
    backgroundColor: surface(colors),
    ...lightShadow,
  },
  top: { flexDirection: 'row', justifyContent: 'space-between', padding: 6 },
  listPrice: {
    height: 18,
    ...textStyles.note,
    textAlign: 'center',
    textDecorationLine: 'line-through',
    color: faintInk(colors),
  },
  price: {
    ...textStyles.heading,
    fontWeight: '700',
    textAlign: 'center',
  },
  name: { marginVertical: 2, ...textStyles.caption, textAlign: 'center', color: faintInk(colors) },
  popular: { position: 'absolute', bottom: -11, start: -5, end: -5, paddingHorizontal: 0 },
}));

/*
 * Sets the distances and looks that pages of cards and lists have in common. A component asks for
 * the sheet with the current colours at each render and lays its own styles over the entries, as
 * `BalanceHistoryItem` does with `row`. Text entries start from a size in `textStyles` and add
 * weight and colour after it.
 */
import { corners } from './corners';
import { createStyles } from './createStyles';
import { faintInk, hairline, surface } from './ink';
import { lightShadow } from './shadows';
import { textStyles } from './textStyles';

/** Between the screen's edge and its content. */
export const GUTTER = 20;
/** The same on intro cards and in sheets. */
export const CARD_GUTTER = 25;
/** The same on forms under a progress bar. */
export const FORM_GUTTER = 30;

/** Shared by pages of cards and lists. */
export const pageStyles = createStyles((colors) => {
  // `name`, `date`, `heading` and `amount` set no colour, so that is left to whatever draws the
  // text. `card` and `framed` use `surface`, which in dark mode is white with the alpha 14 in hex,
  // 20 of 255 or about 8%: what lies behind them shows through. Over a map `plainGround` is the
  // one to take. The tabular figures of `amount` give all digits the same width, so sums in a list
  // line up.
  return {
    screen: { flex: 1, backgroundColor: colors.BACKGROUND },
    fill: { flex: 1 },
    inset: { paddingHorizontal: GUTTER },
    cards: { gap: 12, padding: GUTTER },
    centre: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 12,
      padding: CARD_GUTTER,
    },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    ends: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 6 },
    hint: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    titles: { flex: 1, alignItems: 'flex-start', gap: 2 },
    figures: { alignItems: 'flex-end', gap: 4 },
    atEnd: { alignSelf: 'flex-end' },
    card: {
      padding: 16,
      borderRadius: corners.card,
      backgroundColor: surface(colors),
      ...lightShadow,
    },
    line: { height: 1, marginVertical: 14, backgroundColor: hairline(colors) },
    tile: {
      width: 44,
      height: 44,
      borderRadius: corners.control,
      alignItems: 'center',
      justifyContent: 'center',
    },
    framed: { borderWidth: 1, borderColor: hairline(colors), backgroundColor: surface(colors) },
    sheetBody: { paddingTop: 8 },
    result: { paddingTop: 8, paddingBottom: 24 },
    heading: { ...textStyles.heading, fontWeight: '700' },
    caption: {
      ...textStyles.caption,
      fontWeight: '700',
      letterSpacing: 0.6,
      color: faintInk(colors),
    },
    name: { ...textStyles.body, fontWeight: '700' },
    date: { ...textStyles.detail, fontWeight: '600' },
    note: { ...textStyles.note, color: faintInk(colors) },
    message: { ...textStyles.body, textAlign: 'center', color: faintInk(colors) },
    amount: { ...textStyles.body, fontWeight: '700', fontVariant: ['tabular-nums'] },
    bar: { width: '100%', paddingBottom: 10 },
  };
});

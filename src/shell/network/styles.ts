/*
 * Holds the styles of the network notices: a full panel, a sheet with buttons, a dimmed veil with
 * call buttons and a banner with a card. Most sizes are fractions of the screen, with fixed limits
 * where a fraction would fail on a small phone. A call cell is 54 high on a screen of 600, because
 * 8 % would give 48, and 64 on one of 800. The banner's bottom is 504 at a height of 600 and 688
 * at 800. Entries such as support and supportText hold only differences and rely on button and
 * buttonText for the rest, while hidden makes an element invisible but keeps its room.
 */
import { height, isLowScreen, width } from '@/core/config';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

/**
 * Used for the two top corners only, so the sheet's lower edge stays square. It is a fixed length
 * and does not grow with the screen.
 */
const SHEET_CORNER = 15;
/**
 * A call button is at least 44 high, the cell's 54 less 5 of padding on both sides, so this radius
 * stays well below half the height and the ends never become round.
 */
const CALL_CORNER = 9;

/** These notices have the built-in colours, not the tenant's. */
export const styles = createStyles((colors) => ({
  title: { ...textStyles.title, fontWeight: '600', textAlign: 'center', color: colors.BLACK_100 },
  message: {
    marginTop: 0.02 * height,
    ...textStyles.caption,
    textAlign: 'center',
    color: faintInk(colors),
  },
  button: {
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corners.control,
    backgroundColor: colors.BLACK_100,
  },
  buttonText: { fontWeight: '700', color: colors.WHITE },

  panel: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
  },
  panelText: { width: 0.6 * width, marginVertical: 0.05 * height },
  panelButton: { width: 0.4 * width },

  sheet: {
    width: '100%',
    borderTopStartRadius: SHEET_CORNER,
    borderTopEndRadius: SHEET_CORNER,
    backgroundColor: '#FFFFFF',
  },
  sheetContent: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  sheetIcon: { marginVertical: 0.03 * height },
  sheetText: { width: 0.7 * width, marginBottom: 0.04 * height },
  sheetButton: { width: 0.8 * width },
  support: { marginTop: 0.02 * height, backgroundColor: colors.WHITE },
  hidden: { opacity: 0 },
  supportText: { color: colors.BLACK_100 },

  veil: {
    flex: 1,
    justifyContent: 'flex-end',
    alignItems: 'center',
    // On a small phone, more room would push the buttons over the sheet's message.
    paddingBottom: isLowScreen ? 16 : 0.1 * height,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  callCell: { width: 0.9 * width, height: Math.max(0.08 * height, 54), padding: 5 },
  callButton: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CALL_CORNER,
    backgroundColor: '#323232',
  },
  callIcon: { position: 'absolute', start: 0, width: '15%', alignItems: 'center' },
  callText: { ...textStyles.heading, color: colors.WHITE },

  banner: {
    position: 'absolute',
    // On a small phone, the part above 86 % of the height is too low for the banner.
    bottom: Math.min(0.86 * height, height - 96),
    width: '100%',
    alignItems: 'center',
    zIndex: 10002,
  },
  card: {
    width: 0.9 * width,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    paddingVertical: 9,
    borderRadius: corners.control,
    backgroundColor: '#FFFFFF',
    boxShadow: '0px 0px 5px rgba(0, 0, 0, 0.3)',
  },
  warning: {
    width: 50,
    height: 50,
    marginStart: 9,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corners.sign,
    backgroundColor: colors.ORANGE_100,
  },
  bannerText: { flex: 1, paddingStart: 10 },
  bannerTitle: { fontWeight: '500', color: colors.BLACK_100 },
  bannerMessage: { ...textStyles.caption, color: faintInk(colors) },
  dismiss: {
    width: 0.15 * width,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
  },
}));

/**
 * The palette that every screen draws from. One holder per process: components read
 * `Colors.colors` at each render, so a set that the settings loader puts in place shows
 * from the next render on.
 */

/** The built-in colours; a tenant's settings replace some of them and may add names of their own. */
export const staticColors = {
  WHITE: '#FFFFFF',
  BLACK: '#23323F',
  BLACK_100: '#0B1B2A',
  BLACK_200: '#23323F',
  BLACK_500: '#C8D9E9',
  GRAY: '#A0AEBA',
  GRAY_20: '#EFF4F8',
  GRAY_100: '#A0AEBA',
  GRAY_200: '#D9E4F0',
  GRAY_300: '#D9E4F0',
  GRAY_400: '#D9E4F0',
  GRAY_500: '#FFFFFF',
  GRAY_600: '#E1E2E3',
  GRAY_700: '#858D95',
  GRAY_800: '#EFF4F8',
  GRAY_900: '#C8D9E9',
  GRAY_1000: '#646D75',
  BLUE: '#1479FD',
  BLUE_100: '#4DDCFB',
  BLUE_200: '#00CDF9',
  BLUE_300: '#B3F0FD',
  BLUE_400: '#011B43',
  ORANGE: '#CC8816',
  ORANGE_100: '#FFAA1B',
  ORANGE_200: '#FF8853',
  GREEN_100: '#4DEBCA',
  GREEN_200: '#4DEBCA',
  GREEN_300: '#B3F6E8',
  SUCCESS_60: '#01B58F',
  PAPAYA_WHIP: '#FFE6BB',
  SURFACE_80: '#323232',
  DARK_80: '#0A1826',
  PRIMARY_60: '#00A4C7',
  SECONDARY_20: '#B3C3DA',
  SECONDARY_30: '#809BC2',
  SECONDARY_40: '#4D72AA',
  /** Dark mode: texts drawn in black or grey are drawn in white. */
  COLORMODE: false,
  PRIMARY: '#00CDF9',
  SUCCESS: '#01E2B3',
  SUCCESS_100: '#4DEBCA',
  DANGER: '#FF0605',
  DANGER_100: '#FF5150',
  DANGER_200: '#CC0504',
  ACTIVE: '#4DDCFB',
  BACKGROUND: '#FAFBFC',
  ACTIVE_BUTTON: '#0B1B2A',
  MODAL_BACKDROP: '#0B1B2A',
};

/** The known keys, and whatever else the tenant's colour group names. */
export type ColorSet = typeof staticColors & { [tenantKey: string]: string | boolean };

/** A new set is assigned as a whole; nobody changes the current one in place. */
export const Colors: { colors: ColorSet } = { colors: staticColors };

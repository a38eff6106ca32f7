import type { TextStyle, ViewStyle } from 'react-native';
import { width } from '@/core/config';
import type { ColorSet } from '@/core/palette';
import { getWritingDirection } from '@/core/utils/direction';
import operator from '../../../operator/operator.json';
import { createStyles } from './createStyles';
import { HEADER_INSET } from './headerInset';
import { ink } from './ink';
import { lineStart } from './lineStart';
import { FORM_GUTTER, GUTTER } from './pageStyles';
import { textStyles } from './textStyles';

/** The platform's own font: it reads best and costs no download. */
export const Fonts = { TITLE: 'System', BODY: 'System' } as const;

/** The header styles of all screens. */
export const Theme = createStyles((colors) => {
  const header = {
    backgroundColor: colors.BACKGROUND,
    borderBottomWidth: 0,
    elevation: 0,
    shadowColor: 'transparent',
  };
  const side = GUTTER - HEADER_INSET;
  return {
    headerStyle: header,
    headerStyleAuth: header,
    headerStyleBackground: header,
    headerBackButton: { marginLeft: side, marginRight: side, alignSelf: 'center' },
    headerBackButtonLogin: {
      marginLeft: FORM_GUTTER,
      marginRight: FORM_GUTTER,
      marginTop: 7,
      alignSelf: 'center',
    },
    /** Turns the "plus" glyph into a close cross. */
    plusIconContainer: { transform: [{ rotate: '45deg' }] },
    /** Leaves room for the buttons on either side. */
    headerTitle: { maxWidth: width - 2 * 56, ...textStyles.heading, fontWeight: '700' },
  };
});

/** The base looks of `Text` and `Title`. */
export const fontFamilies = createStyles((colors) => {
  const color = ink(colors);
  const writingDirection = getWritingDirection();
  return {
    title: {
      color,
      ...textStyles.body,
      fontWeight: '700',
      writingDirection,
    },
    text: { color, ...textStyles.note, writingDirection, ...lineStart },
  };
});

/** Shown before any setting is known, so it is not in the tenant's settings. */
export const SPLASH_SCREEN = {
  type: 'SPLASH_DEFAULT_IMAGE',
  image: 'splashscreen',
  splashBackground: operator.splashBackground,
} as const;

/** The drawer opens from the right edge; under a right-to-left layout from the left. */
export const drawerRightAligned = true;

type PartialSheet = Record<string, ViewStyle | TextStyle> | undefined;

/** A tenant's build may restyle the sign-in options here: entries win over the built-in ones. */
export function customLoginOptionsComponentStyle(_colors: ColorSet): PartialSheet {
  return undefined;
}

/** The same for the plain sign-in button. */
export function customButtonAuthStyle(_colors: ColorSet): PartialSheet {
  return undefined;
}

import { type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { type ColorSet, staticColors } from '@/core/palette';
import { isRtlSet } from '@/core/utils/direction';

type Styles = Record<string, ViewStyle | TextStyle | ImageStyle>;

/**
 * A style sheet that follows the tenant's colours:
 *
 *     const styles = createStyles((colors) => ({ title: { color: colors.BLACK } }));
 *     const s = styles(Colors.colors); // in the component, at each render
 *
 * The sheet is built once for each colour set, so asking for it costs nothing.
 */
export function createStyles<T extends Styles>(
  factory: (colors: ColorSet) => T,
): (colors?: ColorSet) => T {
  let last: { colors: ColorSet; isRtl: boolean; sheet: T } | undefined;
  return (colors = staticColors) => {
    const isRtl = isRtlSet();
    if (last?.colors !== colors || last.isRtl !== isRtl) {
      last = { colors, isRtl, sheet: StyleSheet.create(factory(colors)) };
    }
    return last.sheet;
  };
}

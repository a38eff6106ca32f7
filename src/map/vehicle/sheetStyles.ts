import { width } from '@/core/config';
import { createStyles } from '@/ui/theme/createStyles';
import { ink } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { sheetSurface } from '@/ui/theme/sheets';
import { textStyles } from '@/ui/theme/textStyles';

/** Points between a sheet's edge and its content. */
export const SURFACE_TOP = 24;

/** Shared by the sheets of vehicles and rides. */
export const sheetStyles = createStyles((colors) => {
  const color = ink(colors);
  return {
    surface: {
      paddingTop: SURFACE_TOP,
      // In line with the map's own buttons.
      paddingHorizontal: GUTTER,
      ...sheetSurface(colors),
    },
    // While the sheet grows, its buttons stay at the lower edge.
    body: { flex: 1, justifyContent: 'flex-end', paddingBottom: 8 },
    vehicle: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 110 },
    badge: { position: 'absolute', top: -6, start: -4 },
    facts: { flex: 1, gap: 5 },
    titleRow: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
    title: {
      flex: 1,
      maxWidth: 0.46 * width,
      ...textStyles.heading,
      fontWeight: '700',
    },
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      minHeight: textStyles.note.lineHeight,
    },
    glyph: { width: 16, alignItems: 'center' },
    lineText: { flexShrink: 1, ...textStyles.note, fontWeight: '600', color },
    buttons: { height: 75, flexDirection: 'row', alignItems: 'center', gap: 10 },
  };
});

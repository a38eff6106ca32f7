import { isLowScreen } from '@/core/config';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

/** Shared by the forms of signing in and up. */
export const styles = createStyles((colors) => ({
  // On a small phone the first field must be above the keyboard.
  progress: { paddingBottom: isLowScreen ? 4 : 28 },
  question: { marginTop: 8, marginBottom: 16, ...textStyles.title, fontWeight: '600' },
  sentTo: { marginBottom: 12, ...textStyles.heading },
  note: { marginTop: 20 },
  choice: { minHeight: 53, gap: 14 },
  chosen: { flexShrink: 1, paddingVertical: 8, ...textStyles.title },
  placeholder: { color: faintInk(colors) },
  field: { flex: 1, minHeight: 48, marginBottom: 0 },
  fieldRow: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.COLORMODE ? colors.GRAY_1000 : colors.GRAY_200,
  },
  eye: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  switches: { marginTop: 16 },
  met: { color: colors.SUCCESS },
  missing: { color: colors.DANGER },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    minHeight: 44,
  },
  linkText: { color: colors.ACTIVE, ...textStyles.detail, fontWeight: '600' },
}));

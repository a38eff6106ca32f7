import { createStyles } from '@/ui/theme/createStyles';

/** Shared by the two steps of the e-mail form. */
export const styles = createStyles((colors) => ({
  screen: { flex: 1, paddingHorizontal: 30, backgroundColor: colors.BACKGROUND },
  fill: { flex: 1 },
  label: { fontSize: 15, color: colors.COLORMODE ? colors.GRAY : colors.GRAY_1000 },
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
  forgotten: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    minHeight: 44,
  },
  forgottenText: { color: colors.ACTIVE, fontSize: 15, fontWeight: '600' },
}));

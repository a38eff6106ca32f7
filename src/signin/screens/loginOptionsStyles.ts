import { createStyles } from '../../ui/theme/createStyles';
import { customLoginOptionsComponentStyle } from '../../ui/theme/theme';

/** Shared by the first screens of signing in. */
export const styles = createStyles((colors) => ({
  container: { flex: 1, backgroundColor: colors.BACKGROUND },
  picture: { flex: 1, justifyContent: 'flex-end' },
  greeting: { padding: 24, gap: 8 },
  welcome: { color: colors.WHITE, fontSize: 30, lineHeight: 36 },
  logo: { width: 50, height: 50 },
  hint: { color: colors.WHITE, fontSize: 16 },
  form: { minHeight: 180, padding: 24, gap: 16, justifyContent: 'center' },
  row: { flexDirection: 'row', gap: 16 },
  ...customLoginOptionsComponentStyle(colors),
}));

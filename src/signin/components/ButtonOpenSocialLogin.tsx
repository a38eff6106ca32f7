/*
 * Draws a borderless row with a link icon and a text, and leaves what a press does to its caller.
 */
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { ink } from '@/ui/theme/ink';

export function ButtonOpenSocialLogin({ onPress }: { onPress: () => void }) {
  const s = styles(Colors.colors);
  // One string serves as both the visible text and the label for screen readers.
  const text = strings('Login.socialLoginButtonText');
  return (
    <PressArea accessibilityLabel={text} onPress={onPress} style={s.button}>
      <Icon name="link" size={20} color={s.text.color} />
      <Text style={s.text}>{text}</Text>
    </PressArea>
  );
}

/**
 * The text may shrink, so a long translation wraps beside the icon instead of running out of the
 * row.
 */
const styles = createStyles((colors) => ({
  button: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
  },
  text: { flexShrink: 1, color: ink(colors), fontWeight: '500' },
}));

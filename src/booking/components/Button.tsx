/*
 * Draws a wide button with a label and an arrow that points forward, and swaps both for a spinner
 * while work is in progress. The label stays the accessibility label in both states, so a screen
 * reader can still name the button when the text is gone.
 */
import { Colors } from '@/core/palette';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { forwardChevron } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';

interface ButtonProps {
  label: string;
  onPress(): void;
  /**
   * Left out, it counts as not in progress.
   */
  inProgress?: boolean;
}

/** Leads to the next step. */
export function Button({ label, onPress, inProgress }: ButtonProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <PressArea accessibilityLabel={label} onPress={onPress} busy={inProgress} style={s.button}>
      {inProgress ? (
        <Spinner size={24} color={colors.WHITE} />
      ) : (
        <>
          <Text style={s.label}>{label}</Text>
          <Icon name={forwardChevron()} size={16} color={colors.WHITE} />
        </>
      )}
    </PressArea>
  );
}

/**
 * The fixed height keeps the button from changing size when the spinner of 24 takes the place of
 * the text.
 */
const styles = createStyles((colors) => ({
  button: {
    height: 52,
    marginHorizontal: 20,
    marginBottom: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 8,
    backgroundColor: colors.ACTIVE_BUTTON,
  },
  label: { fontSize: 17, fontWeight: '600', letterSpacing: 0.3, color: colors.WHITE },
}));

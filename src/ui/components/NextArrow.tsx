/*
 * Draws a round button with a forward arrow, or a spinner while work runs, and leaves the press
 * handling to PressArea. On the last step it swaps its spoken label and turns on the guard, so a
 * second tap of a double tap can't finish the flow. It keeps no state.
 */
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { forwardArrow } from '../icons/arrows';
import { Icon } from '../icons/Icon';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { disabledLook, inkOnPrimary } from '../theme/ink';
import { PressArea } from './PressArea';
import { Spinner } from './Spinner';

interface NextArrowProps {
  onPress?(): void;
  /** For a flow's last step, after which a ride that was waiting for the flow may start. */
  isLast?: boolean;
  disabled?: boolean;
  inProgress?: boolean;
}

/** The round button to a flow's next step. */
export function NextArrow({ onPress, isLast, disabled, inProgress }: NextArrowProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  // Arrow and spinner share this ink. It must match the ground: `disabledLook` supplies both for a
  // disabled button, otherwise the ink belongs to PRIMARY. `inProgress` alone changes neither.
  const color = disabled ? disabledLook(colors).ink : inkOnPrimary(colors);
  return (
    <PressArea
      accessibilityLabel={strings(isLast ? 'Label.done' : 'Label.next')}
      onPress={onPress}
      disabled={disabled}
      busy={inProgress}
      guarded={isLast}
      style={[s.next, disabled && s.disabled]}
    >
      {inProgress ? (
        <Spinner size={26} color={color} />
      ) : (
        <Icon name={forwardArrow()} size={40} color={color} />
      )}
    </PressArea>
  );
}

/**
 * The automatic start margin pushes the button to the end edge of its parent.
 */
const styles = createStyles((colors) => ({
  next: {
    width: 52,
    height: 52,
    marginStart: 'auto',
    borderRadius: corners.round,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.PRIMARY,
    boxShadow: '0px 3px 14px rgba(0, 0, 0, 0.18)',
  },
  disabled: { backgroundColor: disabledLook(colors).ground },
}));

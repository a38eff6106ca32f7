import { type ReactNode, useContext } from 'react';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Colors } from '@/core/palette';
import { buttonSubmitStyles } from '@/ui/components/ButtonSubmit';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { hairline, plainGround } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { COLUMN_BOTTOM, SIDE_BUTTON, SideColumn } from '../mapScreen/sideColumn';

interface SideCardProps {
  /** Points above the column's own place; negative ones are below it. */
  additionalBottomOffset: number;
  children: ReactNode;
}

/** One card of the column at the map's right edge. */
export function SideCard({ additionalBottomOffset, children }: SideCardProps) {
  const colors = Colors.colors;
  const inset = useBottomInset();
  const { lift, row } = useContext(SideColumn);
  const { buttonSideOption } = buttonSubmitStyles(colors);
  return (
    <Animated.View
      // A new element for each layout; otherwise the card would glide across the screen when the layout changes.
      key={row ? 'row' : 'column'}
      style={[
        buttonSideOption,
        gliding,
        styles(colors).card,
        row
          ? {
              flexDirection: 'row',
              top: row.top,
              end: buttonSideOption.end + additionalBottomOffset - row.lowest,
            }
          : { bottom: COLUMN_BOTTOM + additionalBottomOffset + lift + inset },
      ]}
    >
      {children}
    </Animated.View>
  );
}

const gliding = { transitionProperty: 'bottom', transitionDuration: '300ms' } as const;

interface SideButtonProps {
  icon: string;
  accessibilityLabel: string;
  onPress?: () => void;
  /** Highlights the button of the present choice, which can't be pressed. */
  isChosen?: boolean;
  disabled?: boolean;
  /** A dot that says that the button leads to something new. */
  hasDot?: boolean;
  /** The number of active filters; the label names it too. */
  count?: number;
  isBusy?: boolean;
}

export function SideButton(props: SideButtonProps) {
  const { icon, isChosen, disabled, hasDot, count = 0, isBusy, ...press } = props;
  const colors = Colors.colors;
  const s = styles(colors);
  const { row } = useContext(SideColumn);
  return (
    <PressArea
      {...press}
      disabled={isChosen || disabled}
      busy={isBusy}
      accessibilityState={isChosen === undefined ? undefined : { selected: isChosen }}
      style={[
        buttonSubmitStyles(colors).circle,
        row && s.turned,
        isChosen && s.chosen,
        disabled && s.resting,
      ]}
    >
      {isBusy ? (
        <Spinner size={24} color={colors.PRIMARY} />
      ) : (
        <Icon
          name={icon}
          size={24}
          color={isChosen ? (s.card.backgroundColor as string) : colors.PRIMARY}
        />
      )}
      {hasDot && <View style={buttonSubmitStyles(colors).upcomingBookingIndicator} />}
      {count > 0 && (
        <Text aria-hidden style={s.count}>
          {count}
        </Text>
      )}
    </PressArea>
  );
}

export function SideSeparator() {
  const s = styles(Colors.colors);
  const { row } = useContext(SideColumn);
  return <View style={[s.separator, row && s.upright]} />;
}

const styles = createStyles((colors) => ({
  card: {
    overflow: 'hidden',
    backgroundColor: plainGround(colors),
    // A shadow can't be seen on a dark map, so the card has an outline.
    ...(colors.COLORMODE && { boxShadow: `0px 0px 0px 1px ${hairline(colors)}` }),
  },
  chosen: { backgroundColor: colors.PRIMARY },
  resting: { opacity: 0.4 },
  turned: { width: SIDE_BUTTON.along, height: SIDE_BUTTON.across },
  upright: { width: 1, height: 38 },
  count: {
    position: 'absolute',
    top: 1,
    end: 1,
    minWidth: 18,
    overflow: 'hidden',
    borderRadius: corners.control,
    ...textStyles.caption,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.COLORMODE ? colors.BLACK : colors.WHITE,
    backgroundColor: colors.PRIMARY,
    pointerEvents: 'none',
  },
  separator: {
    width: 38,
    height: 1,
    alignSelf: 'center',
    opacity: 0.15,
    backgroundColor: colors.PRIMARY,
  },
}));

import { createContext, type ReactNode, useContext } from 'react';
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { height } from '@/core/config';
import { Colors } from '@/core/palette';
import { buttonSubmitStyles } from '@/ui/components/ButtonSubmit';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { plainGround } from '@/ui/theme/ink';

/** In the middle of the edge, where the thumb rests. */
export const COLUMN_BOTTOM = height / 2 - 45;

/** Points by which the whole column makes way for an open sheet. */
export const ColumnLift = createContext(0);

/** The lowest place of the column, for the filter of the present mode. */
export const FILTER_OFFSET = -110;

interface SideCardProps {
  /** Points above (or below) the column's place. */
  additionalBottomOffset: number;
  children: ReactNode;
}

/** One card of the column at the map's right edge. */
export function SideCard({ additionalBottomOffset, children }: SideCardProps) {
  const colors = Colors.colors;
  const inset = useBottomInset();
  const lift = useContext(ColumnLift);
  return (
    <Animated.View
      style={[
        buttonSubmitStyles(colors).buttonSideOption,
        gliding,
        styles(colors).card,
        { bottom: COLUMN_BOTTOM + additionalBottomOffset + lift + inset },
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
  /** It shows what is chosen, and takes no press. */
  isChosen?: boolean;
  /** Something waits behind it. */
  hasDot?: boolean;
  isBusy?: boolean;
}

export function SideButton({ icon, isChosen, hasDot, isBusy, ...press }: SideButtonProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <PressArea
      {...press}
      disabled={isChosen}
      busy={isBusy}
      accessibilityState={isChosen === undefined ? undefined : { selected: isChosen }}
      style={[buttonSubmitStyles(colors).circle, isChosen && s.chosen]}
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
    </PressArea>
  );
}

export function SideSeparator() {
  return <View style={styles(Colors.colors).separator} />;
}

const styles = createStyles((colors) => ({
  card: {
    overflow: 'hidden',
    // On white, the light main colours of dark palettes would be lost.
    backgroundColor: plainGround(colors),
  },
  chosen: { backgroundColor: colors.PRIMARY },
  separator: {
    width: 38,
    height: 1,
    alignSelf: 'center',
    opacity: 0.15,
    backgroundColor: colors.PRIMARY,
  },
}));

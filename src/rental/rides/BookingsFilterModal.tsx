/*
 * Draws a sheet with one radio row per list, marks the current one and reports a press. It keeps
 * no state: the owner decides whether it is open and has to close it after a choice, since
 * pressing a row calls `selectFilter` and not `onClosed`. `titleOf` also gives the page header its
 * heading, so row and header read the same.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { PressArea } from '@/ui/components/PressArea';
import { Sheet } from '@/ui/components/Sheet';
import { Text } from '@/ui/components/Text';
import { backArrow, forwardArrow } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { ModalHandle } from '@/ui/station';
import { ink } from '@/ui/theme/ink';
import { CARD_GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { ACTIVE_RIDE, CANCELED_RIDES, PAST_RIDES, type Tab, UPCOMING_RIDES } from './tabs';

interface BookingsFilterModalProps {
  isOpen: boolean;
  selectedFilter: Tab;
  selectFilter(tab: Tab): void;
  onClosed(): void;
}

/**
 * The tab's own value completes the text key, so a new tab needs a text of that name under
 * `RideHistory`.
 */
export const titleOf = (tab: Tab) => strings(`RideHistory.${tab}`).trim();

/** Lets the rider choose one of the four lists. */
export function BookingsFilterModal(props: BookingsFilterModalProps) {
  const { isOpen, selectedFilter, selectFilter, onClosed } = props;
  const colors = Colors.colors;
  // `as const` keeps these as tuples with literal types, so that `tab` below still fits `Tab`; a
  // plain array would widen them.
  const rows = [
    [ACTIVE_RIDE, 'start-vehicle', colors.BLUE],
    [PAST_RIDES, backArrow(), colors.ORANGE],
    [UPCOMING_RIDES, forwardArrow(), colors.SUCCESS],
    [CANCELED_RIDES, 'slash', colors.DANGER],
  ] as const;
  return (
    <Sheet
      isOpen={isOpen}
      onClose={onClosed}
      backButtonClose
      backdropOpacity={0.4}
      accessibilityLabel={strings('Stations.chooseList')}
    >
      <ModalHandle />
      <View accessibilityRole="radiogroup" style={s.rows}>
        {rows.map(([tab, icon, color]) => (
          <PressArea
            key={tab}
            accessibilityRole="radio"
            aria-checked={tab === selectedFilter}
            onPress={() => selectFilter(tab)}
            style={s.row}
          >
            <View style={s.glyph}>
              <Icon name={icon} size={24} color={color} />
            </View>
            <Text style={s.text}>{titleOf(tab)}</Text>
            {tab === selectedFilter && (
              <Icon name="check" size={24} color={ink(colors)} style={s.check} />
            )}
          </PressArea>
        ))}
      </View>
    </Sheet>
  );
}

/**
 * The automatic start margin pushes the check mark to the row's far edge in either reading
 * direction, and a long title shrinks to leave it room.
 */
const s = StyleSheet.create({
  rows: { paddingHorizontal: CARD_GUTTER, paddingBottom: 24 },
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 14 },
  glyph: { width: 30, alignItems: 'center' },
  text: { flexShrink: 1, ...textStyles.title, fontWeight: '500' },
  check: { marginStart: 'auto' },
});

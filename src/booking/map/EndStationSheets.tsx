/*
 * Two bottom sheets with which a rider settles where the vehicle is returned: a list of return
 * areas, and a prompt to pick the exact station on the map. They read branches, booking settings
 * and the walking duration from the store but dispatch nothing themselves; the rider's decision
 * goes to the caller through the callbacks. The highlighted area is the one piece of local state,
 * and it leaves the list when the arrow is pressed. Both sheets report their height through
 * useStationSheet and draw on the style sheet at the end.
 */
import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { height } from '@/core/config';
import { Colors } from '@/core/palette';
import type { Branch } from '@/core/records/branch';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { limitTextLength } from '@/core/utils/text';
import { useStationSheet } from '@/map/mapScreen/useStationSheet';
import { selectBranches } from '@/map/store/selectors';
import { PickUpReturnInfoCard } from '@/ui/booking/PickUpReturnInfoCard';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { ModalHeader } from '@/ui/components/ModalElements';
import { NextArrow } from '@/ui/components/NextArrow';
import { PressArea } from '@/ui/components/PressArea';
import { Sheet, SheetScrollView } from '@/ui/components/Sheet';
import { Text } from '@/ui/components/Text';
import { Tick } from '@/ui/components/Tick';
import { Icon } from '@/ui/icons/Icon';
import { ModalHandle } from '@/ui/station';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, ink } from '@/ui/theme/ink';
import { CARD_GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { stepStyles } from '../components/Step';
import { listReturnAreas, type ReturnArea, walkingTimeText } from './returnAreas';

/**
 * Adds the common prefix, so text('return') looks up "Bookings.endStation.return".
 */
const text = (key: string) => strings(`Bookings.endStation.${key}`);

interface AreasProps {
  /**
   * Read for its position alone, which goes to useStationSheet; a null station or one without a
   * position passes undefined.
   */
  startStation: Partial<Branch> | null;
  onClose(): void;
  /** Without an area the vehicle returns to its start. */
  onNext(area: ReturnArea | undefined): void;
}

/**
 * Pressing a row just highlights it, and the caller hears of the choice when the arrow is pressed.
 * The arrow works from the start, because an untouched list already has the "same location" row
 * selected.
 */
export function EndStationAreasListModal({ startStation, onClose, onNext }: AreasProps) {
  // Read during the render, so that the styles are built from the palette in force at that moment.
  const colors = Colors.colors;
  const [s, step] = [styles(colors), stepStyles(colors)];
  const branches = useSelector(selectBranches);
  const field = useSelector(selectBooking).properties.endDestinationSearchField;
  // Building the list walks through all branches and returns a new array, so it is kept until the
  // branches or the setting change. Pressing a row renders the sheet again without repeating that
  // work.
  const areas = useMemo(() => listReturnAreas(branches, field), [branches, field]);
  // Undefined is a real choice here, not a missing one: it stands for the first row and reaches
  // onNext unchanged.
  const [selected, setSelected] = useState<ReturnArea>();
  const reportHeight = useStationSheet(startStation?.position);
  const title = limitTextLength(text('chooseDestinationModalTitle'), 30);
  return (
    <Sheet
      isOpen
      onHeight={reportHeight}
      onClose={onClose}
      backButtonClose
      backdropColor="transparent"
      accessibilityLabel={title}
    >
      <ModalHandle />
      <ModalHeader headerText={title} containerStyle={s.inset} />
      <SheetScrollView style={s.areas} contentContainerStyle={s.list}>
        {[undefined, ...areas].map((area) => {
          // Names identify the rows, since the list holds one area per name; a selection therefore
          // survives when the areas are rebuilt as new objects. The first row has no area and
          // matches an undefined selection. An area with an empty name is still distinct from it,
          // because '' is not undefined, and the "area " prefix keeps its key apart from 'same'.
          const isSelected = area?.name === selected?.name;
          return (
            <PressArea
              key={area ? `area ${area.name}` : 'same'}
              accessibilityRole="radio"
              aria-checked={isSelected}
              onPress={() => setSelected(area)}
              style={[step.card, s.area, isSelected && s.selected]}
            >
              <Tick isSelected={isSelected} />
              <Text style={s.value}>
                {area ? area.name || text('noLocation') : text('sameLocation')}
              </Text>
            </PressArea>
          );
        })}
      </SheetScrollView>
      <View style={[s.foot, s.row]}>
        <View style={[s.dot, s.current]} />
        <View style={s.dot} />
        <View style={s.dot} />
        <NextArrow onPress={() => onNext(selected)} />
      </View>
    </Sheet>
  );
}

interface StationProps {
  stationTitle: string;
  /**
   * While this is null, the card shows "..." for the street, the walking time reads as zero and
   * the submit button is disabled, so onSet can't be called from it.
   */
  endStation: Partial<Branch> | null;
  onClose(): void;
  onSet(): void;
}

/** Leaves the map usable, because the rider chooses the station there. */
export function EndStationChooseStationModal({
  stationTitle,
  endStation,
  onClose,
  onSet,
}: StationProps) {
  const colors = Colors.colors;
  const [s, step] = [styles(colors), stepStyles(colors)];
  // In minutes, as walkingTimeText expects. The value is used only together with an end station,
  // so a duration that is in the store without one is not shown.
  const duration = useSelector(({ map }) => map.duration);
  const reportHeight = useStationSheet();
  return (
    <Sheet isOpen onClose={onClose} onHeight={reportHeight} coverScreen={false} hasBackdrop={false}>
      <View style={[s.inset, s.station]}>
        <View style={s.row}>
          <View style={s.texts}>
            <ModalHeader headerText={`${text('selectStationPrefix')} ${stationTitle}`} />
            <Text style={s.faint}>{text('selectStationSuffix')}</Text>
          </View>
          <PressArea accessibilityLabel={strings('Label.close')} onPress={onClose} style={s.glyph}>
            <Icon name="close" size={26} color={ink(colors)} />
          </PressArea>
        </View>
        <View style={[step.line, s.underTitle]} />
        <PickUpReturnInfoCard
          dateTitle={text('return')}
          street={endStation ? limitTextLength(endStation.contactInfo?.address?.street, 30) : '...'}
          station={endStation ?? undefined}
          enableGetDirection
        />
        <View style={step.line} />
        <View style={[s.row, s.time]}>
          <View style={s.texts}>
            <Text style={s.caption}>{text('estimatedTime')}</Text>
            <Text style={s.value}>{walkingTimeText(endStation ? duration : 0)}</Text>
          </View>
          <View style={s.glyph}>
            <Icon name="clock" size={22} color={faintInk(colors)} />
          </View>
        </View>
        <ButtonSubmit text={text('setStation')} disabled={!endStation} call={onSet} />
      </View>
    </Sheet>
  );
}

/**
 * Several entries are layers that rely on their place in the style array: current overrides the
 * width and colour of dot, and selected has to follow the card style to change its border. The
 * scrolling list may shrink and takes at most half of the configured height, which leaves room for
 * the row with the arrow below it.
 */
const styles = createStyles((colors) => ({
  inset: { paddingHorizontal: CARD_GUTTER },
  foot: { paddingHorizontal: CARD_GUTTER, paddingTop: 8, paddingBottom: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  areas: { flexShrink: 1, maxHeight: height * 0.5, marginTop: 14 },
  list: { paddingHorizontal: CARD_GUTTER, gap: 8 },
  area: {
    minHeight: 52,
    paddingHorizontal: 14,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
  },
  selected: { borderColor: colors.SUCCESS },
  dot: { width: 8, height: 8, borderRadius: corners.round, backgroundColor: colors.GRAY },
  current: { width: 22, backgroundColor: colors.ACTIVE },
  station: { marginTop: -14 },
  underTitle: { marginTop: 10 },
  time: { paddingVertical: 8 },
  texts: { flex: 1, gap: 3, alignItems: 'flex-start' },
  glyph: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  caption: { ...textStyles.caption, fontWeight: '700', color: faintInk(colors) },
  faint: { color: faintInk(colors) },
  value: { flexShrink: 1, ...textStyles.body, fontWeight: '500' },
}));

/*
 * Builds the rows of these sheets from one shared style sheet. The memoised parts redraw by
 * themselves only for changed props, and the palette is not a prop, so each of them calls
 * `useLooks` before it reads `Colors.colors`. A new part that is memoised needs the same call. The
 * rows for address, phone and power each draw a `Separator` first, so a row that is left out takes
 * its line with it.
 */
import { memo, type ReactNode } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Point } from '@/core/records/geometry';
import { strings } from '@/core/texts/strings';
import { limitTextLength } from '@/core/utils/text';
import { ModalSeparator } from '../components/ModalElements';
import { PressArea } from '../components/PressArea';
import { SheetHandle } from '../components/SheetHandle';
import { Text } from '../components/Text';
import { Icon } from '../icons/Icon';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { inkOn } from '../theme/ink';
import { textStyles } from '../theme/textStyles';
import { useLooks } from '../theme/useLooks';
import { DirectionsButton } from './DirectionsButton';

/* The parts of a station's or place's sheet. Each row begins with its own line. */

interface TitleProps {
  /** A text key, or the name itself. */
  name: string;
  /**
   * Stands at the end of the title's row, for example a `Counter`.
   */
  RightComponent?: ReactNode;
}

/**
 * The title is held to 70% of the width only beside another component; alone it may fill the row.
 */
export const StationTitle = memo(function StationTitle({ name, RightComponent }: TitleProps) {
  useLooks();
  const s = stationStyles(Colors.colors);
  return (
    <View style={s.titleRow}>
      <Text accessibilityRole="header" style={[s.title, RightComponent ? s.beside : undefined]}>
        {strings(name)}
      </Text>
      {RightComponent}
    </View>
  );
});

/**
 * Shows "3/5" on the success colour and "0/5" on grey.
 */
export const Counter = memo(function Counter(props: { count: number; maxCount: number }) {
  useLooks();
  const s = stationStyles(Colors.colors);
  // The text colour is derived from this ground, so both have to come from the same value.
  const ground = props.count > 0 ? Colors.colors.SUCCESS : Colors.colors.GRAY;
  return (
    <View style={[s.counter, { backgroundColor: ground }]}>
      <Text
        style={[s.counterText, { color: inkOn(ground) }]}
      >{`${props.count}/${props.maxCount}`}</Text>
    </View>
  );
});

/**
 * Not memoised and without `useLooks`: it is drawn again with the row that holds it and then reads
 * the current palette.
 */
export function Separator() {
  return <ModalSeparator hasLine style={stationStyles(Colors.colors).separator} />;
}

interface AddressProps {
  address: string;
  /**
   * Without a position the row has no directions button at all, rather than a disabled one. As an
   * object it is compared by reference, so an equal but new point draws the row again.
   */
  position?: Point;
  iconColor?: string;
}

/**
 * The address is passed through `limitTextLength` with 50, so a long one cannot stretch the sheet
 * without bound.
 */
export const Address = memo(function Address({ address, position, iconColor }: AddressProps) {
  useLooks();
  const colors = Colors.colors;
  const s = stationStyles(colors);
  return (
    <>
      <Separator />
      <View style={s.row}>
        <Icon name="map-pin" size={15} color={iconColor ?? colors.BLUE_200} />
        <Text style={[s.text, s.bold]}>{limitTextLength(address, 50)}</Text>
        {position && <DirectionsButton position={position} />}
      </View>
    </>
  );
});

export const PhoneNumber = memo(function PhoneNumber(props: {
  phoneNumber: string;
  /**
   * A function created anew at each render of the parent defeats the memo; pass a stable one to
   * profit from it.
   */
  onPress: () => void;
}) {
  useLooks();
  const colors = Colors.colors;
  const s = stationStyles(colors);
  return (
    <>
      <Separator />
      <PressArea
        accessibilityLabel={props.phoneNumber}
        onPress={props.onPress}
        hitSlop={14}
        style={s.row}
      >
        <Icon name="phone-fill" size={15} color={colors.BLUE_200} />
        <Text style={s.number}>{props.phoneNumber}</Text>
      </PressArea>
    </>
  );
});

/**
 * The power arrives as finished text, unit included if there is to be one; nothing is formatted or
 * translated here.
 */
export const ChargingPower = memo(function ChargingPower({ power }: { power: string }) {
  useLooks();
  const colors = Colors.colors;
  const s = stationStyles(colors);
  return (
    <>
      <Separator />
      <View style={s.row}>
        <Icon name="electric" size={15} color={colors.BLUE_200} />
        <Text style={[s.text, s.bold]}>{power}</Text>
      </View>
    </>
  );
});

/** Lower than elsewhere: these sheets have more space at their top. */
export const ModalHandle = () => <SheetHandle style={{ top: 15 }} />;

/**
 * `OpeningTime` builds on `row` as well, so a change there reaches its clock and arrow. Where a
 * text style is spread, the order counts: `title` sets its weight after the spread, since before
 * it the weight could be overwritten. `flex: 1` in `text` lets the text take the free width and
 * pushes whatever follows, such as the directions button, to the end of the row.
 */
export const stationStyles = createStyles((colors) => ({
  titleRow: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
  title: { flexShrink: 1, ...textStyles.title, fontWeight: '700' },
  beside: { maxWidth: '70%' },
  counter: {
    minWidth: 47,
    height: 32,
    paddingHorizontal: 6,
    borderRadius: corners.control,
    alignItems: 'center',
    justifyContent: 'center',
  },
  counterText: { ...textStyles.note, fontWeight: '600' },
  separator: { marginTop: 15, backgroundColor: colors.GRAY },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 15 },
  text: { flex: 1, ...textStyles.body },
  // In every language the plus stands in front.
  number: { ...textStyles.body, writingDirection: 'ltr' },
  bold: { fontWeight: '700' },
}));

/*
 * Turns a place's time entries into one row of its sheet. The entries are mapped once to hours by
 * day, which feed both the folded line with today's hours and the unfolded week. A place that is
 * always open gets a plain row instead, with nothing to press. An empty text for the hours means
 * closed throughout.
 */
import { memo, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BUSINESS_DAYS, DAYS } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { OpeningTimeEntry } from '@/core/records/branch';
import { strings } from '@/core/texts/strings';
import {
  checkIsAlwaysOpen,
  type DaysInfo,
  getTodaysWorkingHours,
  hoursText,
  mapTimeEntriesToDaysInfo,
} from '@/core/utils/openingHours';
import { PressArea } from '../components/PressArea';
import { Text } from '../components/Text';
import { Icon } from '../icons/Icon';
import { ink } from '../theme/ink';
import { textStyles } from '../theme/textStyles';
import { useLooks } from '../theme/useLooks';
import { useByTheClock } from '../useByTheClock';
import { Separator, stationStyles } from './parts';

interface OpeningTimeProps {
  timeEntries?: readonly OpeningTimeEntry[];
}

/** Whether a place is open now; a press unfolds its week. */
export const OpeningTime = memo(function OpeningTime({ timeEntries }: OpeningTimeProps) {
  useLooks();
  const [isUnfolded, setIsUnfolded] = useState(false);
  // Keyed on the array itself, not its contents: a caller that builds a new array at each render
  // has the week mapped again each time.
  const daysInfo = useMemo(() => mapTimeEntriesToDaysInfo(timeEntries), [timeEntries]);
  // Kept apart from the memo above, because today's hours depend on the time as well as on the
  // entries.
  const hours = useByTheClock(() => getTodaysWorkingHours(daysInfo));
  const colors = Colors.colors;
  // The later style wins: the shared row centres its children, but here the clock and the arrow
  // must stay at the top when the week unfolds.
  const row = [stationStyles(colors).row, s.row];
  const clock = <Icon name="clock" size={16} color={colors.BLUE_200} style={s.clock} />;
  const closed = strings('Bookings.closed');

  return (
    <>
      <Separator />
      {checkIsAlwaysOpen(timeEntries ?? []) ? (
        <View style={row}>
          {clock}
          <Text style={s.text}>{strings('Bookings.alwaysOpen')}</Text>
        </View>
      ) : (
        <PressArea
          aria-expanded={isUnfolded}
          hitSlop={12}
          onPress={() => setIsUnfolded(!isUnfolded)}
          style={row}
        >
          {clock}
          <View style={s.lines}>
            {isUnfolded ? (
              <OpeningTimeDetails daysInfo={daysInfo} />
            ) : (
              <Line label={hours ? strings('Bookings.openNow') : closed} hours={hours} />
            )}
          </View>
          <Icon name={isUnfolded ? 'up-arrow' : 'down-arrow'} size={20} color={ink(colors)} />
        </PressArea>
      )}
    </>
  );
});

/**
 * The day's constant in lower case is its text key: FRIDAY becomes "Days.friday".
 */
const nameOf = (day: string) => strings(`Days.${day.toLowerCase()}`);

/** The week, Monday first; working days with equal hours share a line. */
function OpeningTimeDetails({ daysInfo }: { daysInfo: DaysInfo | null }) {
  // Without mapped hours the unfolded row shows no lines at all, not a week of closed days.
  if (!daysInfo) return null;
  const friday = daysInfo.FRIDAY;
  // Friday is the measure for the other working days. Missing hours equal missing hours, so five
  // closed days are alike, too; one day that closes earlier is enough to list all of them.
  const areAlike = BUSINESS_DAYS.every(
    (day) =>
      daysInfo[day]?.openingTime === friday?.openingTime &&
      daysInfo[day]?.closingTime === friday?.closingTime,
  );
  // When alike, the list starts at Friday, whose label becomes "Monday - Friday" in the app's
  // language; the days after it keep lines of their own.
  return DAYS.slice(areAlike ? DAYS.indexOf('FRIDAY') : 0).map((day) => (
    <Line
      key={day}
      label={areAlike && day === 'FRIDAY' ? `${nameOf('MONDAY')} - ${nameOf(day)}` : nameOf(day)}
      hours={hoursText(daysInfo[day])}
    />
  ));
}

/**
 * Only real hours get the left-to-right style, so that opening and closing time keep their order
 * in right-to-left languages. The word for "closed" follows the language.
 */
function Line({ label, hours }: { label: string; hours: string }) {
  return (
    <View style={s.line}>
      <Text style={[s.text, s.label]}>{label}</Text>
      <Text style={[s.text, hours !== '' && s.hours]}>{hours || strings('Bookings.closed')}</Text>
    </View>
  );
}

const s = StyleSheet.create({
  row: { alignItems: 'flex-start' },
  clock: { marginTop: 2 },
  lines: { flex: 1, gap: 8 },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  text: textStyles.body,
  label: { flexShrink: 1 },
  hours: { flexShrink: 0, writingDirection: 'ltr' },
});

/*
 * Shows what is known about a station: its name, its opening hours and its contact details. Small
 * helpers draw these parts from a branch record that may lack fields, and the same helpers decide
 * whether there is anything worth opening the sheet for. The hours are turned into a table by day,
 * from which come today's line, the open or closed mark and the full week that unfolds on a press.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { View } from 'react-native';
import { now } from '@/core/client/clock';
import { DAYS } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { Branch, OpeningTimeEntry } from '@/core/records/branch';
import { strings } from '@/core/texts/strings';
import { checkIsOpenNow, hoursText, mapTimeEntriesToDaysInfo } from '@/core/utils/openingHours';
import { ModalBottom } from '@/ui/components/ModalBottom';
import { ModalHeader } from '@/ui/components/ModalElements';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, ink } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

/**
 * Pairs each label key with its value and drops the pairs whose value is missing or empty. A
 * branch with just a phone number gives one pair. The type guard tells the compiler that the
 * remaining values are strings.
 */
const contactOf = ({ contactInfo }: Partial<Branch>) =>
  [
    ['Bookings.infoModal.address', contactInfo?.address?.street],
    ['Bookings.infoModal.email', contactInfo?.email],
    ['Bookings.infoModal.phoneNumber', contactInfo?.phone],
  ].filter((line): line is [string, string] => Boolean(line[1]));

/**
 * Gives an empty list when there is no opening information, so callers can test the length without
 * checking for undefined.
 */
const hoursOf = (branch: Partial<Branch>) => branch.openingInformation?.openingTimeEntries ?? [];

/**
 * True if at least one part of the sheet would have content. It uses the same helpers as the
 * sheet, so a new part has to be added here as well or a branch with that part alone counts as
 * empty.
 */
export const hasInformation = (branch: Partial<Branch>) =>
  Boolean(branch.contactInfo?.publicName || contactOf(branch).length || hoursOf(branch).length);

interface BranchInfoModalProps {
  isOpen: boolean;
  closeModal(): void;
  branch: Partial<Branch>;
}

/** A station's name, opening hours and contact. */
export function BranchInfoModal({ branch, ...sheet }: BranchInfoModalProps) {
  const s = styles(Colors.colors);
  const name = branch.contactInfo?.publicName;
  return (
    <ModalBottom
      {...sheet}
      backButtonClose
      useCloseIcon
      accessibilityLabel={strings('Booking.stationInformation')}
    >
      <View style={s.column}>
        {name ? <ModalHeader headerText={name} /> : null}
        {hoursOf(branch).length > 0 && <OpeningHours entries={hoursOf(branch)} />}
        {contactOf(branch).map(([label, value]) => (
          <View key={label} style={s.contact}>
            <Text style={s.label}>{strings(label)}</Text>
            <Text selectable style={[s.value, s.asWritten]}>
              {value}
            </Text>
          </View>
        ))}
      </View>
    </ModalBottom>
  );
}

function OpeningHours({ entries }: { entries: OpeningTimeEntry[] }) {
  const colors = Colors.colors;
  const s = styles(colors);
  const [isExpanded, setIsExpanded] = useState(false);
  const days = mapTimeEntriesToDaysInfo(entries);
  const closed = strings('Bookings.closed');
  // Covers a day without an entry and a day whose text is empty: both read as closed. The default
  // parameter accepts an undefined day name, which also ends as closed.
  const hoursOn = (day = '') => hoursText(days?.[day]) || closed;
  // This concerns the present moment, whereas the line beside it gives the hours of the whole day.
  // A station can thus show today's hours and still be marked closed.
  const isOpen = checkIsOpenNow(days);
  // Today's index is shifted because DAYS begins with Monday: Sunday is 0 in dayjs and becomes (0
  // + 6) % 7 = 6, the last entry, while Monday is 1 and becomes 0. Another order of DAYS would
  // show the wrong day.
  return (
    <View>
      <View style={s.row}>
        <Text style={s.label}>{strings('Bookings.infoModal.openingHours')}</Text>
      </View>
      <View style={s.row}>
        <PressArea
          aria-expanded={isExpanded}
          hitSlop={12}
          onPress={() => setIsExpanded(!isExpanded)}
          style={s.row}
        >
          {/* `day()` counts from Sunday. */}
          <Text style={[s.value, s.asWritten]}>{hoursOn(DAYS[(dayjs(now()).day() + 6) % 7])}</Text>
          <Icon name={isExpanded ? 'up-arrow' : 'down-arrow'} size={16} color={ink(colors)} />
        </PressArea>
        <View style={s.row}>
          <View style={[s.dot, { backgroundColor: isOpen ? colors.SUCCESS : colors.DANGER }]} />
          <Text style={s.label}>{isOpen ? strings('Bookings.openNow') : closed}</Text>
        </View>
      </View>
      {isExpanded &&
        DAYS.map((day) => (
          <View key={day} style={s.row}>
            <Text style={s.value}>{strings(`Days.${day.toLowerCase()}`)}</Text>
            <Text style={[s.value, s.asWritten]}>{hoursOn(day)}</Text>
          </View>
        ))}
    </View>
  );
}

/**
 * The upper case of the labels is a matter of style and leaves the translated text itself as it
 * is.
 */
const styles = createStyles((colors) => ({
  column: { gap: 14, paddingBottom: 24 },
  contact: { alignItems: 'flex-start' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  label: {
    ...textStyles.caption,
    fontWeight: '700',
    textTransform: 'uppercase',
    color: faintInk(colors),
  },
  value: textStyles.body,
  // Hours and phone numbers read from left to right in every language.
  asWritten: { writingDirection: 'ltr' },
  dot: { width: 8, height: 8, borderRadius: corners.round },
}));

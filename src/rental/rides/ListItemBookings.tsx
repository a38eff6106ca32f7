/*
 * Draws one booking as a card in two forms: a full one with pick-up, controls and guidelines, and
 * a reduced one for cancelled or expired bookings, with a date and a cancelled mark. The card
 * takes the booking from its props and adds the category, the stations and, where the ids match,
 * the store's detailed record. In the full form a setting chooses between station cards with a
 * state badge and plain date cards. Cancelling runs through `BookingControls`, after which the
 * card hands its booking to `onCancel`.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { selectDetailedActiveBooking } from '@/booking/store/selectors';
import { DELIVERED } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import { categoryName, stationsOf, streetOf } from '@/core/records/bookingFacts';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getFormattedDate, windowTexts } from '@/core/utils/dates';
import { limitTextLength, plainWords } from '@/core/utils/text';
import { selectBranches } from '@/map/store/selectors';
import { useCategory } from '@/map/useCategory';
import { StationCards } from '@/stations/components/StationCards';
import { stationsStyles } from '@/stations/components/styles';
import { BookingDateCard } from '@/ui/booking/BookingDateCard';
import { DownloadInvoiceButton } from '@/ui/booking/DownloadInvoiceButton';
import { LocationGuidelinesButton } from '@/ui/booking/LocationGuidelinesButton';
import { CachedImage } from '@/ui/components/CachedImage';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { useLooks } from '@/ui/theme/useLooks';
import { AddMoreVehicles, BookingControls } from './BookingControls';
import { PickUp } from './PickUp';

interface ListItemBookingsProps {
  data: Booking;
  /** Called when the rider has confirmed the cancellation. */
  onCancel?(booking: Booking): void;
  /** For the list of cancelled and expired bookings. */
  isCanceled?: boolean;
  /**
   * Together with the category's limit this decides whether further vehicles can be added from the
   * card.
   */
  firstBooking?: boolean;
}

/** A booking's card, with everything that the rider can do with it. */
export const ListItemBookings = memo(function ListItemBookings(props: ListItemBookingsProps) {
  const { data: booking, onCancel, isCanceled = false, firstBooking } = props;
  // `memo` skips a render while the props are the same, so whatever else the card shows has to
  // reach it through hooks such as these.
  useLooks();
  const category = useCategory(booking.vehicleCategoryId);
  const branches = useSelector(selectBranches);
  const endDestinationEnabled = useSelector(selectBooking).properties.endDestinationEnabled;
  const detailed = useSelector(selectDetailedActiveBooking);

  // A booking without an end station counts as ending where it began, so `StationCards` gets a
  // station for both ends.
  const { pickUp, end = pickUp } = stationsOf(booking, branches);
  // The store has a newer record of the next booking only.
  const record = detailed?.id === booking.id ? detailed : booking;
  // The record's vehicle counts as assigned once the state is `DELIVERED`; until then the title
  // names the category. With a detailed record for booking 901, card 901 reads its vehicle from
  // there, while card 902 uses its own booking.
  const assigned = record.state === DELIVERED ? record.vehicle : undefined;
  // Without an assigned vehicle, the rental's one may still supply the plate for the chip, but not
  // the title.
  const vehicle = assigned ?? booking.rental?.vehicle;
  const address = isCanceled ? pickUp.name : streetOf(pickUp);
  // A category that isn't known or has no count gives 0 and so no group booking; a count of 1 is
  // already enough.
  const allowsGroups = (category?.sharedProperties?.concurrentBookingCount ?? 0) >= 1;

  const colors = Colors.colors;
  const s = styles(colors);
  // Texts fall through on empty values as well as missing ones, hence `||`: the chip tries the
  // plate, then the code, then a prefix with the booking's id, and an empty address becomes the
  // no-address text.
  return (
    <View testID={`booking ${booking.id}`} style={stationsStyles(colors).card}>
      <View style={s.body}>
        <View style={s.head}>
          <View style={s.facts}>
            <Title accessibilityRole="header" style={s.title}>
              {assigned?.name || categoryName(category)}
            </Title>
            <Line
              icon="map-pin"
              text={limitTextLength(address, 25) || strings('Bookings.noAddress')}
            />
            {isCanceled && <CanceledLines booking={booking} />}
            {!isCanceled && endDestinationEnabled && <StateBadge state={booking.state} />}
          </View>
          <View style={s.side}>
            {!isCanceled && (
              <Text numberOfLines={1} style={s.chip}>
                {vehicle?.licensePlate ||
                  vehicle?.code ||
                  `${strings('Bookings.groupBooking.idPrefix')} ${booking.id}`}
              </Text>
            )}
            <CachedImage
              uri={category?.appProperties?.image}
              style={isCanceled ? s.smallPicture : s.picture}
            />
          </View>
        </View>
        {!isCanceled && !endDestinationEnabled && <DateCards booking={booking} />}
        <DownloadInvoiceButton invoiceId={booking.invoiceId} />
        {!isCanceled && endDestinationEnabled && (
          <View>
            <StationCards booking={booking} pickUp={pickUp} end={end} />
          </View>
        )}
        {!isCanceled && <PickUp booking={booking} station={pickUp} />}
        {!isCanceled && firstBooking && allowsGroups && (
          <AddMoreVehicles booking={booking} station={pickUp} category={category} />
        )}
        {!isCanceled && (
          <LocationGuidelinesButton
            locationGuidelines={booking.branch?.contactInfo?.locationGuidelines}
          />
        )}
      </View>
      {!isCanceled && (
        <BookingControls booking={booking} station={pickUp} onCancel={() => onCancel?.(booking)} />
      )}
    </View>
  );
});

function Line({ icon, text, color }: { icon: string; text: string; color?: string }) {
  const s = styles(Colors.colors);
  // Without a color of its own a line is faint; icon and words share the tint.
  const tint = color ?? faintInk(Colors.colors);
  return (
    <View style={s.line}>
      <Icon name={icon} size={15} color={tint} />
      <Text style={[s.lineText, { color: tint }]}>{text}</Text>
    </View>
  );
}

function CanceledLines({ booking }: { booking: Booking }) {
  // If the texts hold no pattern, `L` gives the date in the locale's short form.
  const pattern = strings('Bookings.cancelledRideTimeFormat') || 'L';
  return (
    <>
      <Line icon="calendar" text={getFormattedDate(booking.startTime, pattern)} />
      <Line icon="slash" text={strings('Bookings.canceled')} color={Colors.colors.DANGER} />
    </>
  );
}

function StateBadge({ state }: Partial<Pick<Booking, 'state'>>) {
  const colors = Colors.colors;
  if (!state) return null;
  // States with no entry here keep the grey of `badge`. `PENDING`, for one, gets its color as
  // ground and border alike, so the border blends in.
  const patches: Partial<Record<string, string>> = {
    APPROVED: colors.GREEN_200,
    PENDING: colors.PAPAYA_WHIP,
    DENY: colors.DANGER_100,
  };
  const patch = patches[state];
  const s = styles(colors);
  return (
    <Text style={[s.badge, patch ? { backgroundColor: patch, borderColor: patch } : undefined]}>
      {plainWords(state)}
    </Text>
  );
}

function DateCards({ booking }: { booking: Booking }) {
  const s = styles(Colors.colors);
  // Both times are needed, since the two texts are made together from one window; with either
  // missing, no date card appears.
  if (!booking.startTime || !booking.endTime) return null;
  const { start, end } = windowTexts(booking, strings('Bookings.upcomingBookingsTimeFormat'));
  const look = { icon: 'calendar', customContainerStyles: s.date };
  return (
    <View style={s.dates}>
      <BookingDateCard {...look} title={strings('Bookings.pickUpDate')} timeText={start} />
      <BookingDateCard {...look} title={strings('Bookings.returnDate')} timeText={end} />
    </View>
  );
}

const styles = createStyles((colors) => {
  // These badges are light in every palette.
  const patch = {
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: corners.control,
    ...textStyles.caption,
    fontWeight: '600',
    color: colors.BLACK,
  } as const;
  // `chip` and `badge` spread `patch` first, so a property they set after it wins over the shared
  // one.
  return {
    body: { padding: 16, gap: 12 },
    head: { flexDirection: 'row', gap: 8 },
    facts: { flex: 1, gap: 7, alignItems: 'flex-start' },
    title: textStyles.heading,
    line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    lineText: { flexShrink: 1, fontWeight: '500' },
    side: { alignItems: 'flex-end', justifyContent: 'center' },
    chip: { ...patch, backgroundColor: colors.GRAY_200 },
    badge: {
      ...patch,
      borderWidth: 1,
      borderColor: colors.GRAY_200,
      backgroundColor: colors.GRAY_500,
    },
    picture: { width: 100, height: 72 },
    smallPicture: { width: 80, height: 80 },
    // As wide as their words, so that no time wraps.
    dates: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    date: { flexGrow: 1 },
  };
});

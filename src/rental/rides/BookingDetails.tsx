/*
 * Shows one past ride, which arrives complete as a route parameter: a summary, a card with the
 * start and the end, the invoice button and, if the ride was cancelled or expired, a note.
 * Positions pass through knownPlace first. Only a place that is known gets a button, which hands
 * its coordinates and address to the navigation app through openCoordinates.
 */
import { ScrollView, View } from 'react-native';
import { RENTAL_STATE } from '@/core/constants';
import type { ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Point } from '@/core/records/geometry';
import type { Rental } from '@/core/records/rental';
import { strings } from '@/core/texts/strings';
import { getAddressStreet } from '@/core/utils/addresses';
import { getFormattedDate } from '@/core/utils/dates';
import { device } from '@/platform/device';
import { links } from '@/platform/links';
import { stationsStyles } from '@/stations/components/styles';
import { DownloadInvoiceButton } from '@/ui/booking/DownloadInvoiceButton';
import { useListEnd } from '@/ui/components/Footer';
import { IconButton } from '@/ui/components/IconButton';
import { pageHeader } from '@/ui/components/pageHeader';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { pageStyles } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { ListItemRentals } from './ListItemRentals';

/**
 * Declaration merging adds this screen's parameters to the shared RouteParams, so that the props
 * below are typed by the route's name.
 */
declare module '@/core/navigation/params' {
  interface RouteParams {
    /** From the balance's history the ride may be in any state. */
    RideDetails: { ride: Rental };
  }
}

type Props = ScreenProps<'RideDetails'>;

/**
 * The heading is the day of the start. If the texts hold no date format, "L" is used, and a
 * missing start time is passed on as an empty string.
 */
export const bookingDetailsNavigationOptions = ({ navigation, route }: Props) =>
  pageHeader({
    heading: getFormattedDate(route.params.ride.startTime ?? '', strings('DateFormat.dmy') || 'L'),
    onBack: navigation.goBack,
  });

/** Backends send zeros for an unknown place. */
const knownPlace = (position?: Point) =>
  position?.coordinates?.[0] && position.coordinates[1] ? position : undefined;

/**
 * A point holds longitude first, but the link needs latitude first: [16.37, 48.2] becomes
 * "48.2,16.37". The label is encoded, so that a space, a comma or an "&" in an address stays
 * within the q parameter.
 */
function openCoordinates({ coordinates: [longitude, latitude] }: Point, label = '') {
  // iOS knows the maps scheme, Android the geo scheme. If the link can't be opened, the failure is
  // ignored and the press has no effect.
  const scheme = device.os === 'ios' ? 'maps' : 'geo';
  links
    .open(`${scheme}:${latitude},${longitude}?q=${encodeURIComponent(label)}`)
    .catch(() => undefined);
}

/** A past ride: its price, places and invoice. */
export function BookingDetails({ route }: Props) {
  const { ride } = route.params;
  // Without an end address the end's row shows the start address, but its pin label stays empty,
  // so the navigation app isn't given the start's name for the end.
  const { startAddress, endAddress, state } = ride;
  // A position counts as unknown if either coordinate is 0 or missing. Without a known end, both
  // the summary and the end's map button are left out.
  const end = knownPlace(ride.endPosition);
  // Used twice: for the end of the scrolled content and for the note, which lies outside the
  // ScrollView and so doesn't scroll away.
  const listEnd = useListEnd();
  const shared = stationsStyles(Colors.colors);
  const s = styles(Colors.colors);
  // SEGMENTS and styles are declared further down. That works because they are read during
  // rendering, when the module has finished loading.
  return (
    <View style={pageStyles(Colors.colors).screen}>
      <ScrollView contentContainerStyle={[shared.list, listEnd]}>
        {end && <ListItemRentals data={ride} isDetails />}
        <View style={[shared.card, s.route]}>
          <View style={s.track}>
            <View style={s.dot} />
            <View style={s.line}>
              <View style={s.dashes}>
                {SEGMENTS.map((segment) => (
                  <View key={segment} style={s.segment} />
                ))}
              </View>
            </View>
            <View style={s.dot} />
          </View>
          <View style={s.places}>
            <Place
              label="Bookings.startLabel"
              time={ride.startTime}
              address={startAddress}
              position={knownPlace(ride.startPosition)}
              pinLabel={startAddress}
            />
            <Place
              label="Bookings.endLabel"
              time={ride.endTime}
              address={endAddress || startAddress}
              position={end}
              pinLabel={endAddress}
            />
          </View>
        </View>
        <DownloadInvoiceButton invoiceId={ride.invoiceId} />
      </ScrollView>
      {(state === RENTAL_STATE.CANCELLED || state === RENTAL_STATE.EXPIRED) && (
        <View style={listEnd}>
          <Text style={s.note}>{strings(`Bookings.rentalStateMessages.${state}`)}</Text>
        </View>
      )}
    </View>
  );
}

/** More segments than the longest addresses need. */
const SEGMENTS = Array.from({ length: 24 }, (_, place) => place);

interface PlaceProps {
  /** A text key. */
  label: string;
  /**
   * A ride may lack this time; the formatter then gets an empty string.
   */
  time?: string;
  /**
   * The full address, of which the row shows the street: "Wren Street 8, Town" appears as "Wren
   * Street 8".
   */
  address?: string;
  /**
   * Left undefined for an unknown place, and the row then has no map button.
   */
  position?: Point;
  /** The place's name in the navigation app. */
  pinLabel?: string;
}

/**
 * Draws one row of the route card, used for both the start and the end. The button's accessibility
 * label begins with the row's own label, so that a screen reader can tell the two buttons apart.
 */
function Place({ label, time, address, position, pinLabel }: PlaceProps) {
  const s = styles(Colors.colors);
  return (
    <View style={s.place}>
      <View style={s.when}>
        <Text style={s.label}>{strings(label)}</Text>
        <Text style={s.time}>{getFormattedDate(time ?? '', 'HH:mm')}</Text>
      </View>
      <View style={s.where}>
        <Text style={s.street}>{getAddressStreet(address ?? '')}</Text>
      </View>
      {position && (
        <IconButton
          icon="external-link"
          size={18}
          color={Colors.colors.ACTIVE}
          accessibilityLabel={`${strings(label)}: ${strings('Stations.openInMaps')}`}
          onPress={() => openCoordinates(position, pinLabel ?? '')}
        />
      )}
    </View>
  );
}

/**
 * The dashed line has a fixed supply of segments: 24 of height 4 with 23 gaps of 4 make 188. The
 * line itself takes the height left between the two dots and cuts off what goes beyond it, so it
 * follows the height of the addresses.
 */
const styles = createStyles((colors) => ({
  route: { flexDirection: 'row', gap: 14, paddingVertical: 8, paddingStart: 16, paddingEnd: 8 },
  track: { paddingVertical: 27, alignItems: 'center' },
  dot: { width: 10, height: 10, borderRadius: corners.round, backgroundColor: colors.SUCCESS },
  line: { flex: 1, width: 2, marginVertical: 4, overflow: 'hidden' },
  // Absolute, so that only the places set the height.
  dashes: { position: 'absolute', gap: 4 },
  segment: { width: 2, height: 4, borderRadius: corners.round, backgroundColor: colors.GRAY },
  places: { flex: 1 },
  place: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 12 },
  when: { minWidth: 48, gap: 2, alignItems: 'flex-start' },
  label: { ...textStyles.note, color: faintInk(colors) },
  time: { ...textStyles.body, fontWeight: '700' },
  where: { flex: 1, paddingVertical: 8, alignItems: 'flex-start' },
  street: textStyles.body,
  note: { marginTop: 12, ...textStyles.body, textAlign: 'center', color: faintInk(colors) },
}));

/*
 * Draws a ride that has ended as a card: route picture or blank strip, account badge, figures,
 * then rebates, children and a footer. `isDetails` turns the list card into the one for a ride's
 * own page, which can add rebates and a footer and drops the date; `isSummary` takes the footer
 * away again. Distance and time come from the helpers in `figures`, and the rental settings decide
 * whether money is shown.
 */
import dayjs from 'dayjs';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { width } from '@/core/config';
import { INSURANCE, PERSONAL_TYPE } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { Rental } from '@/core/records/rental';
import { selectRentalSettings, selectSettingsDocument } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getFormattedDate } from '@/core/utils/dates';
import { getPriceWithCurrency } from '@/core/utils/money';
import { getVehicleIndicator } from '@/core/utils/vehicles';
import { useCategory } from '@/map/useCategory';
import { Tag } from '@/ui/components/Tag';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { hairline, patchGround, plainGround, softInk } from '@/ui/theme/ink';
import { softShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';
import { getCostBeforeRebates, getDistanceString, getRideTimeString } from './figures';
import { Rebates } from './Rebates';
import { RoutePicture } from './RoutePicture';

// Runs once, as the module loads. dayjs expands `L`, the fallback date pattern below, only with
// this plugin.
dayjs.extend(localizedFormat);

interface ListItemRentalsProps {
  /**
   * Partial, so a ride may lack its price, vehicle or picture, and the code below has to allow for
   * that.
   */
  data: Partial<Rental>;
  /** For a ride's own page instead of a list. */
  isDetails?: boolean;
  /** For the ride that has just ended; set with `isDetails`. */
  isSummary?: boolean;
  /** Drawn at the card's foot. */
  children?: ReactNode;
}

/**
 * A missing type gets the briefcase too, since the test is for `PERSONAL_TYPE` alone. Insurance
 * puts a shield first and moves the account icon to second place.
 */
function Badge({ type, additions }: Pick<Partial<Rental>, 'type' | 'additions'>) {
  const account = type === PERSONAL_TYPE ? 'user' : 'briefcase';
  return additions?.includes(INSURANCE) ? (
    <Tag icon="shield" icon2={account} />
  ) : (
    <Tag icon={account} />
  );
}

/**
 * The value stays on one line and its type shrinks to fit, so that a long sum doesn't make the row
 * of figures taller.
 */
function Figure({ caption, value }: { caption: string; value: string }) {
  const s = styles(Colors.colors);
  return (
    <View style={s.figure}>
      <Text style={s.caption}>{caption}</Text>
      <Text numberOfLines={1} adjustsFontSizeToFit style={s.value}>
        {value}
      </Text>
    </View>
  );
}

/** An ended ride: route, distance, time and price. */
export function ListItemRentals({
  data,
  isDetails = false,
  isSummary = false,
  children,
}: ListItemRentalsProps) {
  const s = styles(Colors.colors);
  const { displayRentalPrice } = useSelector(selectRentalSettings);
  const { identifier } = useSelector(selectSettingsDocument).vehicles;
  const category = useCategory(data.vehicle?.categoryId);
  const { price, currency, imageOfRouteUrl, appliedRebates } = data;
  // Without rebates only the total is shown: a sum of parts, of which a booked ride may lack some, could differ.
  const hasRebates = isDetails && Boolean(appliedRebates?.length);
  // With rebates the figure is the cost before them, and `Rebates` follows beneath; without them
  // it is the gross total, which is undefined if the ride has no price.
  const cost = hasRebates ? getCostBeforeRebates(price) : price?.priceGross;
  // The date goes to the route picture alone, so a list card without a picture shows none.
  const date =
    !isDetails && data.driveStartTime
      ? getFormattedDate(data.driveStartTime, strings('DateFormat.dmy') || 'L')
      : undefined;

  // The badge is laid over the card's top corner, so a ride without a picture needs the blank
  // strip, 44 high, to keep the figures clear of it. Children come before the footer, which
  // appears with `isDetails` and without `isSummary`. Turning `displayRentalPrice` off hides the
  // cost and the rebates together.
  return (
    <View style={s.card}>
      {imageOfRouteUrl ? (
        <RoutePicture
          address={imageOfRouteUrl}
          surface={s.card.backgroundColor}
          label={getVehicleIndicator(identifier, data.vehicle, category)}
          date={date}
        />
      ) : (
        <View style={s.badgeSpace} />
      )}
      <View style={s.badge}>
        <Badge {...data} />
      </View>
      <View style={s.figures}>
        <Figure caption={strings('Bookings.distance')} value={getDistanceString(data.distance)} />
        <Figure caption={strings('Bookings.time')} value={getRideTimeString(data)} />
        {displayRentalPrice && (
          <Figure caption={strings('Bookings.cost')} value={getPriceWithCurrency(cost, currency)} />
        )}
      </View>
      {hasRebates && displayRentalPrice && (
        <Rebates appliedRebates={appliedRebates} currency={currency} price={price} />
      )}
      {children}
      {isDetails && !isSummary && (
        <View style={s.footer}>
          <Text style={s.id}>{`${strings('Bookings.id')}: ${data.id}`}</Text>
          <Text style={s.plate}>
            {`${strings('Bookings.number')}: ${data.vehicle?.licensePlate ?? ''}`}
          </Text>
        </View>
      )}
    </View>
  );
}

/**
 * The badge is placed from `end`, so it changes sides in right-to-left layouts. A screen 359 wide
 * gets the heading style for its figures, one of 360 the title style, and tabular digits give
 * numbers an even width.
 */
const styles = createStyles((colors) => {
  const grey = softInk(colors);
  const line = hairline(colors);
  return {
    card: {
      overflow: 'hidden',
      borderRadius: corners.card,
      backgroundColor: plainGround(colors),
      // A shadow can't be seen on a dark ground.
      ...(colors.COLORMODE ? { borderWidth: 1, borderColor: line } : softShadow),
    },
    badge: { position: 'absolute', top: 14, end: 14 },
    badgeSpace: { height: 44 },
    figures: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      gap: 12,
      paddingHorizontal: 16,
      paddingVertical: 16,
    },
    // Long numbers may take space from short ones.
    figure: { flexGrow: 1, flexShrink: 1, alignItems: 'flex-start', gap: 4 },
    caption: { ...textStyles.note, color: grey },
    value: {
      ...(width < 360 ? textStyles.heading : textStyles.title),
      fontWeight: '700',
      letterSpacing: -0.4,
      fontVariant: ['tabular-nums'],
    },
    footer: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 8,
      paddingHorizontal: 16,
      paddingVertical: 12,
      backgroundColor: patchGround(colors),
    },
    id: { ...textStyles.note, color: grey },
    plate: {
      paddingHorizontal: 8,
      paddingVertical: 3,
      borderWidth: 1,
      borderRadius: corners.control,
      borderColor: line,
      ...textStyles.note,
    },
  };
});

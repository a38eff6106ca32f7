/*
 * Answers what a rider can book: the free spans of one station by day, one offer per vehicle
 * category, or the free categories of each station. The methods turn the query's text into spans,
 * stations and an attribute filter, then ask the calendar. Each lets bookings.advance() run before
 * that, directly or through editedOf. Prices come from offerOf and leave additions out.
 */
import type {
  AvailableCategory,
  DayAvailability,
  StationAvailability,
} from '../../src/core/records/booking.ts';
import type { Branch } from '../../src/core/records/branch.ts';
import type { StationVehicle } from '../city/stationVehicles.ts';
import type { Rider } from '../riders/riders.ts';
import { createTerms } from '../riders/terms.ts';
import { DAY } from '../server/clock.ts';
import { refuse } from '../server/refusal.ts';
import type { World } from '../world.ts';
import { createBookings } from './bookings.ts';
import { type Span, vehiclesAt } from './calendar.ts';
import { daysOf } from './days.ts';
import { bookableCategories, offerOf } from './prices.ts';
import { invalid, nearestStations, pinOf, stationOf, stations } from './stations.ts';
import { instantIn, rulesOf, spanOf } from './wish.ts';
import { zoneOf } from './zones.ts';

export type Query = Record<string, string | string[] | undefined>;

const LONGEST_RANGE = 400 * DAY;

/** Whether a vehicle has the attributes that the query asks for. */
function matcherOf(query: Query) {
  // "3,5" becomes [3, 5]. A missing parameter becomes an empty list, because filter(Boolean) drops
  // the empty text that split leaves and Number would turn into 0.
  const idsOf = (kind: string) =>
    String(query[`vehicleAttributes[${kind}]`] ?? '')
      .split(',')
      .filter(Boolean)
      .map(Number);
  const [any, one, all] = [idsOf('ANY'), idsOf('ONE'), idsOf('ALL')];
  // An empty list sets no condition. With ANY 3,5 and ONE 7,8, a vehicle with 3 and 7 fits; one
  // with 3, 7 and 8 does not, as it has two of the ONE group.
  return ({ attributes }: StationVehicle) => {
    const count = (ids: number[]) => ids.filter((id) => attributes.includes(id)).length;
    return (
      (!any.length || count(any) > 0) &&
      (!one.length || count(one) === 1) &&
      count(all) === all.length
    );
  };
}

const spanIn = (query: Query) => spanOf(instantIn(query.startTime), instantIn(query.endTime));

/** What can be booked, read from the same calendar that bookings are written to. */
export function createOffers(world: World) {
  const bookings = world.use(createBookings);
  const { calendar } = bookings;

  // Has to be called before the calendar is read, since it also advances the bookings. The booking
  // being edited must be the rider's own; its id is then passed to the calendar lookups.
  function editedOf(rider: Rider, { excludeBookingId }: Query) {
    bookings.advance();
    return excludeBookingId ? bookings.own(rider, Number(excludeBookingId)) : undefined;
  }

  return {
    days(rider: Rider, query: Query): DayAvailability[] {
      const { id } = stationOf(query.branchId);
      if (!world.use(createTerms).accepted(rider, id)) {
        refuse(403, 'U602', 'Please accept the new terms and conditions first.');
      }
      const range = spanOf(instantIn(query.startDate), instantIn(query.endDate));
      // Exactly 400 days still pass. The check comes before any day is worked out.
      if (range.end - range.start > LONGEST_RANGE) invalid('We can not look that far ahead.');
      const edited = editedOf(rider, query);
      // Needs the raw texts: their UTC offsets are gone once they are parsed into instants.
      const zone = zoneOf(String(query.startDate), String(query.endDate));
      return daysOf(zone, range, rulesOf(world).timeGap, (within) =>
        calendar.freeSpans(id, within, edited?.id),
      );
    },

    categories(rider: Rider, query: Query): AvailableCategory[] {
      const span = spanIn(query);
      const edited = editedOf(rider, query);
      const matches = matcherOf(query);
      // A start that the edited booking already has is not judged again, so a rider can still
      // change the end when that start has passed. Without an edited booking the rules decide.
      const canBegin = span.start === edited?.start || !rulesOf(world).objectionTo(span.start);
      const asked = query.branchId === undefined ? undefined : stationOf(query.branchId);
      // The place in the query is only read, and checked by pinOf, when no station is named.
      const around = nearestStations(
        asked?.position.coordinates ?? pinOf([Number(query.lng), Number(query.lat)]),
      );

      return bookableCategories.flatMap((categoryId) => {
        const keeps = ({ id }: Branch) => vehiclesAt(id).some((v) => v.categoryId === categoryId);
        const hasFree = ({ id }: Branch) =>
          canBegin && calendar.free(id, categoryId, span, edited?.id).some(matches);
        const isHere = asked !== undefined && keeps(asked);
        // The station asked for stays the answer if it keeps this category, even with nothing
        // free. Otherwise the nearest one with a free match is taken, then the nearest that keeps
        // the category at all. A category that no station keeps is left out.
        const station = isHere ? asked : (around.find(hasFree) ?? around.find(keeps));
        if (!station) return [];
        return {
          ...offerOf(categoryId, span),
          branchId: station.id,
          alternative: asked !== undefined && !isHere,
          notAvailable: !hasFree(station),
        };
      });
    },

    /** Without a time, only the attributes count. */
    stations(query: Query): StationAvailability[] {
      bookings.advance();
      // One time alone counts as timed, so spanIn refuses the missing other. Without both, the
      // empty span makes offerOf return a price of 0.
      const isTimed = query.startTime !== undefined || query.endTime !== undefined;
      const span: Span = isTimed ? spanIn(query) : { start: 0, end: 0 };
      const matches = matcherOf(query);
      return stations().map(({ id }) => ({
        branch: { id },
        availableCategories: bookableCategories
          .filter((categoryId) => calendar.free(id, categoryId, span).some(matches))
          .map((categoryId) => ({ ...offerOf(categoryId, span), branchId: id })),
      }));
    },
  };
}

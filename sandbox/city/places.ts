/*
 * Turns fixed lists of names and points into records: reward stations, docks, points of interest
 * with their categories and texts, and charging stations. The order of a list matters, because ids
 * count up by index from a base (301, 501, 701, 801), and house numbers follow the index too. The
 * lists are in metres, and `point` makes a record's coordinates from them. Rewards, docks and
 * points of interest are built on the first call and then shared, while charging stations are
 * worked out anew from the time given.
 */
import type {
  OpeningTimeEntry,
  PointOfInterest,
  PointOfInterestCategory,
} from '../../src/core/records/branch.ts';
import type { RewardStation } from '../../src/core/records/rental.ts';
import type { ChargingPort, ChargingStation } from '../../src/core/records/station.ts';
import { areas, groundAt, MAIN_BRANCH, openingHours } from './areas.ts';
import { at, createRandom, type Point, toLngLat } from './geometry.ts';
import { kerbNear, network } from './network.ts';
import { railStations } from './plan.ts';

const point = (place: Point) => ({ type: 'Point' as const, coordinates: toLngLat(place) });
const addressAt = (place: Point, number: number) =>
  `${network().nearest(place, true).street} ${number}`;

/** The address of a place, on one line. */
export function addressOf(place: Point): string {
  // If no branch matches the ground, there is no town, and `filter` drops it along with its comma.
  const town = areas().branches.find(({ id }) => id === groundAt(place).branchId)?.name;
  // Fixed for a place, and from 1 to 60: [100, 300] gives 400 / 20 = 20, so number 21.
  const number = 1 + (Math.round(Math.abs(place[0] + place[1]) / 20) % 60);
  return [addressAt(place, number), town].filter(Boolean).join(', ');
}

const rewardPlaces: Point[] = [
  [-190, -60],
  [420, 140],
  [640, -1500],
  [-520, 560],
  [1380, -1090],
];

/**
 * Filled on the first call, not on import, so the street network isn't needed before then. Callers
 * share one array and must not change it.
 */
let heldRewards: RewardStation[] | undefined;
/** Riders are rewarded for bringing a vehicle with a low battery here. */
export function rewardStations(): RewardStation[] {
  heldRewards ??= rewardPlaces.map((place, i) => ({
    id: 301 + i,
    branchId: MAIN_BRANCH,
    position: point(kerbNear(place)),
    reward: { rentalRebate: 5, numberOfRentals: 3 },
  }));
  return heldRewards;
}

interface Dock {
  id: number;
  name: string;
  place: Point;
  address: string;
  slots: number;
  /** Always open if empty. */
  openingTimeEntries: OpeningTimeEntry[];
}

/**
 * Takes the first ten entries, so it depends on the order and number of entries that
 * `openingHours` gives for a day.
 */
const workingDays = openingHours('07:00', '19:00').openingTimeEntries.slice(0, 10);
/**
 * Must not come out empty, since an empty list means always open.
 */
const never = openingHours('', '').openingTimeEntries.filter(({ state }) => state !== 'OPEN');
/**
 * A dock without a third item gets an empty list. New docks belong at the end, or the ids, slots
 * and house numbers of later ones shift.
 */
const dockPlaces: [string, Point, OpeningTimeEntry[]?][] = [
  ['Old Bridge', [-60, 215]],
  ['Guild Square', [-360, 770]],
  ['Central Station', [720, -1580]],
  ['University', [60, 1040]],
  ['Swallow Bridge', [480, 130]],
  ['Market Hall', [-330, -120], workingDays],
  ['Night Market', [260, -260], openingHours('18:00', '03:00').openingTimeEntries],
  ['Winter Lido', [-520, 220], never],
];
let heldDocks: Dock[] | undefined;
/**
 * Slots run 8, 10, 12, 14, 16 and then start again: Market Hall, at index 5, gets id 806, 8 slots
 * and house number 9. The address is looked up from the listed point, not from the kerb.
 */
export function docks(): Dock[] {
  heldDocks ??= dockPlaces.map(([name, place, openingTimeEntries = []], i) => ({
    id: 801 + i,
    name: `${name} docks`,
    place: kerbNear(place),
    address: `${addressAt(place, 4 + i)}, 1010 Arvenholm`,
    slots: 8 + (i % 5) * 2,
    openingTimeEntries,
  }));
  return heldDocks;
}

const category = (
  id: number,
  name: string,
  icon: string,
  description: string,
): PointOfInterestCategory => ({
  id,
  displayOnRental: false,
  useCustomIcon: false,
  defaultTranslationKeys: { name, description },
  images: { icon: { name: icon } },
});

/**
 * The ids are used as numbers elsewhere: `placesToSee` refers to them, and `pointsOfInterest`
 * compares them with 3 and 4 to choose opening hours and contact details.
 */
export const placeCategories: PointOfInterestCategory[] = [
  category(1, 'Cafés', 'cafe', 'Places.cafe'),
  category(2, 'Restaurants', 'restaurant', 'Places.restaurant'),
  category(3, 'Culture', 'culture', 'Places.culture'),
  category(4, 'Sights', 'sight', 'Places.sight'),
  category(5, 'Parks', 'park', 'Places.park'),
  category(6, 'Public transport', 'transit', 'Places.transit'),
  { ...category(7, 'Parking', 'parking', 'Places.parking'), displayOnRental: true },
  { ...category(8, 'Other places', 'sight', ''), defaultTranslationKeys: {} },
];

/** Texts behind the keys above. */
export const placeTexts: Record<string, string> = {
  'Places.cafe': 'Riders get their second coffee for half the price.',
  'Places.restaurant': 'Leave the vehicle at the curb: the kitchen is open till late.',
  'Places.culture': 'Show a ride of today at the desk for a reduced ticket.',
  'Places.sight': 'Worth a stop on the way.',
  'Places.park': 'Please walk inside the park and leave vehicles outside its gates.',
  'Places.transit': 'Change here between trains and our vehicles.',
  'Places.parking': 'Marked places for mopeds and kick scooters.',
};

/**
 * The index sets a place's id, picture and house number. Its name must match a key of
 * `peculiarities` exactly to get the extras there.
 */
const placesToSee: [categoryId: number, name: string, at: Point][] = [
  [1, 'Café Lantern', [58, -22]],
  [1, 'The Third Cup', [-118, 96]],
  [1, 'Café Garland', [690, 940]],
  [1, 'Island Coffee', [1560, 700]],
  [2, 'The Old Ferryman', [120, 190]],
  [2, 'Kitchen on Market Street', [215, -150]],
  [2, 'Orchard House', [-1130, -500]],
  [2, 'Harbour Grill', [2700, 40]],
  [3, 'City Museum', [-60, -180]],
  [3, 'Concert Hall', [300, 640]],
  [3, 'Weavers Theatre', [-1290, 700]],
  [4, 'Bell Tower', [150, -70]],
  [4, 'Old Bridge', [-28, 205]],
  [4, 'Observatory', [560, 2760]],
  [5, 'Kingfisher Gardens', [-180, 20]],
  [5, 'Botanic Garden', [960, -330]],
  [5, 'Skylark Park', [1620, 1700]],
  [6, 'Central Station', at(railStations, 0).place],
  [6, 'Kestrel Halt', at(railStations, 1).place],
  [6, 'Millbrook Station', at(railStations, 2).place],
  [7, 'Parking at the quay', [60, 225]],
  [7, 'Parking at Guild Square', [-260, 690]],
  [7, 'Parking at the station', [590, -1590]],
  [8, 'Drinking fountain', [-70, -60]],
];

/**
 * `{origin}` has no dollar sign, so it stays in the url as written. View 0 adds no query.
 */
const detailPicture = (id: number, view = 0) => ({
  url: `{origin}/map/pictures/places/${id}.png${view ? `?view=${view}` : ''}`,
});

/** What sets a few places apart from the others of their category. */
const peculiarities: Record<string, (id: number) => Partial<PointOfInterest>> = {
  'The Old Ferryman': () => ({ openingInformation: openingHours('18:00', '03:00') }),
  'City Museum': () => ({
    openingInformation: {
      openingTimeEntries: openingHours('10:00', '18:00').openingTimeEntries.filter(
        ({ day }) => day !== 'MONDAY',
      ),
    },
  }),
  'Café Lantern': (id) => ({
    images: {
      detailsImage1: detailPicture(id),
      detailsImage2: detailPicture(id, 1),
      detailsImage3: detailPicture(id, 2),
    },
  }),
  'Drinking fountain': () => ({ images: {}, address: undefined }),
};

let heldPoints: { place: Point; record: PointOfInterest }[] | undefined;
export function pointsOfInterest() {
  // The extras from `peculiarities` are spread last, so they replace what was built before: the
  // drinking fountain loses its address and picture. The place at index 6 gets house number 2 + 42
  // % 40 = 4.
  heldPoints ??= placesToSee.map(([categoryId, name, place], i) => {
    // Categories 5 to 8 get no phone number, url or opening hours.
    const isOutside = categoryId > 4;
    return {
      place,
      record: {
        id: 501 + i,
        branchId: MAIN_BRANCH,
        position: point(place),
        translationKeys: { name },
        category: { id: categoryId },
        images: { detailsImage1: detailPicture(501 + i) },
        useCustomIcon: false,
        address: `${addressAt(place, 2 + ((i * 7) % 40))}, 1010 Arvenholm`,
        ...(isOutside
          ? {}
          : {
              phoneNumber: `+43155501${10 + i}`,
              url: `https://www.places.example/${501 + i}`,
              openingInformation:
                categoryId < 3
                  ? openingHours('08:00', '23:00', '09:00', '00:00')
                  : openingHours('10:00', '18:00'),
            }),
        ...peculiarities[name]?.(501 + i),
      },
    };
  });
  return heldPoints;
}

const chargingPlaces: [string, Point][] = [
  ['Quay East', [330, 205]],
  ['Market Street', [-240, -190]],
  ['Moat Ring North', [110, 1215]],
  ['Central Station', [820, -1560]],
  ['Weavers', [-1200, 480]],
  ['Harbour Gate', [2500, 210]],
  ['Kestrel Hill', [1650, -760]],
  ['Orchards', [-900, -1050]],
];
const plugs = [
  { typePretty: 'Type 2', power: '22 kW', ocpiType: 'IEC_62196_T2' },
  { typePretty: 'CCS', power: '50 kW', ocpiType: 'IEC_62196_T2_COMBO' },
  { typePretty: 'CHAdeMO', power: '50 kW', ocpiType: 'CHADEMO' },
];

/** Charging stations fill and empty with the time of day. */
export function chargingStations(now: number): { place: Point; record: ChargingStation }[] {
  // Steps of four minutes, with `now` in milliseconds. Calls within one step give the same result.
  const moment = Math.floor(now / 240_000);
  return chargingPlaces.map(([name, place], i) => {
    const ports = Array.from({ length: 2 + (i % 3) * 2 }, (_, port): ChargingPort => {
      // A port draws afresh once in seven steps. `port * 3` staggers them: port 1 changes at step
      // 4, port 0 at step 7. A station has six ports at most, and with these offsets no two of
      // them change together.
      const draw = createRandom(i * 131 + port * 17 + Math.floor((moment + port * 3) / 7))();
      // The first port of Harbour Gate is out of order at all times, so it never counts as
      // available.
      const isBroken = i === 5 && port === 0;
      return {
        status: isBroken ? 'OUT_OF_ORDER' : draw < 0.5 ? 'VACANT' : 'OCCUPIED',
        connectors: [at(plugs, port)],
      };
    });
    return {
      place,
      record: {
        id: 701 + i,
        name: `Charging ${name}`,
        address: `${addressAt(place, 1 + i * 3)}, 1010 Arvenholm`,
        position: point(place),
        phoneNumber: '+4315550170',
        totalPortCount: ports.length,
        availablePortCount: ports.filter(({ status }) => status === 'VACANT').length,
        openingInformation: { openingTimeEntries: [] },
        ports,
      },
    };
  });
}

import type { MultiPolygon, Point } from './geometry';

export interface OpeningTimeEntry {
  /** Upper-case English name of the day. */
  day: string;
  /** "HH:MM", perhaps with seconds. An "OPEN" entry without it is open around the clock. */
  time?: string;
  /** With "OPEN", `time` is the opening time; with any other state, the closing time. */
  state: string;
}

export interface OpeningInformation {
  openingTimeEntries?: OpeningTimeEntry[];
}

/** An operating area or a station. */
export interface Branch {
  id: number;
  name: string;
  state: 'OPERATIONAL' | 'HIBERNATION' | 'MAINTENANCE';
  types: ('FREE_FLOATING' | 'STATION_BASED' | 'BOOKING_TIMESLOT' | 'RENTAL')[];
  position: Point;
  currency?: string;
  businessArea?: MultiPolygon;
  mapOverlayProhibited?: MultiPolygon;
  mapOverlayWarning?: MultiPolygon;
  /** Colours and opacities of the zones, pictures of the station. */
  appProperties?: Record<string, unknown>;
  contactInfo?: {
    publicName?: string;
    address?: { street?: string; city?: string; postcode?: string };
    email?: string;
    phone?: string;
    locationGuidelines?: string;
  };
  openingInformation?: OpeningInformation;
}

/** Where the rider is, as the backend sees it. */
export interface BranchResolution {
  /** If it is false, a signed-in rider is roaming. */
  firstBranchHomeBillableBranch?: boolean;
  /** Where the map takes a roaming rider. */
  mapPosition?: Point;
  /** Closest first. */
  branches?: Branch[];
}

/** A discount zone ("GeoFencePromotion") or a surcharge zone (everything else). */
export interface PromotionArea {
  type: string;
  geoFence: MultiPolygon;
  discount?: number;
  value?: number;
  description?: string;
  applicableRentalType: string;
}

/** The rider's request to be notified when a vehicle becomes free nearby. */
export interface Radar {
  id: number;
  startTime: string;
  endTime?: string;
  /** Metres. */
  radius: number;
  position: Point;
  address?: string;
}

export type RadarRequest = Pick<Radar, 'startTime' | 'radius'> & {
  /** Null if the position is unknown. The request is sent all the same, and the backend says what is missing. */
  position: { type: 'Point'; coordinates: readonly [number | null, number | null] };
};
export type RadarChange = Pick<Radar, 'id' | 'startTime' | 'radius'>;

interface PointOfInterestImages {
  icon?: { name: string };
  mainImage?: { url: string };
  /** The addresses of the "detailsImage" fields, gathered by the app. */
  detailImages?: string[];
  /** Any number of fields whose names begin with "detailsImage". */
  [detailsImage: `detailsImage${string}`]: { url: string } | undefined;
}

export interface PointOfInterestCategory {
  id: number;
  displayOnRental?: boolean;
  useCustomIcon?: boolean;
  defaultTranslationKeys?: { name?: string; description?: string };
  images?: PointOfInterestImages;
}

export interface PointOfInterest {
  id: number;
  branchId?: number;
  position: Point;
  translationKeys?: { name?: string; description?: string };
  /** An answer may contain only its `id`. */
  category: PointOfInterestCategory;
  images?: PointOfInterestImages;
  useCustomIcon?: boolean;
  address?: string;
  phoneNumber?: string;
  url?: string;
  openingInformation?: OpeningInformation;
}

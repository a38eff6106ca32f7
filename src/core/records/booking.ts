import type { Branch } from './branch';
import type { Coordinates, Point } from './geometry';
import type { AccountType, Rental, RentalAddition } from './rental';
import type { Vehicle } from './vehicle';

export type BookingState =
  'APPROVED' | 'BOOKED' | 'DELIVERED' | 'SUCCESSFUL' | 'CANCELED' | 'EXPIRED' | 'PENDING' | 'DENY';

export interface Booking {
  id: number;
  state: BookingState;
  startTime: string;
  endTime: string;
  /** The station where the ride begins. */
  branchId: number;
  branch?: Pick<Branch, 'id' | 'name' | 'contactInfo'>;
  /** Missing when the vehicle goes back to where it came from. */
  endBranchId?: number;
  /** Only for a booking that begins at the rider's own pin. */
  startPosition?: Point;
  vehicleCategoryId: number;
  /** Assigned at check-in. */
  vehicle?: Vehicle;
  rental?: Rental;
  /** Some backends list only their codes, as in the request. */
  additions?: (RentalAddition | string)[];
  rentalType?: AccountType;
  group?: { code: string };
  reason?: string;
  invoiceId?: number | string;
  cancellationInformation?: { freeUntil?: string; estimatedFee?: number };
}

export interface BookingRequest {
  reason: string | null;
  branchId: number;
  /** UTC with milliseconds. */
  startTime: string;
  endTime: string;
  vehicleCategoryId: number;
  userGroupCode: string | null;
  rentalType: AccountType;
  additions: string[];
  startPosition?: Point;
  endBranchId?: number;
  /** The new booking adds a vehicle to this one. */
  linkedBookingId?: number;
}

/** A category that can be booked for the time asked for. */
export interface AvailableCategory {
  branchId: number;
  categoryId: number;
  /** Offered at another station than the one asked for. */
  alternative?: boolean;
  notAvailable?: boolean;
  grossPrice?: number;
  netPrice?: number;
  currency?: string;
  pricing?: {
    distancePrice?: {
      rate?: { included?: number; rate?: number };
      unit?: 'KILOMETERS' | 'MILES';
    };
  };
}

export interface StationAvailability {
  branch: Pick<Branch, 'id'>;
  availableCategories: AvailableCategory[];
}

export interface ExtendableInfo {
  extendable: boolean;
  extendableUpToTime?: string;
}

/** What the whole booking costs with a later end. */
export interface ExtensionEstimate {
  pricing: AvailableCategory['pricing'] & {
    timePrice: { timeTotalGross?: number; timeTotalNet?: number };
  };
  additions?: RentalAddition[];
  currency?: string;
}

/** A free stretch of one day, as "HH:mm". One that ends at "23:59" runs on into the next day. */
export interface AvailableSlot {
  startTime: string;
  endTime: string;
}

export interface DayAvailability {
  /** "YYYY-MM-DD". */
  date: string;
  availableState: 'AVAILABLE' | 'PARTIALLY_AVAILABLE' | 'UNAVAILABLE';
  availableSlots?: AvailableSlot[];
}

/** One answer of the map provider's place search. */
export interface PlaceResult {
  id: string;
  place_name: string;
  center: Coordinates;
  bbox?: [west: number, south: number, east: number, north: number];
}

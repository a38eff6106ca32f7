import type { Branch } from './branch';
import type { Point } from './geometry';
import type { AccountType, Rental, RentalAddition } from './rental';
import type { Vehicle, VehiclePricing } from './vehicle';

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
  endBranchId?: number | null;
  vehicleCategoryId: number;
  /** Assigned at check-in. */
  vehicle?: Vehicle;
  rental?: Rental;
  additions?: RentalAddition[];
  rentalType?: AccountType;
  group?: { code: string };
  reason?: string | null;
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
  grossPrice: number;
  netPrice: number;
  currency: string;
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

export interface ExtensionEstimate {
  pricing: VehiclePricing;
  additions?: RentalAddition[];
  [field: string]: unknown;
}

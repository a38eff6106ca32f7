import type { Point } from './geometry';
import type { Price } from './money';
import type { Vehicle } from './vehicle';

export type RentalState = 'RESERVATION' | 'ACTIVE' | 'ENDED' | 'CANCELLED' | 'EXPIRED';
export type AccountType = 'PERSONAL' | 'BUSINESS';

export interface AppliedRebate {
  type: string;
  name?: string;
  amountGross?: number;
  voucherable?: { value?: number };
}

/** A reservation or a ride. */
export interface Rental {
  id: number;
  rentalId?: number;
  state: RentalState;
  /** Only in an active rental. If it is missing, the vehicle's `rentalState` counts. */
  phaseState?: 'DRIVING' | 'PARKING';
  type?: AccountType;
  branchId: number;
  bookingId?: number;
  /** This and the next field belong to a booking, but some backends send them for a ride, too. */
  rentalType?: AccountType;
  vehicleCategoryId?: number;
  currency?: string;
  estimatedPrice?: Price;
  driveStartTime?: string;
  /** When a reservation expires. */
  endTime?: string;
  startPosition?: Point;
  /** When the rider got the vehicle, by a reservation or the ride itself. */
  startTime?: string;
  /** On one line, the street first. */
  startAddress?: string;
  /** The end's position and address, and the invoice, are missing until the ride has ended. */
  endPosition?: Point;
  endAddress?: string;
  invoiceId?: number | string;
  /** "INSURANCE" marks an insured ride. */
  additions?: string[];
  /** Kilometres. */
  distance?: number;
  price?: {
    priceGross?: number;
    priceForDrivingGross?: number;
    priceForParkingGross?: number;
    priceForReservationGross?: number;
  };
  appliedRebates?: AppliedRebate[];
  imageOfRouteUrl?: string;
  vehicle: Vehicle;
}

export interface RentalRequest {
  positionOfUser?: Point;
  startRentalState: 'RESERVATION' | 'ACTIVE';
  /** Either the id of a vehicle chosen on the map, or the code that was scanned or typed. */
  vehicleId?: number;
  vehicleCode?: string;
  userGroupCode?: string | null;
  type?: AccountType;
  /** From the deep link that opened the map. */
  ref?: string;
  source?: 'INTERNAL' | 'TAVIK' | null;
  paidReservationMinutes?: number;
  additions?: string[];
}

export interface RentalOperation {
  rentalId: number;
  state: 'START' | 'PARK' | 'DRIVE' | 'END' | 'OPEN_TAILBOX';
  vehicleCode?: string;
  /** The parking photo. */
  fileId?: number;
  additions?: string[];
}

/** The answer to an operation. The list of active rentals is loaded right after it. */
export type RentalOperationAnswer = Partial<Omit<Rental, 'vehicle'>> & {
  vehicle?: Partial<Vehicle>;
};

export interface EndRequirementsResult {
  fulfilled: boolean;
  failedRequirements: { message: string }[];
}

/** A condition that the rider does not meet yet. */
export interface RentalRequirement {
  rentalRequirement?: string;
  message?: string;
}

export interface AdditionPrice {
  gross?: number;
  net?: number;
  timeUnit?: 'SECONDS' | 'MINUTES' | 'HOURS' | 'DAYS';
}

/** An extra of a ride or booking. */
export interface RentalAddition {
  code: string;
  name?: string;
  description?: string;
  /** Only for the operator: riders never see it. */
  isInternal?: boolean;
  price?: number;
  /** By part ("unlock", "driving" …); "estimation" is the total for a booking's time. */
  pricingInformation?: Record<string, AdditionPrice | undefined>;
}

export interface RewardStation {
  id: number;
  branchId: number;
  position: Point;
  reward?: { rentalRebate?: number; numberOfRentals?: number };
}

export interface RideFeedback {
  /** 1 to 5; null when the rider chose no star. */
  rating: number | null;
  ratingDescription?: string;
}

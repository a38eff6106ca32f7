import type { Point } from './geometry';
import type { Price, PriceRecord } from './money';

export interface VehiclePricing {
  unlock?: Price;
  driving?: Price;
  parking?: Price;
  drivingPerKilometer?: Price;
  /** Paid reservation: one price for each number of minutes. */
  reservation?: { interval?: Record<string, PriceRecord> };
  discount?: { discountPercentage?: number };
  timePrice?: { timeTotalGross?: number; timeTotalNet?: number };
}

export interface Vehicle {
  id: number;
  /** Printed on the vehicle. */
  code: string;
  name?: string;
  licensePlate: string;
  categoryId: number;
  branchId: number;
  position: Point;
  /** "DISCOUNTED", "REWARDED". */
  benefits?: string[];
  /** The same as `benefits`, which has this name in a rental's vehicle. */
  benefit?: string[];
  rewardStationIds?: number[];
  pricing?: VehiclePricing;
  currency?: string;
  /** Percent. */
  stateOfCharge?: number;
  remainingKilometers?: number;
  /** While rented. */
  rentalState?: 'DRIVING' | 'PARKING';
  /** Id of the docking station where a station rental has to end. */
  endStation?: number;
}

export interface VehiclePart {
  code: string;
  /** A translation key. */
  name: string;
  /** Where its dot sits on the category's picture. */
  posX: number;
  posY: number;
}

/** Display and behaviour; a child category inherits its parent's. Pictures of map pins stand under "icon.map.…". */
export interface CategoryAppProperties {
  type?: string;
  name?: string;
  image?: string;
  /** Operations that the category offers. */
  commands?: string[];
  tailbox?: string;
  charging?: boolean;
  /** Codes in the order of their screens. */
  startRentalRequirements?: string[];
  [property: string]: unknown;
}

interface CategorySharedProperties {
  parts?: VehiclePart[];
  imageUrl?: string;
  cancellationTags?: string[];
  concurrentRentalCount?: number;
  concurrentBookingCount?: number;
  vehicleCategoryFeatures?: { icon: string; title: string }[];
}

export interface VehicleCategory {
  id: number;
  name: string;
  description?: string;
  parentId?: number;
  appProperties?: CategoryAppProperties;
  sharedProperties?: CategorySharedProperties;
}

/** Attributes that the rider can filter by. */
export interface VehicleAttributeGroup {
  id: number;
  name: string;
  order: number;
  selectionType: 'CHECKBOX' | 'SWITCH';
  filterType: 'ANY' | 'ONE' | 'ALL';
  attributes: { id: number; name: string }[];
}

export interface VehicleDamage {
  /** Code of the part. */
  part: string;
  /** "APPROVED": verified by the operator's staff. */
  state: string;
}

export interface DamageReportRequest {
  vehicleId: number;
  part: string;
  currentRentalId: number | '';
  description: string;
  branchId: number | null;
  vehiclePosition: Point | undefined;
  files: { id: number | string }[];
  /** Pictures on this device. */
  savedImages: string[];
}

/** What a category costs, slot by slot. */
export interface PricingDetails {
  unlockFee?: Price;
  includedKilometerCount?: number;
  pricePerKilometer?: Price;
  timeUnit?: 'SECONDS' | 'MINUTES' | 'HOURS' | 'DAYS';
  /** By the slot's start, counted in `timeUnit` from the start of the rental. */
  timeslots?: Record<string, Record<string, Price>>;
}

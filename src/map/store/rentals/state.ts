import type { PriceRecord } from '@/core/records/money';
import type {
  Rental,
  RentalAddition,
  RentalRequirement,
  RewardStation,
} from '@/core/records/rental';
import type { PricingDetails, VehiclePricing } from '@/core/records/vehicle';
import { idle, idleWith, type Operation } from '@/core/store/operation';

/** A category at a branch: each has its own requirements. */
export interface Offered {
  branchId?: number | null;
  categoryId?: number | null;
}

export const offerKey = ({ branchId, categoryId }: Offered) => [branchId, categoryId].join(' ');

export interface Reward {
  rentalRebate?: number | '';
  numberOfRentals?: number | '';
}

export type PriceSlots = PricingDetails & { branchId?: number; vehicleCategoryId: number };

/** The ride or reservation that the sheets show, or nothing. */
type HeldRental = Partial<Rental> | null;

export type RentalPricing = ({ isBooking: boolean } & VehiclePricing) | null;

/** Prices by the number of minutes that can be bought, beside their currency. */
export type ReservationPricing =
  ({ currency?: string } & Record<string, PriceRecord | string | undefined>) | null;

export const rentalsState = () => ({
  setRewardsDescription: { description: '' as Reward | '' },
  getRentalAdditions: idleWith({ additions: [] as RentalAddition[] }),
  endRentalHistory: idleWith({ rentalHistory: {} as Partial<Rental> }),
  getRental: idleWith({ rentalInfo: {} }),
  /** Null right after a ride ended, empty when there is none. */
  rental: {} as HeldRental,
  rentalOperation: idleWith({ rental: {} as Partial<Rental> }),
  createReservation: idleWith({ reservation: {} as Partial<Rental> }),
  locateVehicle: idleWith({ rental: {} as object }),
  cancelReservation: idleWith({ reservation: {} as Partial<Rental> }),
  getActiveRental: idleWith({ rental: {} as HeldRental }),
  getRewardStations: idleWith({ stations: [] as RewardStation[] }) as Operation & {
    stations: RewardStation[];
    vehicleId?: number;
  },
  isOpenActiveBookingDialog: false,
  isOpenReservationExtensionModal: false,
  reservationExtension: idle(),
  rentalPricing: null as RentalPricing,
  reservationPricing: null as ReservationPricing,
  rentalRequirements: idleWith({
    /** Offers whose requirements are being loaded, by `offerKey`. */
    asked: [] as string[],
    requirements: [] as (Offered & { requirementsArray: RentalRequirement[] })[],
  }),
  allRentals: [] as Rental[],
  multipleRentalProcess: { inProgress: false, rentalId: null as number | null, operation: '' },
  rentalPriceTimeSlots: idleWith({ priceSlots: [] as PriceSlots[] }),
});

import { FIRST_SECTION } from '@/core/constants';
import type { AvailableCategory, Booking, PlaceResult } from '@/core/records/booking';
import type { Branch } from '@/core/records/branch';
import type { Coordinates } from '@/core/records/geometry';
import type { RentalAddition } from '@/core/records/rental';
import type { VehicleAttributeGroup } from '@/core/records/vehicle';
import { idleWith } from '@/core/store/operation';

/** The instants between which the new end of an extended booking may lie. */
export interface Prolongation {
  minProlongationDate: string;
  maxProlongationDate: string;
}

export interface EditedBooking {
  id: number;
  /** "YYYY-MM-DD" on this device; an extension has no end day yet. */
  startingDay?: string;
  endingDay?: string;
  prolong?: Prolongation;
  /** The codes of its extras. */
  additions?: string[];
}

/** The station booking being made or edited; each step of the flow lays its part over it. */
export interface BookingData {
  branchId: number | '';
  /** With the device's offset. */
  startTime: string;
  endTime: string;
  vehicleType: string;
  /** The chosen offer. That of an extension has no prices until they are estimated. */
  vehicle?: Pick<AvailableCategory, 'branchId' | 'categoryId'> & Partial<AvailableCategory>;
  endStation: Partial<Branch> | null;
  editedBooking: EditedBooking | null;
  /** Null until the rider has said who pays; empty when they do. */
  userGroupCode: string | null;
  reason: string | null;
  /** Missing until the rider has had the choice. */
  additions?: RentalAddition[];
  /** The codes that the choice begins with: an edited booking's, then what was chosen last. */
  preselectedAdditions?: string[];
  rentalType?: string | null;
  /** The flow began at a booking, not on the map: the map's filters don't count. */
  isFromBooking?: boolean;
  /** A further vehicle for this booking, of this category. */
  linkedBookingId?: number;
  vehicleCategoryId?: number;
}

/** How a booking flow begins. */
export interface BookingFlow {
  /** For the rider's own pin only a name. */
  station: Partial<Branch>;
  ownPin?: Coordinates;
  draft?: Partial<BookingData>;
  /** The first one, unless days and type are known already. */
  section?: string;
}

export type AttributeFilterGroup = Omit<VehicleAttributeGroup, 'attributes'> & {
  attributes: (VehicleAttributeGroup['attributes'][number] & { selected: boolean })[];
};

export interface BookingFilters {
  map: Partial<PlaceResult>;
  calendar: { startTime?: string; endTime?: string };
  additionalFilters: AttributeFilterGroup[];
}

export const emptyBookingFilters = (): BookingFilters => ({
  map: {},
  calendar: {},
  additionalFilters: [],
});

export const emptyBookingData = (): BookingData => ({
  branchId: '',
  startTime: '',
  endTime: '',
  vehicleType: '',
  endStation: null,
  editedBooking: null,
  userGroupCode: '',
  reason: '',
});

export const bookingsState = () => ({
  openBookingDialog: false,
  clearBookingFiltersModalOpen: false,
  chooseEndStationOperation: {
    opened: false,
    startStation: null as Partial<Branch> | null,
    endStation: null as Partial<Branch> | null,
    endStationConfirmed: false,
  },
  selectedBranch: {} as Partial<Branch>,
  timeSlots: {},
  appMode: '',
  bookingState: FIRST_SECTION as string,
  customLocationCoords: [null, null] as Coordinates | [null, null],
  bookingData: emptyBookingData(),
  bookingFilters: emptyBookingFilters(),
  bookingVehicle: idleWith({ booking: {} as Partial<Booking> }),
  editBooking: idleWith({}),
});

import { FIRST_SECTION } from '@/core/constants';
import type { AvailableCategory, Booking, PlaceResult } from '@/core/records/booking';
import type { Branch } from '@/core/records/branch';
import type { Coordinates } from '@/core/records/geometry';
import type { RentalAddition } from '@/core/records/rental';
import type { VehicleAttributeGroup } from '@/core/records/vehicle';
import { idleWith } from '@/core/store/operation';

/** The earliest and latest end of an extended booking. */
export interface Prolongation {
  minProlongationDate: string;
  maxProlongationDate: string;
}

export interface EditedBooking {
  id: number;
  /** "YYYY-MM-DD" in the device's time zone; an extension has no end day yet. */
  startingDay?: string;
  endingDay?: string;
  prolong?: Prolongation;
  /** The codes of its extras. */
  additions?: string[];
  reason?: string;
}

/** The booking that is being made or edited; each step adds its part. */
export interface BookingData {
  branchId: number | '';
  /** With the device's offset from UTC. */
  startTime: string;
  endTime: string;
  vehicleType: string;
  /** The chosen offer. An extension has no prices until they are estimated. */
  vehicle?: Pick<AvailableCategory, 'branchId' | 'categoryId'> & Partial<AvailableCategory>;
  endStation: Partial<Branch> | null;
  editedBooking: EditedBooking | null;
  /** Null until the rider has chosen who pays; empty when they pay themselves. */
  userGroupCode: string | null;
  reason: string | null;
  /** The chosen extras; missing until the rider has seen the choice. */
  additions?: RentalAddition[];
  /** Codes that are ticked at first: those of the edited booking, else the last choice. */
  preselectedAdditions?: string[];
  rentalType?: string | null;
  /** The rider came from an existing booking, so the map's filters don't count. */
  isFromBooking?: boolean;
  /** The booking to which this one adds a vehicle, and that vehicle's category. */
  linkedBookingId?: number;
  vehicleCategoryId?: number;
}

/** How a booking flow begins. */
export interface BookingFlow {
  /** For the rider's own pin it has only a name. */
  station: Partial<Branch>;
  ownPin?: Coordinates;
  draft?: Partial<BookingData>;
  /** The step to begin with; by default the first. */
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

import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import { FIRST_SECTION } from '@/core/constants';
import type { AvailableCategory, Booking, PlaceResult } from '@/core/records/booking';
import type { Branch, PointOfInterest, PromotionArea, Radar } from '@/core/records/branch';
import type { Coordinates } from '@/core/records/geometry';
import type { PriceRecord } from '@/core/records/money';
import type {
  Rental,
  RentalAddition,
  RentalRequirement,
  RewardStation,
} from '@/core/records/rental';
import type { ChargingStation } from '@/core/records/station';
import type {
  PricingDetails,
  Vehicle,
  VehicleAttributeGroup,
  VehicleCategory,
  VehiclePricing,
} from '@/core/records/vehicle';
import type { DirectionRequest } from '@/core/store/actions';
import { idle, idleWith, type Operation } from '@/core/store/operation';

/** Centre and extent in statute miles; an extent of 0 is not known yet. */
export interface Circle {
  latitude: number;
  longitude: number;
  rad: number;
}

/** A category at a branch, which has conditions of its own. */
export interface Offered {
  branchId?: number | null;
  categoryId?: number | null;
}
export const offerKey = ({ branchId, categoryId }: Offered) => [branchId, categoryId].join(' ');

export interface Reward {
  rentalRebate?: number | '';
  numberOfRentals?: number | '';
}

export interface InfoDialog {
  isVisible: boolean;
  /** A kind of zone; empty when closed. */
  type: string;
  discount?: number;
  value?: number;
  description?: string | null;
}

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

export type PriceSlots = PricingDetails & { branchId?: number; vehicleCategoryId: number };

/** A link of the partner platform, kept until the rider has signed in. */
export interface TavikLink {
  token: string | null;
  vehicleId: string | null;
}

/** The routing service's answer. */
export interface Direction {
  paths?: { points: string; time?: number }[];
}

/** The ride or reservation that the sheets show, or nothing. */
export type HeldRental = Partial<Rental> | null;

const emptyBookingFilters = (): BookingFilters => ({
  map: {},
  calendar: {},
  additionalFilters: [],
});

const emptyBookingData = (): BookingData => ({
  branchId: '',
  startTime: '',
  endTime: '',
  vehicleType: '',
  endStation: null,
  editedBooking: null,
  userGroupCode: '',
  reason: '',
});

export { emptyBookingData, emptyBookingFilters };

/** Made afresh at each call: a reset never shares an object with an earlier state. */
export const initialState = () => ({
  isEnabledLocation: false,
  inProgress: false,
  isModalTermsAndCond: false,
  /** Metres; -1 while none is chosen. */
  radarRadius: -1,
  branch: [] as Branch[],
  errors: '' as unknown,
  mapTabVisible: true,
  openBookingDialog: false,
  deleteAccountDialog: false,
  clearBookingFiltersModalOpen: false,
  filterVehicleCategories: null as number[] | null,
  availableFilterCategories: null as VehicleCategory[] | null,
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
  /** The rider is moving the map. */
  isRegionChange: false,
  activeBooking: idleWith({ booking: {} as Partial<Booking> | '' | null | undefined }),
  setRewardsDescription: { description: '' as Reward | '' },
  getActiveRadar: idleWith({ radar: [] as Radar[] }),
  postRadarData: idleWith({ radar: {} as unknown }),
  patchRadarData: idleWith({ radar: {} as unknown }),
  deleteRadar: idleWith({ radar: {} as unknown }),
  getRentalAdditions: idleWith({ additions: [] as RentalAddition[] }),
  /** Each child already holds its parent's properties. */
  vehiclesCategories: idleWith({ categories: [] as VehicleCategory[] }),
  regionInfo: { latitude: 0, longitude: 0, rad: 0 } as Circle,
  promotionBranch: idleWith({ polygons: [] as PromotionArea[] }),
  /** "latitude;longitude". */
  setPosition: idleWith({ position: '' }),
  bookingData: emptyBookingData(),
  bookingFilters: emptyBookingFilters(),
  getDirection: {
    inProgress: false,
    direction: {} as Direction,
    errors: null as unknown,
    showDirection: false,
  },
  /** Of the route that is shown or on its way. */
  routeEnds: null as DirectionRequest | null,
  endRentalHistory: idleWith({ rentalHistory: {} as Partial<Rental> }),
  bookingVehicle: idleWith({ booking: {} as Partial<Booking> }),
  editBooking: idleWith({}),
  pickUp: idleWith({ rental: {} as Partial<Booking> }),
  getRental: idleWith({ rentalInfo: {} }),
  /** Null right after a ride ended, empty when there is none. */
  rental: {} as HeldRental,
  rentalOperation: idleWith({ rental: {} as Partial<Rental> }),
  infoDialog: { isVisible: false, type: '', discount: 0, description: null } as InfoDialog,
  /** An empty record until the first answer. */
  getAllVehicles: idleWith({ vehicles: {} as Vehicle[] | Record<string, never> }),
  createReservation: idleWith({ reservation: {} as Partial<Rental> }),
  locateVehicle: idleWith({ rental: {} as object }),
  cancelReservation: idleWith({ reservation: {} as Partial<Rental> }),
  getActiveRental: idleWith({ rental: {} as HeldRental }),
  getRewardStations: idleWith({ stations: [] as RewardStation[] }) as Operation & {
    stations: RewardStation[];
    vehicleId?: number;
  },
  stateBooking: '',
  /** The notice of the next booking stays away until the list of bookings has come anew. */
  isNoticeClosed: false,
  /** Points that each open sheet of a station or a pick-up takes. */
  stationSheets: {} as Record<string, number>,
  isOpenActiveBookingDialog: false,
  selectedSharingVehicle: {} as Partial<Vehicle>,
  isOpenSharingModal: false,
  navigateToStart: false,
  isOpenReservationExtensionModal: false,
  /** Walking time of the last route in minutes. */
  duration: 0,
  isModeDialogChecked: false,
  reservationExtension: idle(),
  radar: {
    isOpenRadarModal: false,
    isOpenStatusRadar: false,
    data: { radius: -1, datetime: '', duration: -1 },
  },
  rentalPricing: null as ({ isBooking: boolean } & VehiclePricing) | null,
  /** The buyable minutes with their prices, beside their currency. */
  reservationPricing: null as
    | ({ currency?: string } & Record<string, PriceRecord | string | undefined>)
    | null,
  rentalRequirements: idleWith({
    /** The offers that are being asked about, by their `offerKey`. */
    asked: [] as string[],
    requirements: [] as (Offered & { requirementsArray: RentalRequirement[] })[],
  }),
  tavikDeeplinkData: { token: null, vehicleId: null } as TavikLink,
  isTavikInProgress: false,
  checkingDamageReport: false,
  /** Without any, every branch is drawn. */
  intersectableBranches: [] as Pick<Branch, 'id'>[],
  /** What the last vehicle search covers. */
  lastLoadedCircleArea: { latitude: 0, longitude: 0, rad: 0 } as Circle,
  allRentals: [] as Rental[],
  multipleRentalProcess: { inProgress: false, rentalId: null as number | null, operation: '' },
  selectedVehicleBranchId: null as number | null,
  pointsOfInterest: {
    inProgress: false,
    pointsData: [] as PointOfInterest[],
    errors: {} as unknown,
    selectedPoint: null as PointOfInterest | null,
  },
  OCPIStations: {
    inProgress: false,
    pointsData: [] as ChargingStation[],
    errors: {} as unknown,
    selectedPoint: null as ChargingStation | null,
  },
  rentalPriceTimeSlots: idleWith({ priceSlots: [] as PriceSlots[] }),
});

export type MapState = ReturnType<typeof initialState>;

export type MapCases = ActionReducerMapBuilder<MapState>;

declare module '@/core/store/state' {
  interface RootState {
    map: MapState;
  }
}

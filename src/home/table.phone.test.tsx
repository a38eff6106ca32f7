/*
 * Pins down which overlays `listOverlays` puts over the map, and in which order, for many states
 * of a rider. `choosing` builds a state with a selected vehicle, each case changes it or the
 * flags, and `namesOf` gives the names to compare. Where a sequence of events matters, real
 * actions run through the root reducer instead of edits to the state. A last table checks how high
 * the floating buttons stand above those sheets.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import type { Rental } from '@/core/records/rental';
import type { ChargingStation, DockingStation } from '@/core/records/station';
import type { Vehicle } from '@/core/records/vehicle';
import type { RootState } from '@/core/store/state';
import { initialFlags, type OverlayFlags } from '@/map/mapScreen/flags';
import {
  openSharingModal,
  selectOCPIStation,
  selectSharingVehicleSuccess,
} from '@/map/store/actions';
import { selectFloatingBottom } from '@/rental/sheets/floatingBottom';
import { rootReducer } from '@/shell/rootReducer';
import {
  checkIsUserInRoamingFail,
  checkIsUserInRoamingSuccess,
  isSignedInSuccess,
} from '@/signin/store/actions';
import { setSelectedDockingStation } from '@/stations/store/actions';
import { freshState, hold } from '@/testing/state';
import { listOverlays } from './table';

const vehicle = { id: 7, branchId: 2, categoryId: 3 } as Vehicle;
/**
 * Shares its id with `riding`, so a case that holds both has to give one of them another.
 */
const reserved = { id: 1, state: 'RESERVATION', vehicle } as Rental;
const riding = { id: 1, state: 'ACTIVE', vehicle } as Rental;

/** The state of a rider who has selected a vehicle, with these changes. */
function choosing(change: (state: RootState) => void = () => {}): RootState {
  // Cases edit the state in place, so each needs a new one.
  const state = freshState();
  state.map.appMode = 'FREE_FLOATING';
  state.map.selectedSharingVehicle = vehicle;
  change(state);
  return state;
}

/**
 * Flags not given keep their initial values.
 */
const namesOf = (state: RootState, flags?: Partial<OverlayFlags>) =>
  listOverlays(state, { ...initialFlags(), ...flags });

describe('what lies over the map', () => {
  // What stays when no vehicle is chosen. The lists below build on it, and `toEqual` compares
  // their order too.
  const bare = ['SideButtons', 'MapTabBar'];
  const usual = ['SideButtons', 'ButtonInsurance', 'MapTabBar', 'SharingModal'];
  const withoutInsurance = [...bare, 'SharingModal'];
  // The ids are those of `vehicle`, so that the requirement concerns the chosen one.
  const requirements = (state: RootState) => {
    state.map.rentalRequirements.requirements = [
      {
        branchId: 2,
        categoryId: 3,
        requirementsArray: [{ rentalRequirement: 'CARD', message: '' }],
      },
    ];
  };
  // Has everything that gives a ride its extra buttons: a start position with the setting for the
  // way back, and a category with a box. The category's id 3 is the vehicle's `categoryId`, and
  // `tailbox` is the string 'true', not a boolean.
  const rideWithAll = (state: RootState) => {
    const { auth, map } = state;
    auth.settings.map.useNavigateToStart = true;
    hold(state, { ...riding, startPosition: { type: 'Point', coordinates: [16.4, 48.2] } });
    map.isOpenActiveBookingDialog = true;
    map.vehiclesCategories.categories = [
      { id: 3, name: 'Moped', appProperties: { tailbox: 'true' } },
    ];
  };

  // The second ride needs its own id to count as another one.
  const several = (state: RootState) => hold(state, riding, { ...riding, id: 2 });

  interface Case {
    when: string;
    change?: (state: RootState) => void;
    flags?: Partial<OverlayFlags>;
    /**
     * The full list in order, so an overlay too many fails as surely as a missing one.
     */
    lies: string[];
  }

  test.each<Case>([
    { when: 'a vehicle is chosen', lies: usual },
    {
      when: 'none is chosen',
      // An empty object stands for no vehicle.
      change: ({ map }) => Object.assign(map, { selectedSharingVehicle: {} }),
      lies: bare,
    },
    {
      when: 'a vehicle is reserved',
      change: (state) => hold(state, reserved),
      lies: ['SideButtons', 'ReservationTimer', 'SharingModal'],
    },
    {
      when: 'the rider is asked why they cancel',
      // The question takes the place of both the timer and the vehicle's sheet.
      change: (state) => hold(state, reserved),
      flags: { cancelling: { rentalId: 1, skipsReasons: false } },
      lies: ['SideButtons', 'CancelReservationModalsHandler'],
    },
    {
      when: 'the rider rides, and has put the sheet away',
      // The dialog is still listed while put away, and `ButtonRide` joins it; in `rideWithAll`,
      // where the sheet is open, that button is absent.
      change: (state) => hold(state, riding),
      lies: ['SideButtons', 'ButtonRide', 'ActiveBookingDialog'],
    },
    {
      when: 'the rider rides, with a box and a way back',
      change: rideWithAll,
      lies: ['SideButtons', 'ButtonToStartLocation', 'ButtonTailbox', 'ActiveBookingDialog'],
    },
    {
      when: "the ride's type has the sheet with the swipe, and so no button for its box",
      // `rideWithAll` has to run first, as it creates the category that gets its type here.
      change: (state) => {
        rideWithAll(state);
        Object.assign(state.map.vehiclesCategories.categories[0]?.appProperties ?? {}, {
          type: 'CAR',
        });
        state.auth.settings.rental.vehicleTypesWithExtendedActiveModal = ['CAR'];
      },
      lies: ['SideButtons', 'ButtonToStartLocation', 'ActiveBookingEndStationDialog'],
    },
    {
      when: 'a ride has to end at a station, and its sheet is put away',
      // An end station alone brings this dialog, whatever the vehicle's type.
      change: (state) => hold(state, { ...riding, vehicle: { ...vehicle, endStation: 801 } }),
      lies: ['SideButtons', 'ButtonRide', 'ActiveBookingEndStationDialog'],
    },
    {
      when: 'the rider has several rides',
      change: several,
      lies: ['SideButtons', 'GroupRentalModal'],
    },
    {
      when: 'a dock is open beside several rides',
      // The dock has the place of the group's sheet, though both rides go on.
      change: (state) => {
        several(state);
        state.docking.selectedDockingStation = { id: 801 } as DockingStation;
      },
      lies: ['SideButtons', 'DockingStationModal'],
    },
    {
      when: 'a vehicle is reserved beside a ride',
      // The timer of the reservation and the sheet of the rides stand together.
      change: (state) => hold(state, { ...reserved, id: 2 }, riding),
      lies: ['SideButtons', 'ReservationTimer', 'GroupRentalModal'],
    },
    {
      when: 'their list is open',
      change: several,
      flags: { rentalsList: 'parking' },
      lies: ['SideButtons', 'MultipleRentalsListModal'],
    },
    {
      when: 'one of them is ending',
      // The list is open by its flag, but an operation in progress brings back the group's sheet.
      change: (state) => {
        several(state);
        state.map.multipleRentalProcess.operation = 'END';
      },
      flags: { rentalsList: 'checkOut' },
      lies: ['SideButtons', 'GroupRentalModal'],
    },
    {
      when: 'the way back is explained',
      change: rideWithAll,
      flags: { isNavigateToStartOpen: true },
      lies: ['SideButtons', 'NavigateToStartModal'],
    },
    {
      when: 'the ride has just ended',
      // Null, not a missing value, must count as no ride as well.
      change: ({ map }) => Object.assign(map, { rental: null }),
      lies: usual,
    },
    {
      when: 'the rider books at stations',
      // Booking at stations leaves out both the insurance button and the tab bar.
      change: ({ map }) => Object.assign(map, { appMode: 'STATION_BASED' }),
      lies: ['SideButtons', 'SharingModal'],
    },
    {
      when: 'the reward is explained',
      flags: { isRewardDialogOpen: true },
      lies: [...bare, 'RewardDialog'],
    },
    { when: 'requirements are open, but not shown', change: requirements, lies: usual },
    {
      when: 'requirements are open',
      // The same requirements as in the case before; only the setting makes them count, and the
      // insurance button goes.
      change: (state) => {
        requirements(state);
        state.auth.settings.rental.displayRentalRequirements = true;
      },
      lies: withoutInsurance,
    },
    {
      when: 'the tenant has no codes to scan',
      // Only the tab bar depends on the codes.
      change: ({ auth }) => Object.assign(auth.settings.rental, { qr: false }),
      lies: ['SideButtons', 'ButtonInsurance', 'SharingModal'],
    },
    {
      when: 'the first reservation on this phone stands',
      // The dialog is added to the usual overlays of a reservation and replaces none of them.
      change: (state) => hold(state, reserved),
      flags: { isNewsletterAnswered: false },
      lies: ['SideButtons', 'ReservationTimer', 'SharingModal', 'NewsletterDialog'],
    },
    {
      when: 'stations are new to the rider',
      flags: { isModeInfoDialogSeen: false },
      lies: [...usual, 'ModeInfoDialog'],
    },
  ])('when $when', ({ change, flags, lies }) => {
    expect(namesOf(choosing(change), flags)).toEqual(lies);
  });

  test.each([
    ['a charger', selectOCPIStation({ id: 701 } as ChargingStation)],
    ['a dock', setSelectedDockingStation({ id: 801 } as DockingStation)],
  ])('selecting a vehicle closes %s for good', (_, choice) => {
    // The station is chosen first and the vehicle's sheet opened after it, so the reducers have
    // something to close.
    const opened = [choice, openSharingModal(true)].reduce(rootReducer, choosing());
    expect(namesOf(opened)).toEqual(usual);
    // With the vehicle gone, a station that was merely hidden would show up again here.
    const closing = [selectSharingVehicleSuccess({}), openSharingModal(false)];
    expect(namesOf(closing.reduce(rootReducer, opened))).toEqual(bare);
  });

  test('a rider counts as roaming only after an answer, not after a failed check', () => {
    // Starts from the reducers' own initial state after sign-in, with no vehicle selected.
    const hasNotice = (...actions: UnknownAction[]) =>
      namesOf(actions.reduce(rootReducer, rootReducer(undefined, isSignedInSuccess()))).includes(
        'UserRoamingModal',
      );
    const isAway = { type: checkIsUserInRoamingSuccess.type, payload: { isUserInRoaming: true } };
    expect(hasNotice(checkIsUserInRoamingFail({}))).toBe(false);
    expect(hasNotice(isAway)).toBe(true);
    // If the answer comes late, the notice waits until the rider has closed their vehicle.
    expect(hasNotice(selectSharingVehicleSuccess(vehicle), isAway)).toBe(false);
  });
});

/**
 * Both the benefit and the percentage are set, as for a vehicle that really has a discount.
 */
const discounted = {
  ...vehicle,
  benefits: ['DISCOUNTED'],
  pricing: { discount: { discountPercentage: 0.25 } },
} as Vehicle;
const partner = { signInMethods: ['TAVIK'], paymentSourceIsAvailable: true };

// The numbers show what adds height: a discount raises 260 to 340, and a partner with a card adds
// 80 more, which makes 420.
test.each<[string, number, (state: RootState) => void]>([
  ['a vehicle sheet', 260, () => {}],
  ['a ride', 260, (state) => hold(state, riding)],
  ['a discounted vehicle', 340, ({ map }) => (map.selectedSharingVehicle = discounted)],
  [
    'a reward that the tenant does not give',
    260,
    ({ map }) => (map.selectedSharingVehicle = { ...vehicle, benefits: ['REWARDED'] }),
  ],
  [
    'a partner with a card, a discounted vehicle',
    420,
    ({ auth, map }) => {
      // Merged into the customer, so all other fields stay as in a fresh state.
      Object.assign(auth.getCustomer.customer, partner);
      map.selectedSharingVehicle = discounted;
    },
  ],
  [
    "a partner's map without any sheet",
    40,
    ({ auth, map }) => {
      Object.assign(auth.getCustomer.customer, partner);
      map.isOpenSharingModal = false;
    },
  ],
])('floating buttons stand above %s', (_, bottom, change) => {
  // The sheet is opened before the case's own change, so the last case can close it again.
  const state = choosing((fresh) => {
    fresh.map.isOpenSharingModal = true;
    change(fresh);
  });
  expect(selectFloatingBottom(state)).toBe(bottom);
});

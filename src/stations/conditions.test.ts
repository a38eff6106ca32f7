/*
 * Checks which sheet conditions hold in a given state. Each case lists changes that are applied in
 * order to a state of its own; then every exported condition is called, and the names of those
 * that hold must equal the expected list. A sheet that shows up in addition therefore fails a case
 * just as a missing one does.
 */
import type { Booking } from '@/core/records/booking';
import type { ChargingStation, DockingStation } from '@/core/records/station';
import type { RootState } from '@/core/store/state';
import { initialFlags } from '@/map/mapScreen/flags';
import { freshState, hold } from '@/testing/state';
import * as conditions from './conditions';

/**
 * Negative hours lie in the past: inHours(-3) is three hours ago.
 */
const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
/**
 * The other bookings are spread from this one, so whatever they don't override, such as branch 21
 * or the start time, is the same in both.
 */
const booking = { id: 1, state: 'APPROVED', branchId: 21, startTime: inHours(0) } as Booking;

type Change = (state: RootState) => void;
/**
 * Also sets the app mode, so a change that sets another mode has to come after it in a case's
 * list.
 */
const listed =
  (...bookings: Booking[]): Change =>
  (state) => {
    state.map.appMode = 'STATION_BASED';
    state.bookings.getBookings.bookings = bookings;
  };
/**
 * Writes the state in two places, the active booking and map.stateBooking, because
 * showsPickUpDialog compares the latter with APPROVED.
 */
const due =
  (state: Booking['state']): Change =>
  ({ map }) => {
    map.activeBooking.booking = { ...booking, state };
    map.stateBooking = state;
  };
const single = listed(booking, { ...booking, id: 2, startTime: inHours(2) });
const group = listed(booking, { ...booking, id: 2 });
const apart = listed(booking, { ...booking, id: 2, branchId: 24 });
const atPin = listed(booking, { ...booking, id: 2, startPosition: { coordinates: [16.37, 48.2] } });
/**
 * Bookings 2 and 3 began three hours ago and stand before the due one. The single dialog expected
 * for them shows that neither counts towards a group.
 */
const missed = listed(...[2, 3].map((id) => ({ ...booking, id, startTime: inHours(-3) })), booking);
const riding: Change = (state) => hold(state, { id: 9, state: 'ACTIVE' });
const set =
  (fields: Partial<RootState['map']>): Change =>
  ({ map }) =>
    Object.assign(map, fields);
const vehicleSheet = set({ selectedSharingVehicle: { id: 7 }, isOpenSharingModal: true });
const reserved: Change = (state) => hold(state, { id: 9, state: 'RESERVATION' });
const returning: Change = ({ map }) => {
  map.chooseEndStationOperation.opened = true;
};
const charger: Change = ({ map }) => {
  map.OCPIStations.selectedPoint = { id: 701 } as ChargingStation;
};
const dock: Change = ({ docking }) => {
  docking.selectedDockingStation = { id: 801 } as DockingStation;
};

// An empty list means that no sheet may be shown at all.
test.each<[string, Change[], (keyof typeof conditions)[]]>([
  ['a booking is near', [single], ['showsUpcomingNotice']],
  ['it is due', [single, due('APPROVED')], ['showsPickUpDialog']],
  ['it is due after two that were missed', [missed, due('APPROVED')], ['showsPickUpDialog']],
  ['it is checked in', [single, due('DELIVERED')], ['showsStartSheet']],
  ['two are due together', [group, due('APPROVED')], ['showsGroupCheckIn']],
  ['another begins then at another station', [apart, due('APPROVED')], ['showsPickUpDialog']],
  ["another begins then at the rider's own pin", [atPin, due('APPROVED')], ['showsPickUpDialog']],
  ['one of the two is checked in', [group, due('DELIVERED')], ['showsGroupCheckIn']],
  ['it is due during a ride', [single, due('APPROVED'), riding], []],
  ['a group is due during a ride', [group, due('DELIVERED'), riding], []],
  ['it is being edited', [single, due('APPROVED'), set({ openBookingDialog: true })], []],
  ['the next return station is chosen while it is due', [single, due('DELIVERED'), returning], []],
  ['a link opens a vehicle while it is due', [single, due('APPROVED'), vehicleSheet], []],
  ['that vehicle is reserved', [single, due('APPROVED'), reserved], []],
  ['the street is shown', [single, due('APPROVED'), set({ appMode: 'FREE_FLOATING' })], []],
  ['a charger is chosen', [charger], ['showsOCPIStationModal']],
  ['a dock is chosen after it', [charger, dock], ['showsDockingStationModal']],
  ["a vehicle's sheet opens after it", [charger, set({ isOpenSharingModal: true })], []],
])('the sheet that is shown when %s', (_, changes, expected) => {
  const state = freshState();
  for (const change of changes) change(state);
  // Conditions that take only the state ignore the flags; showsOCPIStationModal passes them on.
  const shown = Object.entries(conditions).filter(([, holds]) => holds(state, initialFlags()));
  expect(shown.map(([name]) => name)).toEqual(expected);
});

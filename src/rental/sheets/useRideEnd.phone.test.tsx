/*
 * Checks two ways in which a press on "Stop Rental" does not reach the check of the end: the pages
 * about the charging cable, and parking instead. A component without output runs the hook and
 * hands its callback to the tests, which call it as a press would.
 */
import { act, waitFor } from '@testing-library/react-native';
import { NavigationService } from '@/core/navigation';
import type { Rental } from '@/core/records/rental';
import type { VehicleCategory } from '@/core/records/vehicle';
import { getVehiclesCategoriesSuccess, rentalOperation } from '@/map/store/actions';
import { selectIsOperating } from '@/map/store/selectors';
import { answerAlerts } from '@/testing/press';
import { show } from '@/testing/show';
import { freshState, hold } from '@/testing/state';
import { useRideEnd } from './useRideEnd';

const ride = { id: 1, state: 'ACTIVE', vehicle: { id: 7, categoryId: 12 } } as Rental;
/**
 * Set anew at each render of `RideSheet`, so a test calls the callback of the latest one.
 */
let end = async () => {};

function RideSheet() {
  end = useRideEnd(ride);
  return null;
}

test('"Stop Rental" for a vehicle with a charging cable leads to the pages about the cable, each time', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
  // Its id equals the `categoryId` of the ride's vehicle; that match makes the hook find
  // `charging`.
  const van = { id: 12, appProperties: { charging: true } } as VehicleCategory;
  const store = await show(<RideSheet />, { actions: [getVehiclesCategoriesSuccess([van])] });
  await act(end);
  await act(end);
  const call = ['BookingChargingProcess', { state: 'start', rentalId: ride.id }];
  expect(navigate.mock.calls).toEqual([call, call]);
  // No operation may be left running, or it could block the second press.
  expect(selectIsOperating(store.getState())).toBe(false);
});

test('"Just park", at the question before the end, parks the vehicle', async () => {
  const state = freshState();
  state.auth.settings.rental.endRentalConfirmation = true;
  // The phase decides the third button: a driving ride is offered "Just park", any other is
  // offered to drive on.
  hold(state, { ...ride, phaseState: 'DRIVING' });
  const store = await show(<RideSheet />, { state });
  // Spied on after the sheet is shown, so that actions from mounting do not count.
  const dispatch = jest.spyOn(store, 'dispatch');
  answerAlerts();
  await act(end);
  const park = rentalOperation({ rentalId: ride.id, state: 'PARK' });
  // The list holds the parking alone, so the check of the end was not sent as well.
  await waitFor(() => expect(dispatch.mock.calls).toEqual([[park]]));
});

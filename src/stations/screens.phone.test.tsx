import { screen } from '@testing-library/react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import type { Rental } from '@/core/records/rental';
import type { ChargingStation } from '@/core/records/station';
import {
  getActiveRentalSuccess,
  getEndRentalRequirements,
  selectOCPIStation,
} from '@/map/store/actions';
import { links } from '@/platform/links';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { BookingChargingProcess } from './charging/BookingChargingProcess';
import { OCPIStationModal } from './charging/OCPIStationModal';

const open = jest.spyOn(links, 'open').mockResolvedValue();
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
beforeEach(() => jest.clearAllMocks());

test('"End Rental" ends the ride whose vehicle was plugged in', async () => {
  const params = { state: 'finish', rentalId: 2 };
  const props = { route: { params } } as ScreenProps<'BookingChargingProcess'>;
  const rentals = [1, 2].map((id) => ({ id, state: 'ACTIVE' }) as Rental);
  const store = await show(<BookingChargingProcess {...props} />, {
    actions: [getActiveRentalSuccess(rentals)],
  });
  const dispatch = jest.spyOn(store, 'dispatch');
  await press('End Rental');
  expect(navigate.mock.calls).toEqual([['Map']]);
  const checks = dispatch.mock.calls
    .map(([action]) => action)
    .filter(getEndRentalRequirements.match);
  expect(checks.map(({ payload }) => payload.rentalId)).toEqual([2]);
});

test("a charger's number is dialled without what a number can't hold; a port needs no plug", async () => {
  const station: ChargingStation = {
    id: 701,
    name: 'Quay',
    position: { coordinates: [16.37, 48.2] },
    phoneNumber: '+43 1 555;x=0170',
    totalPortCount: 2,
    availablePortCount: 0,
    ports: [
      { status: 'OUT_OF_ORDER', connectors: [] },
      { status: 'OCCUPIED', connectors: [] },
    ],
  };
  await show(<OCPIStationModal />, { actions: [selectOCPIStation(station)] });
  expect(screen.getByText('0/2')).toBeTruthy();
  await press('Show more');
  expect(screen.getByText('Occupied')).toBeTruthy();
  await press('Show less');
  expect(screen.getByText('Out of order')).toBeTruthy();
  await press(/^\+43/);
  expect(open.mock.calls).toEqual([['tel:+4315550170']]);
});

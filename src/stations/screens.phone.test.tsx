import { screen } from '@testing-library/react-native';
import { getInvoiceDownloadUrlApi } from '@/core/endpoints/payments';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import type { Rental } from '@/core/records/rental';
import type { ChargingStation } from '@/core/records/station';
import {
  getActiveRentalSuccess,
  getEndRentalRequirements,
  selectOCPIStation,
} from '@/map/store/actions';
import { showAlert } from '@/platform/alert';
import { links } from '@/platform/links';
import { BookingDetails } from '@/rental/rides/BookingDetails';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { BookingChargingProcess } from './charging/BookingChargingProcess';
import { OCPIStationModal } from './charging/OCPIStationModal';

jest.mock('@/core/endpoints/payments');
jest.mock('@/platform/alert');

const open = jest.spyOn(links, 'open').mockResolvedValue();
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
beforeEach(() => jest.clearAllMocks());

const details = (ride: Partial<Rental>) => (
  <BookingDetails {...({ route: { params: { ride } } } as ScreenProps<'RideDetails'>)} />
);

test.each([
  ['https://files.example/1.pdf', true],
  ['tel:0900123', false],
  ['', false],
])('an invoice at "%s" is opened: %s', async (data, isOpened) => {
  jest.mocked(getInvoiceDownloadUrlApi).mockResolvedValue({ data, status: 200, headers: {} });
  await show(details({ invoiceId: 'INV-1' }));
  await press('Download Invoice');
  expect(open.mock.calls).toEqual(isOpened ? [[data]] : []);
  expect(showAlert).toHaveBeenCalledTimes(isOpened ? 0 : 1);
});

test('a cancelled reservation has a start, no card and no invoice', async () => {
  const startPosition: Rental['startPosition'] = { coordinates: [16.37, 48.2] };
  await show(details({ state: 'CANCELLED', startPosition, startAddress: 'Wren Street 8, Town' }));
  expect(screen.getAllByText('Wren Street 8')).toHaveLength(2);
  expect(screen.getByText('Rental cancelled')).toBeTruthy();
  expect(screen.queryByText('Distance')).toBeNull();
  expect(screen.getAllByRole('button')).toHaveLength(1);
  await press(/^Start/);
  expect(open.mock.lastCall?.[0]).toMatch(/^(maps|geo):48.2,16.37\?q=Wren%20Street%208%2C%20Town$/);
});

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

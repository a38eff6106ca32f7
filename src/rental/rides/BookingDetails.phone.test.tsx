/*
 * Renders the details of a past ride with the payments endpoint and the alert mocked and the
 * opening of links replaced by a spy. It checks which invoice addresses are opened, and what
 * remains on the page of a reservation that was cancelled before it had an end.
 */
import { screen } from '@testing-library/react-native';
import { getInvoiceDownloadUrlApi } from '@/core/endpoints/payments';
import type { ScreenProps } from '@/core/navigation';
import type { Rental } from '@/core/records/rental';
import { showAlert } from '@/platform/alert';
import { links } from '@/platform/links';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { BookingDetails } from './BookingDetails';

jest.mock('@/core/endpoints/payments');
jest.mock('@/platform/alert');

const open = jest.spyOn(links, 'open').mockResolvedValue();
// This clears the recorded calls but keeps the resolved value of the spy above.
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
  // Either the link is opened or one alert is shown, not both.
  expect(open.mock.calls).toEqual(isOpened ? [[data]] : []);
  expect(showAlert).toHaveBeenCalledTimes(isOpened ? 0 : 1);
});

test('a cancelled reservation has a start, no card and no invoice', async () => {
  const startPosition: Rental['startPosition'] = { coordinates: [16.37, 48.2] };
  await show(details({ state: 'CANCELLED', startPosition, startAddress: 'Wren Street 8, Town' }));
  // It appears twice because a missing end address falls back to the start address.
  expect(screen.getAllByText('Wren Street 8')).toHaveLength(2);
  expect(screen.getByText('Rental cancelled')).toBeTruthy();
  expect(screen.queryByText('Distance')).toBeNull();
  // The one button belongs to the start; the end has no position.
  expect(screen.getAllByRole('button')).toHaveLength(1);
  await press(/^Start/);
  // The record holds longitude first, the link latitude first.
  expect(open.mock.lastCall?.[0]).toMatch(/^(maps|geo):48.2,16.37\?q=Wren%20Street%208%2C%20Town$/);
});

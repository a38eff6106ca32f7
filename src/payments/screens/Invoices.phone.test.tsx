import { screen } from '@testing-library/react-native';
import type { Invoice } from '@/core/records/payment';
import { show } from '@/testing/show';
import { requestUnpaidInvoicesSuccess } from '../store/actions';
import { Invoices } from './Invoices';

jest.mock('@/core/navigation', () => ({
  ...jest.requireActual('@/core/navigation'),
  useLink() {},
  useLoad() {},
}));

const invoice = (invoiceId: string, price: Invoice['price']): Invoice => ({
  invoiceId,
  title: 'Ride',
  createdAt: '2027-01-01T12:00:00Z',
  price,
  retryable: true,
});

test('an invoice with only a net price counts in the total', async () => {
  const invoices = [invoice('1', { grossPrice: 12, netPrice: 10 }), invoice('2', { netPrice: 5 })];
  await show(<Invoices />, { actions: [requestUnpaidInvoicesSuccess(invoices)] });
  screen.getByText('€5.00');
  // In all, and what is charged now.
  expect(screen.getAllByText('€17.00')).toHaveLength(2);
});

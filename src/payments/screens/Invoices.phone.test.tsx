import { act, screen } from '@testing-library/react-native';
import type { Invoice } from '@/core/records/payment';
import { show } from '@/testing/show';
import texts from '../../../operator/texts.json';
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

test('an invoice with only a net price counts, and one that only support can settle stops no payment', async () => {
  const invoices = [
    invoice('1', { grossPrice: 12, netPrice: 10 }),
    invoice('2', { netPrice: 5 }),
    { ...invoice('3', { grossPrice: 3 }), retryable: false },
  ];
  await show(<Invoices />, { actions: [requestUnpaidInvoicesSuccess(invoices)] });
  screen.getByText(`${texts.Currency}5.00`);
  screen.getByText(`${texts.Currency}20.00`);
  // The part that is charged now.
  screen.getByText(`${texts.Currency}17.00`);
  await screen.findByRole('button', { name: 'Pay', disabled: false });
});

test('a rider who owes nothing is told so, and can call support', async () => {
  const store = await show(<Invoices />, {
    actions: [requestUnpaidInvoicesSuccess([])],
  });
  screen.getByText('You have nothing to pay');
  screen.getByRole('button', { name: 'Call support' });
  expect(screen.queryByText(/unable to process/)).toBeNull();
  const refused = { ...invoice('1', { grossPrice: 3 }), retryable: false };
  await act(async () => store.dispatch(requestUnpaidInvoicesSuccess([refused])));
  screen.getByText(/unable to process/);
});

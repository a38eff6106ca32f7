import { act, screen } from '@testing-library/react-native';
import type { ScreenProps } from '@/core/navigation';
import type { Invoice } from '@/core/records/payment';
import { getAppSettingsByKeySuccess } from '@/signin/store/actions';
import { show } from '@/testing/show';
import { payUnpaidInvoices, requestUnpaidInvoicesSuccess } from '../store/actions';
import { Invoices } from './Invoices';

jest.mock('@/core/navigation', () => ({
  ...jest.requireActual('@/core/navigation'),
  useLink() {},
  useLoad() {},
}));

const props = {} as ScreenProps<'Invoices'>;
const invoice = (invoiceId: string, price: Invoice['price']): Invoice => ({
  invoiceId,
  title: 'Ride',
  createdAt: '2027-01-01T12:00:00Z',
  price,
  retryable: true,
});

test('an invoice with only a net price counts, and one for the support keeps nobody from paying the others', async () => {
  const invoices = [
    invoice('1', { grossPrice: 12, netPrice: 10 }),
    invoice('2', { netPrice: 5 }),
    { ...invoice('3', { grossPrice: 3 }), retryable: false },
  ];
  await show(<Invoices {...props} />, { actions: [requestUnpaidInvoicesSuccess(invoices)] });
  screen.getByText('€5.00');
  screen.getByText('€20.00');
  // Charged now.
  screen.getByText('€17.00');
  await screen.findByRole('button', { name: 'Pay', disabled: false });
});

test('whoever owes nothing is told so, and is not sent to the support', async () => {
  const store = await show(<Invoices {...props} />, {
    actions: [requestUnpaidInvoicesSuccess([])],
  });
  screen.getByText('You have nothing to pay');
  expect(screen.queryByRole('button')).toBeNull();
  const refused = { ...invoice('1', { grossPrice: 3 }), retryable: false };
  await act(async () => store.dispatch(requestUnpaidInvoicesSuccess([refused])));
  screen.getByRole('button', { name: 'Call support' });
});

test('nobody switches what pays while it is paying, or where only credit pays', async () => {
  const due = requestUnpaidInvoicesSuccess([invoice('1', { grossPrice: 3 })]);
  const store = await show(<Invoices {...props} />, { actions: [due] });
  await screen.findByRole('button', { name: 'Switch', disabled: false });
  await act(async () => store.dispatch(payUnpaidInvoices()));
  screen.getByRole('button', { name: 'Switch', disabled: true });
  const onlyCredit = [{ key: 'navigation', value: { packages: true } }];
  await act(async () => store.dispatch(getAppSettingsByKeySuccess(onlyCredit)));
  expect(screen.queryByRole('button', { name: 'Switch' })).toBeNull();
});

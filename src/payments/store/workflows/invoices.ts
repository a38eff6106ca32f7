import { call, put, select } from 'typed-redux-saga';
import { accepted, listOf } from '@/core/client/answers';
import { forgetTry } from '@/core/client/keys';
import { payInvoicesApi, requestUnpaidInvoicesApi } from '@/core/endpoints/payments';
import { isOn, NavigationService } from '@/core/navigation';
import { setError } from '@/core/store/actions';
import { write$ } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { payableOf } from '../../sources';
import {
  payUnpaidInvoicesFail,
  payUnpaidInvoicesSuccess,
  requestUnpaidInvoices,
  requestUnpaidInvoicesFail,
  requestUnpaidInvoicesSuccess,
} from '../actions';
import { selectUnpaidInvoices } from '../selectors';

export function* requestUnpaidInvoices$() {
  try {
    const invoices = listOf(yield* call(requestUnpaidInvoicesApi));
    // There is nothing left that an earlier try could pay, so the next payment is a new one.
    if (payableOf(invoices).length === 0) yield* call(forgetTry, 'invoices');
    yield* put(requestUnpaidInvoicesSuccess(invoices));
  } catch (error) {
    yield* put(setError({ error, action: requestUnpaidInvoicesFail }));
  }
}

export function* payInvoices$() {
  const due = payableOf(yield* select(selectUnpaidInvoices));
  const isPaid = yield* write$({
    // Doesn't name the invoices, because a try without an answer may have paid some of them.
    wish: ['invoices'],
    send: payInvoicesApi,
    expect: accepted,
    // Compares ids, because an invoice that has failed for good is no longer retryable, but still unpaid.
    async settle() {
      const unpaid = listOf(await requestUnpaidInvoicesApi()).map(({ invoiceId }) => invoiceId);
      return due.length > 0 && due.every(({ invoiceId }) => !unpaid.includes(invoiceId));
    },
    fail: payUnpaidInvoicesFail,
    *onFail() {
      yield* put(requestUnpaidInvoices());
    },
  });
  if (!isPaid) return;
  yield* put(payUnpaidInvoicesSuccess());
  showAlert(strings('Balance.successful'), strings('Balance.successfulSubtitle'), [
    { text: strings('Balance.done') },
  ]);
  yield* put(requestUnpaidInvoices());
  if (isOn('Invoices')) NavigationService.navigate('Payment');
}

import { network } from '../client/network';
import type {
  BalanceHistoryEntry,
  CheckoutCard,
  Invoice,
  PaymentSetup,
  PaymentSource,
  PushPaymentRequest,
} from '../records/payment';
import type { PackagePurchaseAnswer } from '../records/wallet';
import { path } from './path';

/** A business group that the rider owns. It has its own payment sources, beside the rider's. */
interface OfGroup {
  userGroupId: number;
}

interface OfSource {
  sourceId: string;
}

/** The group's variant of an address, or the rider's own when there is no group. */
const ofGroup = (address: string, userGroupId?: number) =>
  userGroupId ? address + path`?userGroupId=${userGroupId}` : address;

// The rider's own payment sources

export const getCreditCardsApi = () => network.get<PaymentSource[]>('/payment');

export const setPaymentDefaultApi = ({ sourceId }: OfSource) =>
  network.put('/payment', { sourceId });

export const deletePaymentSourceApi = ({ sourceId }: OfSource) =>
  network.delete('/payment', { sourceId });

/** The set-up of whichever card provider the tenant has. */
export const getStripeSetup = (userGroupId?: number) =>
  network.get<PaymentSetup>(ofGroup('/payment/cc', userGroupId));

/** The answer may send the rider on to the bank. */
export const addCreditCardApi = (card: { token: string }) =>
  network.post<PackagePurchaseAnswer>('/payment/cc', card);

export const postApcoPaymentApi = ({ userGroupId }: Partial<OfGroup> = {}) =>
  network.post(ofGroup('/payment/cc', userGroupId));

export const addApplePayApi = (payment: { token: string; userGroupId?: number }) =>
  network.post<PackagePurchaseAnswer>(ofGroup('/payment/applepay', payment.userGroupId), payment);

export const getPaypalApi = ({ userGroupId }: Partial<OfGroup> = {}) =>
  network.post<{ url: string }>(ofGroup('/payment/paypal', userGroupId));

/** Sends the card only to the provider, never to the backend. `url` and `publicKey` come from the payment set-up. */
export const createTokenWithCheckoutCard = ({
  url,
  cardInfo,
  publicKey,
}: {
  url: string;
  cardInfo: CheckoutCard;
  publicKey: string;
}) =>
  network.customRequest<{ token: string }>('POST', url, cardInfo, {
    headers: { Authorization: publicKey },
  });

// A business group's payment sources

export const getBusinessCreditCardsApi = ({ userGroupId }: OfGroup) =>
  network.get<PaymentSource[]>(ofGroup('/payment', userGroupId));

export const setBusinessPaymentDefaultApi = ({ userGroupId, sourceId }: OfGroup & OfSource) =>
  network.put(ofGroup('/payment', userGroupId), { sourceId });

export const deleteBusinessPaymentSourceApi = ({ userGroupId, sourceId }: OfGroup & OfSource) =>
  network.delete(ofGroup('/payment', userGroupId), { sourceId });

export const addBusinessCreditCardApi = ({ userGroupId, token }: OfGroup & { token: string }) =>
  network.post<PackagePurchaseAnswer>(ofGroup('/payment/cc', userGroupId), { token });

// Purchases, invoices and balances

/** Answers with the address of the bank's payment page. */
export const postAsyncPaymentApi = (request: PushPaymentRequest) =>
  network.post<{ url: string }>('/packages/buy?push', request);

export const requestUnpaidInvoicesApi = () => network.get<Invoice[]>('/invoices', { unpaid: true });

export const payInvoicesApi = (key: string) => network.post('/invoices/retry', {}, key);

/** The answer is the address of the invoice's document. */
export const getInvoiceDownloadUrlApi = async (invoiceId: string | number) =>
  network.get<string>(path`/invoices/${invoiceId}/download`);

export const getBalanceHistoryApi = async ({
  balanceId,
  query,
}: {
  balanceId: number;
  query: { page: number; sort: string; size: number; type: readonly string[] };
}) => network.get<BalanceHistoryEntry[]>(path`/balances/${balanceId}/history`, query);

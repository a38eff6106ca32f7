import type { Source } from './cards.ts';

/** The sample rider with several sources and unpaid invoices. */
export const DEBTOR = 'noah@velmora.example';

/** Beside the card that every sample rider has. */
export const debtorSources: Source[] = [
  { id: 'paypal-sample', type: 'PAYPAL', owner: 'noah@mail.example' },
  {
    id: 'applepay-sample',
    type: 'CARD',
    brand: 'mc_applepay',
    last4: '7310',
    expMonth: 3,
    expYear: 2032,
    owner: 'Noah Reuter',
  },
];

export const debtorInvoices = [
  { title: 'Damaged helmet', amountInCents: 2500, daysAgo: 19, retryable: false },
  { title: 'Scooter ride', amountInCents: 1000, daysAgo: 6, retryable: true },
  { title: 'Kick scooter ride', amountInCents: 250, daysAgo: 2, retryable: true },
];

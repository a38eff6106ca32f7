/*
 * Sample values for one business account, which `createGroups` writes into a new group when it
 * finds both riders by e-mail.
 */
import type { Source } from '../payments/cards.ts';

export const GROUP_OWNER = 'olivia@velmora.example';
export const GROUP_MEMBER = 'mats@velmora.example';

export const sampleGroup = { name: 'Lang & Sons', code: 'LANG42', email: 'office@lang.example' };

export const sampleGroupCard: Source = {
  id: 'card-group-sample',
  type: 'CARD',
  brand: 'Visa',
  last4: '9010',
  expMonth: 11,
  expYear: 2031,
  owner: 'Lang & Sons',
};

/*
 * Describes one sample tenant as plain data. Since isPlain is left out, createSettings merges
 * these settings over the sample ones, and later changes over both. An entry therefore names just
 * the fields in which this tenant differs.
 */
import type { Tenant } from '../tenant.ts';

/**
 * The slug is more than a label: coreBase turns it into /core/summit, and createTutorials compares
 * it with 'summit' before it adds the moped tutorials. Change it in both places or those tutorials
 * vanish.
 */
export const summit: Tenant = {
  uuid: '5b0e8c1a-7d42-4f6e-9a31-2c6d0f4b8e05',
  code: '2105',
  slug: 'summit',
  name: 'Summit Share',
  about:
    'no licence demanded; prices without VAT, sign-up fee by card, e-mail and phone editable, moped tutorials',
  settings: {
    booking: {
      showGrossPrice: false,
      properties: { endDestinationEnabled: true, endDestinationSearchField: 'street' },
      reason: { businessUser: 'optional' },
    },
    navigation: { verification: false, veriff: false },
    'user.requiredFields': { profile: { email: { editable: true }, phone: { editable: true } } },
    'user.accounts': { subscriptions: { active: true }, businessAccounts: { showInWallet: false } },
    'payment.methods': { provider: 'GENERIC_REDIRECT', sofort: true },
    packages: { signupFeePaymentSources: ['CREDIT_CARD'] },
    wallet: { hideBalance: true },
    'theme.colors.main': { primary: '#43307A', active: '#B83268', activeButton: '#43307A' },
  },
};

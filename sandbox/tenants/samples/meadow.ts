/*
 * Describes a tenant without bookings, whose vehicles are unlocked by code.
 */
import type { Tenant } from '../tenant.ts';

/**
 * The payment website repeats the slug by hand, so the two have to change together.
 */
export const meadow: Tenant = {
  uuid: '5b0e8c1a-7d42-4f6e-9a31-2c6d0f4b8e04',
  code: '2104',
  slug: 'meadow',
  name: 'Meadow Mobility',
  about: 'street vehicles only: unlock by code, radar, a car that demands credit',
  settings: {
    booking: { booking: false },
    rental: { qrUnlock: true },
    'payment.methods': {
      provider: 'APCOPAY',
      website: '{origin}/core/meadow/front/pay/done',
      dropIn: true,
    },
    'theme.colors.main': { primary: '#3B5B1E', active: '#A8540A', activeButton: '#3B5B1E' },
  },
};

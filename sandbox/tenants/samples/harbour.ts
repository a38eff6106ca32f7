import type { Tenant } from '../tenant.ts';

export const harbour: Tenant = {
  uuid: '5b0e8c1a-7d42-4f6e-9a31-2c6d0f4b8e02',
  code: '2102',
  slug: 'harbour',
  name: 'Harbour Wheels',
  about: 'questions before cancelling and ending, a tutorial at every occasion',
  settings: {
    rental: {
      cancelReservationConfirmation: true,
      cancelReservationFeedback: true,
      endRentalConfirmation: true,
    },
    'theme.colors.main': { primary: '#1F4E79', active: '#2E86C1', activeButton: '#1F4E79' },
  },
};

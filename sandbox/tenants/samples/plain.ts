import { requiredFields } from '../../signin/settings.ts';
import type { Tenant } from '../tenant.ts';

export const plain: Tenant = {
  uuid: '5b0e8c1a-7d42-4f6e-9a31-2c6d0f4b8e06',
  code: '2106',
  slug: 'plain',
  name: 'Plain Wheels',
  about: 'no settings, texts or pictures, and every field left out that may be',
  isPlain: true,
  // For the backend's own rules. The app never gets them: they are its defaults.
  settings: {
    'app.main': { mainBranchId: 2 },
    logins: { phone: true, email: true },
    'user.requiredFields': { profile: requiredFields() },
    'payment.methods': { provider: 'STRIPE' },
  },
};

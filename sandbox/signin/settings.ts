import type { SettingsDocument } from '../tenants/tenant.ts';

type Provider = 'apple' | 'google' | 'facebook' | 'zel';

/** Phone, e-mail and these providers. */
export const signInByPhoneAnd = (...providers: Provider[]): SettingsDocument => ({
  logins: {
    phone: true,
    socialLogins: {
      active: true,
      apple: false,
      google: false,
      facebook: false,
      ...Object.fromEntries(providers.map((provider) => [provider, true])),
    },
  },
  'plugins.auth.google': { clientId: 'sandbox.apps.example' },
});

/** Fields for "user.requiredFields". They are visible, too, or nobody could fill them in. */
export const requiredFields = (...fields: string[]) =>
  Object.fromEntries(fields.map((field) => [field, { required: true, visible: true }]));

/** What a tenant has agreed with Zel. */
export const zelSettings = (slug: string) => ({
  baseUrl: `{origin}/sandbox/zel/${slug}`,
  clientId: `${slug}-app`,
  redirectUri: '{origin}/signin/openid/zel',
});

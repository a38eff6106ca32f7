/*
 * Describes the tenant that stands first in the tenants list, which makes it the tenant of the
 * build. Its settings come partly from the shared sign-in helpers and partly from literals, and
 * createSettings merges the result over the sample settings.
 */
import { requiredFields, signInByPhoneAnd, zelSettings } from '../../signin/settings.ts';
import type { Tenant } from '../tenant.ts';

/**
 * The spread of signInByPhoneAnd has to stay the first entry of the settings. In an object literal
 * a later key replaces an equal earlier one as a whole, without merging their fields, so entries
 * written below it win over what the helper returns. The profile fields are passed by name to
 * requiredFields, as the plain tenant does with no names at all.
 */
export const velmora: Tenant = {
  uuid: '5b0e8c1a-7d42-4f6e-9a31-2c6d0f4b8e01',
  code: '2101',
  slug: 'velmora',
  name: 'Velmora',
  about:
    "the build's own: every way to sign in, passes, memberships, insurance, booking, docks, chat",
  settings: {
    ...signInByPhoneAnd('apple', 'google', 'facebook', 'zel'),
    'zel.login': zelSettings('velmora'),
    'user.requiredFields': {
      profile: requiredFields('firstName', 'lastName', 'birthdate', 'city', 'street', 'postcode'),
    },
    booking: { properties: { customBookingLocation: true, timeGap: 30 } },
    navigation: { ridePasses: true, referral: true, manualVerification: true },
    'support.methods': { zendesk: true },
    zendesk: { key: 'sandbox-chat', appId: 'velmora-rider', showOfflineForm: true },
    'user.accounts': { subscriptions: { active: true } },
    'payment.methods': { provider: 'STRIPE', paypal: true },
    'additions.insurance': { active: true },
    wallet: { showPackages: true },
    'theme.colors.packages.memberships': { ACTIVE_MEMBERSHIP_BORDER_AND_ICON: '#1F7F56' },
    'theme.colors.packages.memberships.dark': { ACTIVE_MEMBERSHIP_BORDER_AND_ICON: '#4CC08D' },
    rental: { dockingStations: true },
    dockingStations: { occupationOnPin: 'free', displayAvailableSlots: true },
  },
};

/*
 * Describes a dark-themed tenant with phone sign-in and a long list of required profile fields.
 * Helpers from the sign-in settings produce the repetitive parts, which are spread into the plain
 * data.
 */
import { requiredFields, signInByPhoneAnd } from '../../signin/settings.ts';
import type { Tenant } from '../tenant.ts';

/**
 * The sign-in settings are spread first, so an equal key further down would replace theirs.
 * `firstName` is written out because, besides being required, it can't be edited. `veriff` is
 * switched off here, with the manual checks on instead.
 */
export const nightline: Tenant = {
  uuid: '5b0e8c1a-7d42-4f6e-9a31-2c6d0f4b8e03',
  code: '1103',
  slug: 'nightline',
  name: 'Nightline',
  about: 'dark; every profile step, documents by photo, a van that demands a pass',
  settings: {
    ...signInByPhoneAnd('google', 'facebook'),
    'user.requiredFields': {
      profile: {
        ...requiredFields('phone', 'lastName', 'email', 'birthdate'),
        ...requiredFields('country', 'city', 'street', 'postcode'),
        firstName: { visible: true, required: true, editable: false },
      },
    },
    booking: {
      properties: {
        maxDateRange: 60,
        preselectedStartingTime: '09:00',
        preselectedEndingTime: '17:00',
      },
    },
    navigation: {
      ridePasses: true,
      referral: true,
      veriff: false,
      manualVerification: true,
      manualDrivingLicenseVerification: true,
    },
    'user.accounts': { subscriptions: { active: true }, businessAccounts: { active: false } },
    rental: { takePhotoAfterRental: false, dockingStations: true },
    dockingStations: { occupationOnPin: 'none' },
    'payment.methods': { provider: 'CHECKOUT', obligatory: true },
    theme: { darkMode: true },
  },
};

/*
 * Describes a tenant whose settings turn on much of what concerns bookings, stations and payment.
 * It is plain data without logic: the identity comes first, then the settings that differ from the
 * sample ones, grouped under the same keys as there.
 */
import type { Tenant } from '../tenant.ts';

/**
 * The slug becomes part of the tenant's addresses, as in /core/harbour, so changing it moves its
 * services. Some settings belong together: `rental.dockingStations` goes with the details under
 * `dockingStations`, and `applePay` with the merchant and networks under `payment.applepay`.
 */
export const harbour: Tenant = {
  uuid: '5b0e8c1a-7d42-4f6e-9a31-2c6d0f4b8e02',
  code: '2102',
  slug: 'harbour',
  name: 'Harbour Wheels',
  about: 'sign-up fee, banks and Apple Pay, booking with extras, return station and check-in',
  settings: {
    booking: {
      properties: {
        customBookingLocation: true,
        featuresDescriptionScreen: true,
        endDestinationEnabled: true,
        infoSectionDisplayStations: true,
        timeGap: 15,
        startBookingMinimumDistance: 300,
      },
      reason: { businessUser: 'required' },
    },
    currency: { sign: '€' },
    navigation: { ridePasses: true },
    'theme.colors.packages.memberships': {
      ACTIVE_PACKAGE_BORDER_AND_ICON: '#2E86C1',
      BULLET_POINT_ICON: '#2E86C1',
      BUY_PACKAGE_BUTTON: '#0B6E8A',
      MOST_POPULAR_LABEL: '#B4500F',
      BALANCE_VALUE: '#0B6E8A',
    },
    'theme.colors.balancehistory': { PACKAGE: '#0B6E8A', RENTAL: '#1F4E79' },
    rental: {
      showAdditionsScreen: true,
      cancelReservationConfirmation: true,
      cancelReservationFeedback: true,
      endRentalConfirmation: true,
      displayParkingInfo: true,
      dockingStations: true,
    },
    dockingStations: {
      occupationOnPin: 'occupied',
      manualVehicleSelection: true,
      showVehiclesDuringActiveRental: true,
    },
    'payment.methods': {
      provider: 'ADYEN',
      paypal: true,
      applePay: true,
      sofort: true,
      ideal: true,
      bancontact: true,
      apaya: true,
    },
    'payment.applepay': {
      merchantIdentifier: 'merchant.example.harbour',
      supportedNetworks: ['visa', 'masterCard', 'amex'],
      paymentRequestCountryCode: 'at',
    },
    packages: { signupPromotion: true },
    'theme.colors.main': { primary: '#1F4E79', active: '#2273AA', activeButton: '#1F4E79' },
  },
};

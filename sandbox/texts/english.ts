/** A day, and a moment: said in one way from the calendar to the receipt. */
const DAY = 'ddd DD MMM';
const MOMENT = `${DAY}, HH:mm`;
const DATE = 'DD MMM YYYY';

/**
 * Where the tenants say it better than the app's built-in English. Words on buttons and headings stay: tests and
 * manuals find them by name.
 */
export const english: Record<string, string> = {
  'BalanceHistory.dateFormat': DATE,
  'Booking.dayFormat': DAY,
  'Booking.insurance.timeFormat': MOMENT,
  'Bookings.cancelledRideTimeFormat': DATE,
  'Bookings.freeCancellationTimeFormat': MOMENT,
  'Bookings.groupBooking.checkInModal.timeFormat': MOMENT,
  'Bookings.infoSectionTimeFormat': MOMENT,
  'Bookings.upcomingBookingsTimeFormat': MOMENT,
  'Bookings.windowTimeFormat': MOMENT,
  'DateFormat.dmy': DATE,
  'DateFormat.dmyLong': `${DATE}, HH:mm`,
  'Promotions.endFormat': DATE,
  'Promotions.startFormat': `${DATE}, HH:mm`,
  'Radar.dayFormat': DAY,
  'Radar.timePickerDateFormat': MOMENT,
  'Vouchers.dateFormat': DATE,
  'Vouchers.timeFormat': 'HH:mm',

  'Alert.contactSupport':
    'Even with us something can go wrong. If it happens again, please contact {{email}}',
  'Alert.invalidRedirectionUrlDescription':
    'This address is not valid. Please contact support for help.',
  'Bookings.chargingProcess.chargingCable.title': 'Plug in the Charging Cable',
  'Bookings.chargingProcess.finishScreen.description':
    'Thank you for riding with us. We look forward to seeing you again. Don’t forget to take a photo of the car!',
  'Bookings.faceTouchId.authenticateModal.biometryNotEnabledDescription':
    'Please enable Face ID or Touch ID in the settings to go on with your booking.',
  'Bookings.filters.noVehicleMatch': 'No vehicle matches your search',
  'Bookings.includedAdditionalInfo':
    'After the included {{included}} {{unit}}, each {{unit}} costs {{currency}}{{rate}}.',
  'Bookings.includedDistance': ', {{included}} {{unit}} included',
  'Bookings.summaryIncludedDistance': 'It applies after {{included}} {{unit}}.',
  'BusinessAccount.businessTravelParagraph': 'How often do you want to get your travel reports?',
  'CancelReservation.feedbackModal.title':
    'If you have a moment, please tell us why you cancel your reservation:',
  'DrivingLicense.uploadProofOfLicense': 'Verify Driving License',
  'Map.descriptionEarnReward': "Your ride will be free, and you'll get a voucher or free rides.",
  'MapOverlay.WarningDescription': 'Drive carefully: the vehicle slows down by itself.',
  'Membership.benefitsOfMembership':
    'The benefits of your membership are valid for {{numberOfRentals}} rentals',
  'Packages.redeemLimitByUser': 'This package can only be bought {{redeemLimitByUser}} times',
  'Payment.personalOrTavik': 'Is this a personal or a Tavik ride?',
  'PaymentCreditCard.SuccessMessage':
    'It will be visible in the wallet in a few minutes, once it has been approved.',
  'Profile.deleteInformation':
    'Once you have sent your request, we will disable your account. It may take up to 30 days to delete all of your data.',
  'Status.signUpFee.title': 'Sign-up fee',
  'Summary.shareReview':
    'Did you like the service? Please give us a review or tell us what we can improve.',
};

/** The same formats for days and times in the whole app. */
const DAY = 'ddd D MMM';
/**
 * For times close at hand, such as bookings and the radar: weekday, day, month and a 24-hour
 * clock, but no year. Half past two in the afternoon reads like "Fri 5 Mar, 14:30". It is built
 * from DAY, so a change to DAY reaches the entries that use either of them. DAY has to be declared
 * first, because the template is filled in as soon as this line runs.
 */
const MOMENT = `${DAY}, HH:mm`;
/**
 * For days that may lie in another year, such as invoices, vouchers and past rides: it has the
 * year but no weekday, as in "5 Mar 2027". Entries that need the time as well append ", HH:mm" to
 * it, which gives "5 Mar 2027, 14:30". These constants must stay above the table below, which
 * reads them while it is being built. The values are patterns for a date formatter and not words,
 * so a letter changed in them changes what is printed.
 */
const DATE = 'D MMM YYYY';

/**
 * Where the tenants say it better than the app's built-in English. Words on buttons and headings
 * stay: tests and manuals find them by name.
 */
export const english: Record<string, string> = {
  'BalanceHistory.dateFormat': DATE,
  'Balance.buyPackageButtonLabel': 'Add {{value}} for {{price}}',
  'Balance.invoiceDateFormat': DATE,
  'Booking.bookingResultModal.timeFormat': MOMENT,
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
  'RidePasses.ridePassPlan.summary.expirationDateFormat': DATE,
  'RidePasses.ridePassPlan.summary.expirationTime': ', {{time}}',
  'Subscriptions.timeFormat': `${DATE}, HH:mm`,
  'Vouchers.dateFormat': DATE,
  'Vouchers.timeFormat': 'HH:mm',

  'Alert.contactSupport':
    'Even with us something can go wrong. If it happens again, please contact {{email}}',
  'Alert.invalidRedirectionUrlDescription':
    'This address is not valid. Please contact support for help.',
  'Alert.networkTimeoutMessage': 'Please reload the page and try again, or contact support',
  'Booking.insurance.total': 'Get vehicle insurance for a total of {{currency}}{{amount}}',
  'Booking.noBookingTypeEdit':
    "You can't switch between personal and business bookings once the booking has been confirmed. Please contact support if you need to change it.",
  'Bookings.charger.unplugDescription':
    'Detach the charging cable from the car and put it back in the trunk.',
  'Bookings.chargingProcess.chargingCable.title': 'Plug in the Charging Cable',
  'Bookings.chargingProcess.finishScreen.description':
    'Thank you for riding with us. We look forward to seeing you again. Don’t forget to take a photo of the car!',
  'Bookings.chargingProcess.returnChargingCard.description':
    'Put the charging card back in the glove box to be able to end the rental.',
  'Bookings.depositScreen.description':
    'We will reserve €250 on your credit card and release it after the rental if there is no damage.',
  'Bookings.faceTouchId.authenticateModal.biometryNotAvailableDescription':
    'Your phone can check neither your face nor your fingerprint.',
  'Bookings.faceTouchId.authenticateModal.biometryNotEnabledDescription':
    'Please enable Face ID or Touch ID in the settings to go on with your booking.',
  'Bookings.filters.noVehicleMatch': 'No vehicle matches your search',
  'Bookings.includedAdditionalInfo':
    'After the included {{included}} {{unit}}, each {{unit}} costs {{currency}}{{rate}}.',
  'Bookings.includedDistance': ', {{included}}\u00a0{{unit}} included',
  'Bookings.rentalStateMessages.CANCELLED': 'Rental canceled',
  'Bookings.summaryIncludedDistance': 'It applies after {{included}} {{unit}}.',
  'BusinessAccount.businessModalParagraphWithoutCard':
    'By clicking Create Account, you agree to the Terms and Conditions. You also agree to charging your default business payment method for business trips.',
  'BusinessAccount.businessModalTParagraph':
    'By clicking Create Account, you agree to the Terms and Conditions. You also agree to charging your default business payment method ending in {{last4digits}} for business trips.',
  'BusinessAccount.businessTravelParagraph': 'How often do you want to get your travel reports?',
  'BusinessAccount.deleteBusiness': 'Are you sure you want to delete the business group?',
  'BusinessAccount.leaveBusiness': 'Are you sure you want to leave the business group?',
  'CancelReservation.feedbackModal.title':
    'If you have a moment, please tell us why you cancel your reservation:',
  'DrivingLicense.drivingLicense': 'Driving License',
  'DrivingLicense.drivingLicenseInfo':
    'To verify your driving license, we need photos of it and a selfie. We have to check whether you are allowed to use our vehicles.',
  'DrivingLicense.manualDrivingLicenseCheck':
    'Please upload a photo of your driving license. We will check whether you are allowed to drive our vehicles.',
  'DrivingLicense.uploadProofOfLicense': 'Verify Driving License',
  'Insurance.damageCond': 'Damage Protection is charged on top of the price per minute.',
  'Insurance.damageDesc':
    'We take over damage that others do to your vehicle. For only €0.05 more per minute, your deductible goes down to €0.',
  'Insurance.insuranceDesc': 'Reduce your deductible to €0 for €0.05 more per minute.',
  'InternationalisationModal.description':
    'It looks like you are not in the country where you signed up. While you are roaming, you can only pay for each ride as you go.',
  'Login.phoneNumberUsage':
    'We will send you a text message to verify your phone number. By entering it you agree that we use it for this.',
  'Map.getDiscountRide': 'Get {{discount}}% off this ride',
  'Map.descriptionEarnReward': "Your ride will be free, and you'll get a voucher or free rides.",
  'MapOverlay.SurchargeDescription':
    'Pay {{currency}}{{value}} more if you leave the vehicle in this zone.',
  'MapOverlay.WarningDescription': 'Drive carefully: the vehicle slows down by itself.',
  'Membership.balanceValue': '{{currency}}{{value}}',
  'Membership.benefitsOfMembership':
    'The benefits of your membership are valid for {{numberOfRentals}} rentals',
  'Membership.purchasedFundsText': "Purchased funds don't expire and are non-transferable",
  'Newsletter.description':
    "I would like to receive news and offers by email. No worries, we won't spam you.",
  'Packages.buyFailDescription': 'Please contact support for further information',
  'Packages.redeemLimitByUser': 'This package can only be bought {{redeemLimitByUser}} times',
  'Payment.personalOrTavik': 'Is this a personal or a Tavik ride?',
  'Payment.processedDesc':
    'Please be patient. It can take up to {{minutesToProcess}} min until we can confirm your payment and go on with your registration. If it fails, you can try again within the next {{minutesToProcess}} min.',
  'Payment.sourceNotAddedDescription': 'Please contact support for further information',
  'Payment.switchPrimaryCardAlert.description':
    "You can't buy packages with Apple Pay on an Android device. Please choose another default payment method in the wallet and try again.",
  'PaymentCreditCard.SuccessMessage':
    'It will be visible in the wallet in a few minutes, once it has been approved.',
  'PermissionManagement.cameraDesc':
    "Please allow the app to use the camera in your phone's settings.",
  'PermissionManagement.locationDesc':
    "Please allow the app to use your location in your phone's settings, so that it can show you on the map.",
  'Profile.apayaBuySignUpFee': 'With your purchase you agree to the Terms and Conditions.',
  'Profile.bancontactBuySignUpFee': 'With your purchase you agree to the Terms and Conditions.',
  'Profile.buySignUpFeeCreditCard':
    'With your purchase you agree to the Terms and Conditions. Trips are charged to your default payment method ending in {{ last4 }}.',
  'Profile.buySignUpFeeSource':
    'With your purchase you agree to the Terms and Conditions. Trips are charged to your default payment method {{source}}.',
  'Profile.deleteInformation':
    'Once you have sent your request, we will disable your account. It may take up to 30 days to delete all of your data.',
  'Profile.deletionApproval':
    'Your request is awaiting approval. You will receive a confirmation as a notification and by email.',
  'Profile.drivingLicenseProcessingDescription':
    'Please check your messages: we will inform you after the verification is done.',
  'Profile.drivingLicenseRejectedDescription':
    'Please check your messages: they say why it was rejected.',
  'Profile.drivingLicenseRetryDescription':
    'Please verify your driving license again, so that you can use our vehicles.',
  'Profile.drivingLicenseUnverifiedDescription':
    'Please verify your driving license, so that you can use our vehicles.',
  'Profile.phoneError': 'We could not start a call from your phone.',
  'Profile.pleaseCompleteProfile':
    'Please add the missing details to rent our vehicles. Enjoy your ride!',
  'Profile.signUpInitiated':
    'A payment is already under way. Please wait for {{minutes}} minutes before you try again.',
  'Profile.signUpPromotionText': 'Get access to our whole fleet with your promo code.',
  'Profile.sofortBuySignUpFee':
    'With your purchase you agree to the Terms and Conditions. Trips are charged through Sofort.',
  'RentalPriceSlots.price': '{{currency}}{{price}}',
  'RentalPriceSlots.timeUnitsTitles.timeUnitValueNoSpace': '{{value}} {{timeUnit}}',
  'RidePasses.ridePassPlan.bulletPointLabel': 'INCLUDES:',
  'RidePasses.ridePassPlan.purchaseInfo':
    'By clicking Confirm, you agree to the Terms and Conditions. You also agree to a one-off charge of {{membershipPrice}} from your chosen payment method.',
  'RidePasses.ridePassPurchaseFailDescription': 'Please contact support for further information',
  'SignUp.noSpam': 'You’ll receive an email to verify your address, but we’ll never spam you.',
  'SignUp.oneLowerCase': 'one lower case letter',
  'SignUp.oneUpperCase': 'one upper case letter',
  'Status.infoSection.description':
    'See the list of requirements you need to fulfill so you can rent this vehicle',
  'Status.signUpFee.title': 'Sign-up fee',
  'Summary.shareReview':
    'Did you like the service? Please give us a review or tell us what we can improve.',
  'Terms.additionalTermsUrlLabel': 'Additional Terms',
};

/**
 * Holds the built-in English for eight groups of texts, which the index spreads into one table
 * next to the other domains. That spread is shallow, so a group of the same name in a later domain
 * would replace the whole group here. A dotted key walks the nesting, and backend and operator
 * texts win over what it finds. `RentalPriceSlots.slotTitles.specificTime` with time 30 and
 * timeUnit 'minutes' gives "From 30 minutes"; a placeholder without a value vanishes. Renaming a
 * key breaks its callers, which then show the key itself, and a new English wording needs a German
 * one under the same key.
 */
export const rental = {
  Summary: {
    headerTitle: 'Summary',
    rate: 'Rate your ride',
    done: 'Done',
    tags: 'What area(s) should we improve on?',
    rateUs: 'Rate us',
    sure: 'Sure',
    noThanks: 'No thanks!',
    shareReview: 'You liked the service? Please give us a review or tell us what we can improve.',
    errorGoogle: "Couldn't connect to the Google Play Store",
    errorAppStore: "Couldn't connect to the App Store",
  },
  Camera: {
    permission: 'Permission to use camera',
    message: 'We need your permission to use your camera',
    ok: 'ok',
    cancel: 'Cancel',
    headerTitle: 'Scan QR code',
    parking: 'Confirm Parking',
    snapPhoto: 'Snap a photo of your vehicle parked safely and out of the public right of way.',
    enterCodeLabel: 'Enter code instead',
    enterCodePlaceholder: 'Enter code',
  },
  DamageReport: {
    headerTitle: 'Damage Report',
    select: 'Select damaged parts',
    placeholder: 'Type description',
    save: 'Save',
    takePhoto: 'Take a photo',
    alertTitle: 'Thank you for reporting',
    alertDescription:
      'The damage will be visible as soon as it is verified by our staff. Thanks again!',
  },
  Tags: {
    personal: 'Personal',
    business: 'Business',
    tavik: 'Tavik',
  },
  CancelReservation: {
    confirmationModal: {
      title: 'Cancel reservation',
      description: 'Are you sure you want to cancel the reservation?',
    },
    feedbackModal: {
      title: 'If you have a moment, please let us know why you cancel a reservation:',
      buttonLabel: 'Done',
    },
  },
  Status: {
    screenTitle: 'Requirements',
    infoSection: {
      title: 'Requirements not fulfilled',
      description: 'See the list of requirements you need to fulfil so you can rent this vehicle',
    },
    userProfileRequirements: {
      title: 'Missing profile information:',
      navigationLabel: 'Edit profile',
    },
    paymentRequirements: {
      title: 'Payment method',
      navigationLabel: 'Add payment method',
    },
    drivingRequirements: {
      title: 'Driving license',
      navigationLabel: 'Verify Driving License',
    },
    unpaidInvoicesRequirement: {
      title: 'Unpaid invoices',
      navigationLabel: 'Pay invoices',
    },
    ridePassRequirement: {
      title: 'Ride pass',
      navigationLabel: 'Purchase ride pass',
    },
    balanceRequirements: {
      title: 'Not enough credits',
      navigationLabel: 'Buy Package',
    },
    ageRequirements: {
      title: 'Age verification',
    },
    termsRequirements: {
      title: 'Terms requirements',
    },
    userRequirements: {
      title: 'User requirements',
    },
    signUpFee: {
      title: 'SignUp Fee',
    },
  },
  RentalPriceSlots: {
    title: 'Pricing',
    slotTitles: {
      general: 'General',
      specificTime: 'From {{time}} {{timeUnit}}',
      startTime: 'From start',
    },
    timeUnitsTitles: {
      SECONDS: 'seconds',
      MINUTES: 'minutes',
      HOURS: 'hours',
      DAYS: 'days',
    },
    timeUnitsPoints: {
      SECONDS: 'second',
      MINUTES: 'minute',
      HOURS: 'hour',
      DAYS: 'day',
    },
    pricingSlotPoints: {
      unlockFee: 'Unlock fee',
      includedKilometerCount: 'Included kilometers',
      pricePerKilometer: 'Price per extra kilometer',
      pricePerUnitDriving: 'Price per {{timeUnit}} driving',
      pricePerUnitParking: 'Price per {{timeUnit}} parking',
      maxPrice: 'Max price',
    },
  },
  FeedbackTags: {
    wontStart: "Won't start",
    slow: 'Slow',
    jerky: 'Jerky',
    dirty: 'Dirty',
    damaged: 'Damaged',
  },
};

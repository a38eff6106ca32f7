import operator from '../../../operator/operator.json';
import { ASYNC, CREDIT_CARD, FREE_FLOATING, SPLASH_DEFAULT_BACKGROUND, STRIPE } from '../constants';
import { staticColors } from '../palette';
import { profileRules } from '../records/profile';

/** A menu entry for a web page of the tenant's. */
const link = {
  name: '',
  url: '',
  icon: '',
  active: false,
  /** Opens the page inside the app instead of in the browser. */
  openInWebView: false,
};
export type CustomLink = Partial<typeof link>;

const linkCollection = { name: '', icon: '', active: false, links: [] as CustomLink[] };
type LinkCollection = Partial<typeof linkCollection>;

/** The tenant's settings for one element of the menu. Dividers exist only here. */
const drawerElement = {
  element: '',
  index: 0,
  iconName: '',
  iconColor: '',
  display: false,
  height: 0,
  color: '',
};
export type DrawerElementSetting = Partial<typeof drawerElement>;

const newsletter = { enabled: false, label: '', selected: false };
type NewsletterOption = Partial<typeof newsletter>;

/** What one entry of these lists and maps looks like, because most of them are empty by default. */
export const entryKinds: Record<string, unknown> = {
  custom_links: link,
  custom_link_collections: linkCollection,
  links: link,
  navigationElements: drawerElement,
  userStatsElements: drawerElement,
  'user.newsletter.options': newsletter,
  'theme.colors.main': '',
  'theme.colors.main.dark': '',
};

/**
 * What these settings become when null or false is sent. All other switches are turned off then, and everything else
 * keeps its value.
 */
export const switchedOff = new Map<string, unknown>([
  ['profile', profileRules('ruleWhenOff')],
  ['navigationElements', [{ element: 'divider-space', index: 3, height: 30, display: true }]],
  ['minYears', 0],
]);

const mapColors = () => ({
  businessArea: staticColors.PRIMARY_60 as string,
  mapOverlayWarning: staticColors.ORANGE_100 as string,
  mapOverlayProhibited: staticColors.DANGER as string,
  mapOverlayDiscount: staticColors.SUCCESS as string,
  mapOverlaySurcharge: staticColors.ORANGE_200 as string,
  mapStyle: 'mapbox/streets-v10',
  'businessArea.opacity': 0,
  'mapOverlayWarning.opacity': 0.15,
  'mapOverlayProhibited.opacity': 0.15,
  'mapOverlayDiscount.opacity': 0.15,
  'mapOverlaySurcharge.opacity': 0.15,
  vehicleCircleColor: '',
  vehicleCircleStrokeColor: '',
});

/**
 * The settings until the tenant's have loaded, which are then merged into them. A sent value is converted to the type
 * of its default, so every setting needs one here. Returns a new object at each call, so that no two states share one.
 */
export const settingsDefaults = () => ({
  minimumRequiredAppVersion: {
    androidVersion: '',
    iosVersion: '',
    appStoreLink: 'https://apps.apple.com',
    playStoreLink: 'https://play.google.com',
    updateMessage:
      'A new obligatory version of the app was released. Please update the app to continue using our service. Thank you!',
  },
  navigation: {
    faq: false,
    rides: false,
    veriff: false,
    wallet: false,
    packages: false,
    referral: false,
    tutorial: false,
    promotions: false,
    ridePasses: false,
    user_stats: false,
    custom_links: [] as CustomLink[],
    custom_link_collections: [] as LinkCollection[],
    verification: false,
    manualVerification: false,
    manualDrivingLicenseVerification: false,
  },
  'payment.methods': {
    ideal: false,
    sofort: false,
    provider: STRIPE as string,
    obligatory: false,
    website_success: operator.website,
    paypal: false,
    asyncPaymentMinutesToProcess: 10,
    applePay: false,
    bancontact: false,
    apaya: false,
    /** The wallet opens the card form at once, without a choice of payment methods. */
    dropIn: false,
    /** A hosted card form is finished when its address contains this. */
    website: '',
    minCardNameCharacters: 0,
  },
  'user.feedback': { tags: ["Won't start"] },
  areas: { areas: { discount: { visible: true } } },
  radar: { active: false, radiusColor: staticColors.BLUE_100 as string },
  'support.methods': {
    email: operator.supportEmail,
    phone: '',
    telegram: '',
    whatsapp: '',
    messenger: '',
    faqUrl: '',
    zendesk: false,
    instagram: '',
  },
  'user.requiredFields': { profile: profileRules('rule') },
  booking: {
    booking: false,
    freeFloating: true,
    showGrossPrice: false,
    properties: {
      default: FREE_FLOATING as string,
      markerSizeBooking: 1,
      bookingVehicleTypeScreen: true,
      customLocation: false,
      'icon.customLocation': 'selectPin',
      maxDateRange: 14,
      maxBranchDistance: 20,
      customBookingLocation: false,
      featuresDescriptionScreen: false,
      infoSectionDisplayStations: false,
      endDestinationEnabled: false,
      endDestinationSearchField: 'city',
      /** How far a rider may be from the station to check in, in thousandths of a mile; 0 for any distance. */
      startBookingMinimumDistance: 0,
      /** Minutes between two offered times; 0 leaves it to the app. */
      timeGap: 0,
      /** "HH:mm". */
      preselectedStartingTime: '',
      preselectedEndingTime: '',
    },
    showBookingTutorial: false,
    reason: { businessUser: 'disabled' },
  },
  'qr.code': { numberOfDigits: 4, keyboardType: 'default' },
  'reservation.extension': { active: false, extensionTime: 30 },
  'user.accounts': {
    subscriptions: { active: false },
    businessAccounts: { active: false, showInWallet: false },
  },
  errorhandling: { active: false, sentryDSN: '', tracesSampleRate: 0.5 },
  logins: {
    active: true,
    email: true,
    phone: true,
    socialLogins: { active: false, apple: true, google: true, facebook: true, zel: false },
  },
  'plugins.auth.google': { clientId: '' },
  'zel.login': { baseUrl: '', clientId: '', redirectUri: '' },
  'app.main': {
    name: operator.name,
    initialCountryPhone: operator.countryCode,
    countryInit: operator.country,
    websiteReferral: operator.website,
    tcBranchId: 2,
    mainBranchId: 2,
    localeTTL: 60,
    dateFormat: 'YYYY-MM-DD',
  },
  'screens.login': { welcomeText: true, welcomeImage: 'logoShort' },
  packages: {
    packagesBranchId: 2,
    promotionBranchId: 2,
    signupFeePaymentSources: [ASYNC, CREDIT_CARD] as string[],
    signupPromotion: false,
  },
  theme: { darkMode: false },
  'theme.splashScreen': {
    image: 'logoLight',
    type: SPLASH_DEFAULT_BACKGROUND as string,
    splashBackground: staticColors.BLACK_100 as string,
  },
  'theme.colors.main': {
    primary: staticColors.BLACK_100,
    active: staticColors.BLUE_100,
    activeButton: staticColors.BLACK_100,
    success: staticColors.SUCCESS,
    danger: staticColors.DANGER,
    background: staticColors.BACKGROUND,
  } as Record<string, string>,
  'theme.colors.main.dark': {
    primary: staticColors.ORANGE,
    active: staticColors.ORANGE_100,
    activeButton: staticColors.SECONDARY_40,
    success: staticColors.SUCCESS,
    danger: staticColors.DANGER,
    background: staticColors.DARK_80,
  } as Record<string, string>,
  'theme.colors.map': mapColors(),
  'theme.colors.map.dark': { ...mapColors(), mapStyle: 'mapbox/dark-v10' },
  map: {
    mapLogo: true,
    mapDefaultZoomLvl: 16,
    initialLongitude: operator.mapCentre.longitude,
    initialLatitude: operator.mapCentre.latitude,
    directionType: 'mapbox/walking',
    vehicleMinZoomLevel: 9,
    vehicleMaxZoomLevel: 14,
    vehicleFilterEnabled: false,
    routeKey: '',
    useNavigateToStart: false,
    maxWalkingDistanceToShow: 2,
    hideUserDirectionArrow: false,
    hideUserMapLocation: false,
    mapSearchSettings: {
      types: 'region,postcode,locality,place,address,poi',
      country: [] as string[],
      limit: 10,
    },
    customIcons: {
      appModeFreeFloatingIcon: '',
      appModeBookingIcon: '',
    },
  },
  'map.clusterImage': { isVisible: true, branchImages: true },
  rental: {
    takePhotoAfterRental: true,
    startPointNavigation: false,
    qr: true,
    qrUnlock: false,
    forceGPS: false,
    minYears: 18,
    qrVehicleIcon: 'scooter',
    showAdditionsScreen: false,
    endRentalConfirmation: false,
    showDamageReport: true,
    cancelReservationConfirmation: false,
    cancelReservationFeedback: false,
    cancelReservationFeedbackMaxDistance: 500,
    displayRentalRequirements: false,
    rentalsWithEndStations: { vehicleTypes: [] as string[], minDistanceEndStation: 20000 },
    vehicleTypesWithCharging: [] as string[],
    useCustomParkAndDriveIcons: false,
    fetchVehiclesTimeIntervalMilliseconds: 30000,
    displayRentalPrice: true,
    /** Pressing a vehicle's price shows the prices of all time slots. */
    extendedPricing: false,
    /** Docking stations are shown. */
    dockingStations: false,
    /** Category types whose rides have the sheet with the swipe. */
    vehicleTypesWithExtendedActiveModal: [] as string[],
    /** That sheet says where to park. */
    displayParkingInfo: false,
    /** Only the reserved vehicle stays on the map. */
    hideVehiclesDuringReservation: false,
  },
  'plugins.onesignal': { appid: '' },
  'plugins.activated': { onesignal: false },
  'additions.insurance': { active: false, insuranceButtonWidth: 0 },
  vehicles: { identifier: '', damageReport: { showRedDots: true } },
  rewardStations: { active: false },
  tutorial: { mandatory: false, showOnStartup: false },
  currency: { showCode: false, sign: '' },
  stagings: { stagings: [] as Record<string, unknown>[] },
  drawer: {
    drawerPositionLeft: false,
    navigationElements: [] as DrawerElementSetting[],
    userStatsElements: [] as DrawerElementSetting[],
  },
  'network.handling': { additionalNetworkHandling: false, requestTimeout: 0 },
  poi: { showingRadius: 1000, maxAmount: 100, fetchIntervalMs: 30000 },
  dockingStations: {
    manualVehicleSelection: false,
    displayAvailableSlots: false,
    showVehiclesDuringActiveRental: false,
    occupationOnPin: 'none',
  },
  wallet: { hideBalance: false, showPackages: false },
  zendesk: {
    key: '',
    appId: '',
    showAgentAvailability: false,
    showChatTranscriptPrompt: false,
    showOfflineForm: false,
  },
  'payment.applepay': {
    merchantIdentifier: '',
    supportedNetworks: [] as string[],
    paymentRequestCountryCode: '',
  },
  customizations: { balanceHistoryIcon: '' },
  'user.newsletter.options': {} as Record<string, NewsletterOption>,
});

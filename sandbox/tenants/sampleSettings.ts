/*
 * Builds the settings that tenants have in common, filling in the tenant's name and the addresses
 * of its pages. Those addresses still begin with the literal text {origin}, which has to be
 * replaced before the app can open them: for harbour, help is
 * {origin}/core/harbour/front/pages/help. Order matters around the spread of mapSettings: it would
 * replace an equal key above it, while the theme keys below it would win. A tenant's own settings
 * hold only what differs from this document.
 */
import { mapSettings } from '../city/settings.ts';
import { everyProfileRow } from '../riders/settings.ts';
import { pageAddress, type SettingsDocument, type Tenant } from './tenant.ts';

/** Switches on every feature that is built; what is missing here keeps the app's own default. */
export const sampleSettings = (tenant: Tenant): SettingsDocument => ({
  minimumRequiredAppVersion: {
    androidVersion: '1.0.0',
    iosVersion: '1.0.0',
    updateMessage: `There is a new version of ${tenant.name}. Please update to go on riding.`,
    playStoreLink: pageAddress(tenant, 'update'),
    appStoreLink: pageAddress(tenant, 'update'),
  },
  'app.main': {
    name: tenant.name,
    initialCountryPhone: 'at',
    countryInit: 'Austria',
    mainBranchId: 2,
    tcBranchId: 2,
    localeTTL: 60,
  },
  'support.methods': {
    email: 'help@velmora.example',
    phone: '+4315550100',
    faqUrl: pageAddress(tenant, 'help'),
  },
  // With the phone on, the first sign-in screen offers no e-mail sign-up.
  logins: { active: true, email: true, phone: false, socialLogins: { active: false } },
  'screens.login': { welcomeText: true, welcomeImage: 'logoShort' },
  'user.requiredFields': { profile: everyProfileRow },
  'user.newsletter.options': {
    news: { enabled: true, label: 'News from the city', selected: false },
    offers: { enabled: true, label: 'Free minutes and offers', selected: false },
  },
  'user.accounts': { businessAccounts: { active: true, showInWallet: true } },
  navigation: {
    wallet: true,
    faq: true,
    tutorial: true,
    user_stats: true,
    rides: true,
    packages: true,
    promotions: true,
    verification: true,
    veriff: true,
    custom_links: [
      {
        name: 'Riding safely',
        icon: 'info',
        url: pageAddress(tenant, 'safety'),
        active: true,
        openInWebView: true,
      },
    ],
  },
  rental: {
    takePhotoAfterRental: true,
    displayRentalPrice: true,
    displayRentalRequirements: true,
    fetchVehiclesTimeIntervalMilliseconds: 10_000,
    minYears: 18,
    vehicleTypesWithExtendedActiveModal: ['CAR', 'KICKSCOOTER'],
    rentalsWithEndStations: { minDistanceEndStation: 150 },
  },
  booking: { booking: true },
  'reservation.extension': { active: true, extensionTime: 15 },
  'user.feedback': {
    tags: ['Brakes', 'Battery', 'Too slow', 'Hard to find', 'Damaged', 'App trouble'],
  },
  'network.handling': { additionalNetworkHandling: true, requestTimeout: 15_000 },
  'plugins.activated': { onesignal: true },
  'plugins.onesignal': { appid: 'b7f1c3d2-8a54-4e0b-9f6d-3c21a7e4d590' },
  rewardStations: { active: true },
  areas: { areas: { discount: { visible: true } } },
  ...mapSettings,
  theme: { darkMode: false },
  'theme.colors.main': {
    primary: '#1D4A45',
    active: '#C2451F',
    activeButton: '#1D4A45',
    success: '#1F7F56',
    success_100: '#4CB085',
    danger: '#C2362B',
    background: '#FAF9F6',
  },
  'theme.colors.main.dark': {
    primary: '#8ED1C3',
    active: '#F2845C',
    activeButton: '#338177',
    success: '#4CC08D',
    success_100: '#3FA678',
    danger: '#F37B70',
    background: '#10201E',
  },
  'theme.colors.map': mapColors,
  'theme.colors.map.dark': { ...mapColors, businessArea: '#8ED1C3', mapStyle: 'mapbox/dark-v10' },
});

/**
 * Stands below the function that uses it, which works as long as nobody calls that function before
 * this line has run. Names such as `businessArea.opacity` are single flat keys, not nested
 * objects. The light map uses this very object in each document, so changing it in place would
 * show for all tenants. The dark map gets a copy, with its own colour for the business area and a
 * map style added.
 */
const mapColors = {
  businessArea: '#1D4A45',
  mapOverlayWarning: '#E0A030',
  mapOverlayProhibited: '#C2362B',
  mapOverlayDiscount: '#2F9E6E',
  mapOverlaySurcharge: '#D9532C',
  'businessArea.opacity': 0,
  'mapOverlayWarning.opacity': 0.15,
  'mapOverlayProhibited.opacity': 0.15,
  'mapOverlayDiscount.opacity': 0.15,
  'mapOverlaySurcharge.opacity': 0.15,
};

/*
 * Two tables, signedOut and signedIn, tell visitAll how to get to a route and which text proves
 * that it has loaded. A row is either opened directly, after an optional preparation, or reached
 * by presses from the screen that is still open. The order of the keys is therefore part of the
 * data: visitAll follows it, and putting a row in the middle of a flow breaks the steps after it.
 * Preparation happens in two places, the sandbox world behind the backend and the app's own store.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { act } from '@testing-library/react-native';
import { inCard, pressDay, pressRole, pressStation } from '@/booking/phone.fixture';
import {
  type CommonRouteName,
  NavigationService,
  type ParamList,
  type RouteName,
  type SignedOutRouteName,
} from '@/core/navigation';
import { store } from '@/core/store/access';
import { endRentalHistory, selectSharingVehicle } from '@/map/store/actions';
import { setCardDetails, setUnderWay } from '@/payments/store/actions';
import { selectCards } from '@/payments/store/selectors';
import { getCustomer, setStatePermission } from '@/signin/store/actions';
import { selectCustomer } from '@/signin/store/selectors';
import { press } from '@/testing/press';
import { hands } from '@/testing/signIn';
import { addBookings, LANTERN_SQUARE } from '../../../sandbox/bookings/due.fixture';
import { categories } from '../../../sandbox/city/catalogue';
import { createInvoices } from '../../../sandbox/payments/invoices';
import { creditPackages } from '../../../sandbox/wallet/catalogue';
import {
  KICK_SCOOTER,
  plainVehicle,
  riderNamed,
  takeRide,
} from '../../../sandbox/wallet/wallet.fixture';
import type { World } from '../../../sandbox/world';

/**
 * A route whose params may be undefined can leave them out, as FAQ does. For a route that needs
 * them, a row without params doesn't compile. They are functions of the world because the tables
 * are built on import, before a backend has started.
 */
type Params<Name extends RouteName> = undefined extends ParamList[Name]
  ? { params?: (world: World) => ParamList[Name] }
  : { params: (world: World) => ParamList[Name] };

/**
 * A row has either params and before, or reach. visitAll calls before first and params second, so
 * params can use what before has set up.
 */
type Visit<Name extends RouteName> = {
  /** A text or a control's name that shows once the screen has loaded its data. */
  shows: string | RegExp;
} & (
  | (Params<Name> & {
      /** Prepares what the screen reads from the store. */
      before?(world: World): Promise<unknown>;
      /**
       * Declared so that visitAll can read reach on both kinds of row. If it is missing there,
       * TypeScript knows that params and before may be used.
       */
      reach?: undefined;
    })
  // Steps of a flow are reached as a rider would, each from the screen of the row above.
  | { reach(world: World): Promise<unknown> }
);

/** A new route does not compile until it has its row. */
export type Visits<Names extends RouteName> = { [Name in Names]: Visit<Name> };

/**
 * Waiting for act lets the mounted screens take in the new state before the next step.
 */
const dispatch = (action: UnknownAction) => act(async () => store.dispatch(action));
/**
 * Stops the walk with a clear message where a lookup finds nothing, instead of opening a screen
 * with undefined. Null, zero and an empty text would pass.
 */
const needed = <Value>(value: Value | undefined): Value => {
  if (value === undefined) throw new Error('The sandbox lacks what this screen is opened with');
  return value;
};

/**
 * These helpers look things up at each call and keep nothing, because every test starts its own
 * world.
 */
const scooter = (world: World) => plainVehicle(world, KICK_SCOOTER);
const chooseScooter = (world: World) => dispatch(selectSharingVehicle(scooter(world)));
const vera = (world: World) => riderNamed(world, 'vera');
/**
 * Each row that asks for it, Summary and RideDetails, calls takeRide again, so neither hands its
 * ride on to the other.
 */
const endedRide = (world: World) => takeRide(world, vera(world));
/**
 * The number is fixed and not looked up. A screen that needs a booking in the world must add one,
 * as BookingUnplugCharger does.
 */
const pickUpStep = () => ({ nextScreens: [], bookingId: 1 });
/**
 * Without 'as const', the type of routeName would widen from 'Payment' to string.
 */
const ownSource = () => ({ routeName: 'Payment', userGroupId: undefined }) as const;
const bankPage = () => ({ uri: 'https://bank.example/confirm' });

const common: Visits<CommonRouteName> = {
  Map: { shows: 'Locate me' },
  PermissionManagement: {
    // The permission to show goes through the store, as this row passes no params. It is set while
    // the map is in front, before the screen opens.
    before: () =>
      dispatch(
        setStatePermission({
          headerTitle: 'PermissionManagement.headerLocation',
          type: 'location',
        }),
      ),
    shows: 'Location Permissions',
  },
  Feedback: { shows: 'Help' },
  Terms: { shows: 'Terms & Conditions' },
  Privacy: { shows: 'Privacy Policy' },
};

/**
 * The common rows come first and the code entry last, directly after the phone form that it starts
 * from.
 */
export const signedOut: Visits<CommonRouteName | SignedOutRouteName> = {
  ...common,
  LoginOptions: { shows: 'Log in' },
  Login: { shows: 'Enter your email' },
  SignUp: { shows: 'Enter your email' },
  SocialLogin: { shows: 'Choose an account' },
  PhoneRegistration: { shows: 'Your phone number' },
  VerificationCode: {
    // Begins on PhoneRegistration, left open by the row above. The number and both consents are
    // filled in before Next is pressed.
    async reach() {
      await hands.type('Your phone number', '+436605550101');
      await hands.switchOn(/^I accept the Terms/);
      await hands.switchOn(/^I accept the Privacy/);
      await press('Next');
    },
    shows: 'Enter the code sent.',
  },
};

/** As Vera, whose wallet holds something of every kind. */
export const signedIn: Visits<Exclude<RouteName, SignedOutRouteName>> = {
  ...common,
  FAQ: { shows: 'Close' },
  Tutorial: { shows: 'Safety first' },
  Debug: { shows: 'Tenant code' },

  Phone: { shows: 'Your phone number' },
  FirstAndLastName: { shows: 'Castell' },
  Email: { shows: 'vera@velmora.example' },
  Birthday: { shows: 'Date of birth' },
  Country: { shows: 'Austria' },
  CityStreetPostcode: { shows: 'Guild Square 3' },
  SignUpScreen: { shows: 'Enter your email' },
  SignUpAllPayment: { shows: 'Bancontact' },
  SignUpFee: { params: () => ({ payment: '' }), shows: 'Plus, €15' },
  SignUpPromotion: { shows: 'Promo Code' },

  EditProfile: { shows: 'Vera Castell' },
  DeleteAccount: { shows: 'REMEMBER:' },
  DrivingLicense: { shows: 'Add Driving License' },
  UploadPhoto: { shows: 'Take a photo' },
  Business: { shows: 'Join an existing company' },
  BusinessProfile: { shows: 'Business Email' },
  BusinessCode: { shows: 'Enter business account code' },
  BusinessPayment: { shows: 'Choose payment for Business' },
  BusinessTravelReports: { shows: 'Weekly' },

  Payment: { shows: '€27.40' },
  AddCreditCard: { params: ownSource, shows: 'Credit card number' },
  Insurance: { shows: 'Get Started' },
  Balance: { shows: 'Explorer' },
  BalanceHistory: { shows: '+€22.40' },
  Vouchers: { shows: 'Gift card' },
  Promotions: { shows: 'Five on us' },
  Referral: { shows: 'VERA2GO' },
  Membership: { shows: 'Get Started' },
  MembershipPackages: { shows: 'Become a member' },
  RidePasses: { shows: 'Month pass' },

  Camera: { shows: 'Enter code instead' },
  TakePhoto: { shows: 'Confirm Parking' },

  WebViewFrame: {
    // The title passed in is also the text looked for, so the row proves that the params arrive on
    // the screen. TextScreen and Status do the same with their texts.
    params: () => ({ url: 'https://velmora.example/safety', headerTitle: 'Riding safely' }),
    shows: 'Riding safely',
  },
  TextScreen: {
    params: () => ({ title: 'Guidelines', text: 'Second floor' }),
    shows: 'Second floor',
  },
  ProfileEditField: {
    params: () => ({ field: 'fullName', header: 'Full Name', required: true }),
    shows: 'Castell',
  },

  AllRecurringPayments: { params: ownSource, shows: 'PayPal' },
  CreditCardDetails: {
    params: () => ({ userGroupId: undefined }),
    // The cards are read from the store when the row is visited, after the sign-in. If the list is
    // still empty then, needed throws before the screen opens.
    before: () =>
      dispatch(
        setCardDetails({ card: needed(selectCards(store.getState())[0]), defaultParam: true }),
      ),
    shows: /1881/,
  },
  AllPayments: {
    // Joins the groups of packages into one list and takes its second entry; with fewer than two,
    // needed throws.
    params: () => ({ selectedPackage: needed(Object.values(creditPackages).flat()[1]) }),
    shows: 'Sofort',
  },
  Ideal: { params: () => ({ code: 'CREDIT_12' }), shows: 'Rabobank' },
  IdealWebView: { params: bankPage, shows: 'Back' },
  PaymentWebView: { params: bankPage, shows: 'Close' },
  RidePassPlan: { params: () => ({ ridePass: { code: 'PASS_DAY' } }), shows: 'Day pass' },
  RidePassSummary: {
    params: () => ({ ridePass: { code: 'PASS_MONTH' } }),
    shows: '40 of 40 rentals left',
  },

  RentalPriceSlots: { before: chooseScooter, shows: 'FROM 60 MINUTES' },
  Status: {
    params: () => ({
      requirements: [{ rentalRequirement: 'LICENSE', message: 'Add your licence.' }],
    }),
    shows: 'Add your licence.',
  },
  DamageReport: { params: (world) => ({ vehicleId: scooter(world).id }), shows: 'Deck' },
  DamageDescription: { reach: () => press('Deck'), shows: 'Type description' },
  DamageTakePhoto: { reach: () => press('Add a photo'), shows: 'Take a photo' },
  Summary: {
    // Takes a ride first and then gives its id to the store. The expected text ends at the euro
    // sign, so the amount may change without breaking the row.
    before: (world) => dispatch(endRentalHistory({ rentalId: endedRide(world).id })),
    shows: /^Total: €/,
  },
  RideDetails: { params: (world) => ({ ride: endedRide(world) }), shows: '10 min' },
  Bookings: { shows: '10 min' },

  DockingStationVehicleList: {
    // The category is found by the same id that the scooter is made from, so the two fit together.
    // The list holds one vehicle, hence the 1 in the expected text.
    params: (world) => ({
      category: needed(categories.find(({ id }) => id === KICK_SCOOTER)),
      vehicles: [scooter(world)],
    }),
    shows: '1 Kick scooter available',
  },
  BookingDeposit: { params: pickUpStep, shows: 'Credit Card Deposit' },
  FaceTouchId: { params: pickUpStep, shows: 'Verify' },
  BookingChargingProcess: { params: () => ({ state: 'start', rentalId: 1 }), shows: 'Start' },
  BookingChargingScreens: { params: () => ({ rentalId: 1 }), shows: 'Charging Card' },

  BookingFilters: { shows: 'Equipment' },
  BookingStack: {
    // For rows with reach, visitAll doesn't return to the map, so this one does so itself;
    // otherwise the first press would look for its button on BookingFilters. The presses end on
    // BookingCalendar, which is the name visitAll waits for here, and the rows below carry on from
    // there.
    async reach() {
      await act(async () => NavigationService.navigate('Map'));
      await press('Book at a station');
      await press('Get Started');
      await pressStation(LANTERN_SQUARE);
    },
    shows: 'Schedule your booking',
  },
  BookingCalendar: { reach: () => pressDay(2).then(() => pressDay(2)), shows: 'Pick-up time' },
  ChooseBookingType: { reach: () => press('Next step'), shows: /Personal trip/ },
  ChooseVehicleType: {
    // The trip is chosen before the next step is pressed; chaining with then keeps the two in that
    // order.
    reach: () => pressRole('radio', /Personal trip/).then(() => press('Next step')),
    shows: 'Van',
  },
  VehicleFeatures: {
    // Picks the van, whose name the row above has waited for, so the card is already on the
    // screen.
    reach: () => inCard('Van', 'Select'),
    shows: 'FEATURES',
  },
  AddAdditions: { reach: () => press('Next'), shows: 'Child seat' },
  InfoSection: { reach: () => press('Next'), shows: 'Total:' },

  // Near the end, because opening it begins a ride.
  BookingUnplugCharger: {
    // Adds a booking for Vera and passes the id of the first one. As params runs just before the
    // navigation, the booking exists when the screen opens.
    params: (world) => ({ nextScreens: [], bookingId: addBookings(world, vera(world))[0].id }),
    shows: 'Unplug the Charger',
  },

  // Last, because a rider who owes money can neither ride nor book.
  Invoices: {
    // The unpaid ride goes into the world and not into the store. Its 410 cents are 4.10 in euros,
    // which is the text looked for.
    async before(world) {
      const due = { title: 'Ride', amountInCents: 410, isPaid: false };
      world.use(createInvoices).issue({ ...due, rider: vera(world) });
    },
    shows: /4\.10/,
  },
  SignUpProcessed: {
    // The payment state is changed in the world first, so that the reload below can bring it into
    // the store.
    async before(world) {
      vera(world).customer.paymentState = 'PUSH_INITIATED';
      // Sets the end of the payment ten minutes ahead, 600,000 milliseconds, so that it is still
      // under way while the screen is checked.
      await dispatch(setUnderWay({ asyncPaymentEnd: Date.now() + 600_000 }));
      await dispatch(getCustomer({ forceReload: true }));
      // Dispatching the reload doesn't wait for its answer. Without this, the screen could open
      // with the old payment state.
      await hands.until(() => selectCustomer(store.getState()).paymentState === 'PUSH_INITIATED');
    },
    shows: /process/i,
  },
};

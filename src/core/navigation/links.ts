import type { RouteName } from './names';

export interface DeepLinkRoute {
  /** Beginning of the link's path below the app's own address. */
  path: string;
  routeName: RouteName;
  authRequired?: boolean;
  /** The keys that a link may pass to its screen, as texts. Anybody can write a link, so all others are dropped. */
  keys?: readonly string[];
  /** Keys that only have to be there; their value doesn't matter. */
  flags?: readonly string[];
}

const MAP_KEYS = [
  'vehicleCode',
  'vehicleId',
  'bookingBranchId',
  'appMode',
  'tavikToken',
  'ref',
] as const;

/** Where links lead. The first row whose `path` is the beginning of the link's path counts. */
export const DEEP_LINK_ROUTES = [
  {
    path: 'wallet',
    routeName: 'Payment',
    authRequired: true,
    keys: ['success'],
    flags: ['pending', 'openBusiness'],
  },
  { path: 'promotions', routeName: 'Promotions', authRequired: true, keys: ['code', 'ref'] },
  { path: 'bookings', routeName: 'Bookings', authRequired: true, keys: ['rideType'] },
  { path: 'profile', routeName: 'EditProfile', authRequired: true },
  { path: 'login', routeName: 'LoginOptions', keys: ['code'] },
  { path: 'signin/openid/zel', routeName: 'LoginOptions', keys: ['code', 'state'] },
  { path: 'map', routeName: 'Map', authRequired: true, keys: MAP_KEYS },
  { path: 'tutorial', routeName: 'Tutorial', authRequired: true },
  { path: 'joinBusiness', routeName: 'BusinessCode', authRequired: true, keys: ['code'] },
  { path: 'leaveBusiness', routeName: 'Payment', authRequired: true, keys: ['code'] },
  {
    path: 'updateBusinessRequest',
    routeName: 'Payment',
    authRequired: true,
    keys: ['groupId', 'requestId', 'state'],
  },
  { path: 'addPayment', routeName: 'Payment', authRequired: true, keys: ['success'] },
  { path: 'buyPackage', routeName: 'Payment', authRequired: true, keys: ['success'] },
  { path: 'packages', routeName: 'Balance', authRequired: true },
  { path: 'tavik', routeName: 'Map', authRequired: true, keys: MAP_KEYS },
  { path: 'referral', routeName: 'Referral', authRequired: true },
  { path: 'buyRidePass', routeName: 'RidePasses', authRequired: true, keys: ['success'] },
] as const satisfies readonly DeepLinkRoute[];

type Row =
  | (typeof DEEP_LINK_ROUTES)[number]
  // A rider who adds a payment source while signing up comes back to this screen.
  | { routeName: 'SignUpProcessed'; keys: readonly ['success'] };

export type LinkedRouteName = Row['routeName'];

type Listed<Name, List extends string, Rows = Row> = Rows extends { routeName: Name } & Record<
  List,
  readonly (infer Key extends string)[]
>
  ? Key
  : never;

/** What a link passes to the screen that it opens. Keys without a value are left out. */
export type Link<Name extends LinkedRouteName> = {
  deeplinkPath: string;
  /** The link opened the app. */
  initialRoute?: true;
} & { [Key in Listed<Name, 'keys'>]?: string } & { [Flag in Listed<Name, 'flags'>]?: true };

/*
 * Maps the beginning of a link's path to the screen it opens and tells whether the rider must be
 * signed in for it. `LinkingService.linkRoute` searches the table from the top and opens the map
 * if no row fits. A path that begins another row's path must therefore stand below that row.
 */
import type { RouteName } from '@/core/navigation';

export interface DeepLinkRoute {
  /** Beginning of the link's path below the app's own address. */
  path: string;
  routeName: RouteName;
  /**
   * If set, a signed-out rider is led to the sign-in first, and the link is kept for later unless
   * it is a payment return.
   */
  authRequired?: boolean;
}

/** Where links lead; the first row whose path begins the link's wins. */
export const DEEP_LINK_ROUTES: readonly DeepLinkRoute[] = [
  { path: 'wallet', routeName: 'Payment', authRequired: true },
  { path: 'promotions', routeName: 'Promotions', authRequired: true },
  { path: 'bookings', routeName: 'Bookings', authRequired: true },
  { path: 'profile', routeName: 'EditProfile', authRequired: true },
  { path: 'login', routeName: 'LoginOptions' },
  { path: 'signin/openid/zel', routeName: 'LoginOptions' },
  { path: 'map', routeName: 'Map', authRequired: true },
  { path: 'tutorial', routeName: 'Tutorial', authRequired: true },
  { path: 'joinBusiness', routeName: 'BusinessCode', authRequired: true },
  { path: 'leaveBusiness', routeName: 'Payment', authRequired: true },
  { path: 'updateBusinessRequest', routeName: 'Payment', authRequired: true },
  { path: 'addPayment', routeName: 'Payment', authRequired: true },
  { path: 'buyPackage', routeName: 'Payment', authRequired: true },
  { path: 'packages', routeName: 'Balance', authRequired: true },
  { path: 'tavik', routeName: 'Map', authRequired: true },
  { path: 'referral', routeName: 'Referral', authRequired: true },
  { path: 'buyRidePass', routeName: 'RidePasses', authRequired: true },
];

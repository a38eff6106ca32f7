import { profileConfig } from '@/core/config';
import { ADD_PAYMENT_ROUTE, CARD_SHEET_RETURN, SOURCE_ADDED, TAVIK_ROUTE } from '@/core/constants';
import {
  begunHere,
  DEEP_LINK_ROUTES,
  type DeepLinkRoute,
  isOn,
  type Link,
  NavigationService,
  type ParamList,
  type RouteName,
  untilNavigatorMounted,
} from '@/core/navigation';
import { store } from '@/core/store/access';
import { setInitialRoute } from '@/core/store/actions';
import { askToLeave } from '@/core/utils/askToLeave';
import { checkIsOnlyTavikUser } from '@/core/utils/tavik';
import { isUnsafeKey } from '@/core/utils/unsafeKeys';
import { isKeptByProfile, isKeptByRide } from '@/map/mapScreen/operations';
import { handleTavikDeeplink, setTavikDeeplinkData } from '@/map/store/actions';
import { selectIsMapIdle } from '@/map/store/selectors';
import { followPaymentReturn } from '@/payments/paymentReturn';
import { processPaypalCard } from '@/payments/store/actions';
import { selectAwaitedSource } from '@/payments/store/selectors';
import { cardSheet } from '@/platform/cardSheet';
import { links } from '@/platform/links';
import { keepLink, loadKeptLink } from './keptLink';
import { isPaymentReturn } from './returns';

/** The link's query. Its values are not decoded. */
type DeepLinkParams = Record<string, string | true>;

const base = profileConfig.deepLinkUrl;
const OPEN_VEHICLE_URL_PREFIX = `${base}vehicle/`;
const TAVIK_REFUSED = ['bookings', 'wallet', 'promotions'];

/** "…/vehicle/AB12" is short for the map with a vehicle. */
const expandVehicleLink = (link: string) =>
  link.startsWith(OPEN_VEHICLE_URL_PREFIX)
    ? `${base}map?vehicleCode=${link.split(OPEN_VEHICLE_URL_PREFIX)[1]}`
    : link;

export function parseLink(link: string): { path: string; params: DeepLinkParams } {
  const rest = expandVehicleLink(link).split(base)[1] ?? '';
  // A link without a query may still end in "&initialRoute".
  const [path = '', query = ''] = rest.includes('?')
    ? rest.split('?')
    : [rest.split('&')[0], rest.slice(rest.indexOf('&') + 1 || rest.length)];
  const pairs = query
    .split('&')
    .filter(Boolean)
    .map((pair): [string, string | true] => {
      const [key = '', value] = pair.split('=');
      return [key, value || true];
    })
    .filter(([key]) => !isUnsafeKey(key));
  return { path, params: { ...Object.fromEntries(pairs), deeplinkPath: path } };
}

const text = (value: DeepLinkParams[string] | undefined) =>
  typeof value === 'string' ? value : null;

/** What the screen gets: only the parameters that the link's row allows. */
function linkFor({ keys = [], flags = [] }: DeepLinkRoute, path: string, params: DeepLinkParams) {
  const texts = keys.filter((key) => text(params[key])).map((key) => [key, params[key]]);
  const marks = [...flags, 'initialRoute'].filter((key) => params[key]).map((key) => [key, true]);
  const told: DeepLinkParams = Object.fromEntries([...texts, ...marks]);
  return { ...told, deeplinkPath: path };
}

/** A link may arrive before the navigator is there. */
async function open(routeName: RouteName, params?: ParamList[RouteName]) {
  await untilNavigatorMounted();
  NavigationService.navigate(routeName, params);
}

/** A bank's answer may come minutes later. If the rider is busy by then, an alert tells it, and no screen opens. */
const isRiderBusy = () =>
  begunHere() === 'work' || (isOn('Map') && !selectIsMapIdle(store.getState()));

/** Opens the screen of a link, and asks first if the rider would lose work. */
function lead(routeName: RouteName, params: ParamList[RouteName]) {
  const follow = () => open(routeName, params);
  if (begunHere()) askToLeave(follow, { isUnasked: true });
  else follow();
}

/** Kits are called back through links, too. The app ignores those. */
const isOwn = (link: string) =>
  link.startsWith(base) || links.schemes.some((scheme) => link.startsWith(`${scheme}:`));

let unsubscribe: (() => void) | undefined;
let isLaunchLinkRead = false;

/** Opens the screens of the app's own links. */
export const LinkingService = {
  /** Listens for links that arrive while the app runs; once is enough. */
  init() {
    unsubscribe ??= links.subscribe((link) => {
      if (isOwn(link)) store.dispatch(setInitialRoute(expandVehicleLink(link)));
    });
  },

  destroy() {
    unsubscribe?.();
    unsubscribe = undefined;
  },

  linkRoute(link: string | null | undefined) {
    if (!link) return;
    const map = { link: { deeplinkPath: 'map' } };
    // Push notices may have any address.
    if (!isOwn(link)) return lead('Map', map);
    const { path, params } = parseLink(link);
    const { auth } = store.getState();

    // The open card sheet is waiting for this link.
    if (path === CARD_SHEET_RETURN) return cardSheet.handleReturn(link);

    const route: DeepLinkRoute | undefined = DEEP_LINK_ROUTES.find((candidate) =>
      path.startsWith(candidate.path),
    );
    if (!route) return lead('Map', map);
    const tavikLink = { token: text(params.tavikToken), vehicleId: text(params.vehicleId) };
    if (route.authRequired && !auth.isAuthorized) {
      const isTavik = route.path === TAVIK_ROUTE;
      if (isTavik) store.dispatch(setTavikDeeplinkData(tavikLink));
      if (!isPaymentReturn(link)) keepLink(isTavik ? undefined : link);
      if (isTavik) open('PhoneRegistration');
      else if (begunHere() !== 'signIn') open('LoginOptions');
      return;
    }
    // A link with a partner's token is also about the rider's account.
    const isOnlyAboutVehicle = route.routeName === 'Map' && !tavikLink.token;
    if (route.authRequired && !isPaymentReturn(link)) {
      // The map first asks for what is missing in the rider's profile. The link waits until that is done.
      keepLink(isOnlyAboutVehicle && isKeptByProfile(store.getState()) ? link : undefined);
    }
    const told = linkFor(route, path, params);
    if (isPaymentReturn(link) && isRiderBusy()) return followPaymentReturn(told);
    if (isOnlyAboutVehicle && isKeptByRide(store.getState(), told as Link<'Map'>)) return;
    const rider = auth.getCustomer.customer;
    // A business group's source doesn't change the rider's own record.
    const isOwnSource = !selectAwaitedSource(store.getState())?.userGroupId;
    if (path === ADD_PAYMENT_ROUTE && isOwnSource && rider.paymentState !== SOURCE_ADDED) {
      if (params.success !== 'false') store.dispatch(processPaypalCard());
      open('SignUpProcessed', { link: told });
      return;
    }
    const isRefused = !isPaymentReturn(link) && TAVIK_REFUSED.includes(route.path);
    if (isRefused && checkIsOnlyTavikUser(rider)) return;
    if (route.path === TAVIK_ROUTE && params.initialRoute) {
      store.dispatch(handleTavikDeeplink(tavikLink));
    }
    const follow = route.authRequired && !isPaymentReturn(link) ? lead : open;
    follow(route.routeName, { link: told });
  },
};

/** Stores the link that opened the app, once, and starts listening for others. */
export async function addLinkingListeners(): Promise<void> {
  const link = isLaunchLinkRead ? null : await links.getInitialLink();
  if (!isLaunchLinkRead) await loadKeptLink();
  isLaunchLinkRead = true;
  // Checked only now, because a tapped notice or a newer link may have come meanwhile.
  if (!store.getState().auth.isInitialRouteHandled) {
    store.dispatch(setInitialRoute(link && isOwn(link) ? expandVehicleLink(link) : null));
  }
  LinkingService.init();
}

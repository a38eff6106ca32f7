/*
 * Turns the settings into the sorted rows of the menu. listEntries gives the built-in entries in a
 * fixed order, and listMenu numbers them, applies the tenant's position and icon, drops those that
 * can't be opened and mixes in the tenant's dividers. Since both kinds of rows are sorted by the
 * same index, built-in positions and the tenant's numbers share one scale.
 */
import type { RouteName } from '@/core/navigation';
import type { DrawerElementSetting } from '@/core/settings/defaults';
import type { SettingsDocument } from '@/core/settings/types';
import { phoneAddress } from '@/core/utils/addresses';
import { supportChat } from '@/platform/supportChat';
import { adjust } from './drawerSettings';

export interface MenuEntry {
  element: string;
  index: number;
  /** Key of its text. */
  title: string;
  iconName: string;
  iconColor: string;
  /**
   * Counts only for entries with a route or the chat. An entry with an address is judged by that
   * address, so setting this flag there has no effect.
   */
  isShown?: boolean;
  /** Opens a screen … */
  route?: RouteName;
  /** … or the support chat … */
  opensChat?: boolean;
  /** … or leaves the app. */
  address?: string;
  /** Not open to riders of the partner platform until they have a payment source here. */
  isForMembers?: boolean;
}

/**
 * Comes entirely from the tenant's settings; there are no built-in dividers.
 */
interface MenuDivider {
  element: 'divider-space' | 'divider-line';
  index: number;
  height?: number;
  color?: string;
}

/**
 * Position and colour are left out because listMenu supplies them, the first from the place in the
 * array. Inserting an entry in the middle therefore shifts the later ones against the numbers in a
 * tenant's settings.
 */
type Entry = Omit<MenuEntry, 'index' | 'iconColor'>;

/** Every entry that the app knows, in the built-in order. */
function listEntries(settings: SettingsDocument): Entry[] {
  const { navigation } = settings;
  const { wallet } = navigation;
  // Apart from zendesk, which is a switch for the chat, these serve as addresses or parts of them.
  // An empty one hides its entry.
  const { phone, email, whatsapp, telegram, messenger, zendesk, instagram } =
    settings['support.methods'];
  return [
    {
      element: 'bookings',
      title: 'Profile.bookings',
      iconName: 'clock',
      isShown: navigation.rides,
      route: 'Bookings',
      isForMembers: true,
    },
    {
      element: 'wallet',
      title: 'Profile.wallet',
      iconName: 'wallet',
      isShown: wallet || navigation.packages,
      route: 'Payment',
      isForMembers: true,
    },
    {
      element: 'ride-passes',
      title: 'Profile.ridePass',
      iconName: 'ride-pass',
      isShown: navigation.ridePasses,
      route: 'RidePasses',
      isForMembers: true,
    },
    {
      element: 'packages',
      title: 'Profile.packages',
      iconName: 'package',
      isShown: settings.wallet.showPackages,
      route: 'Balance',
    },
    {
      element: 'promotions',
      title: 'Profile.promotions',
      iconName: 'promotion',
      isShown: navigation.promotions && wallet,
      route: 'Promotions',
      isForMembers: true,
    },
    {
      element: 'referral',
      title: 'Profile.inviteFriends',
      iconName: 'user-plus',
      isShown: navigation.referral && wallet,
      route: 'Referral',
      isForMembers: true,
    },
    {
      element: 'faq',
      title: 'Profile.helpCenter',
      iconName: 'question',
      isShown: navigation.faq,
      route: 'FAQ',
    },
    {
      element: 'settings-phone',
      title: 'Profile.callSupport',
      iconName: 'phone',
      address: phone && phoneAddress(phone),
    },
    {
      element: 'tutorial',
      title: 'Tutorial.header',
      iconName: 'info',
      isShown: navigation.tutorial,
      route: 'Tutorial',
    },
    { element: 'whatsapp', title: 'Profile.chatSupport', iconName: 'whatsapp', address: whatsapp },
    { element: 'telegram', title: 'Profile.chatSupport', iconName: 'telegram', address: telegram },
    {
      element: 'messenger',
      title: 'Profile.chatSupport',
      iconName: 'facebook',
      address: messenger,
    },
    {
      element: 'settings-email',
      title: 'Profile.supportEmail',
      iconName: 'mail',
      address: email && `mailto:${email}`,
    },
    {
      element: 'zendesk',
      title: 'Profile.zendesk',
      iconName: 'chat',
      isShown: zendesk && settings.zendesk.key !== '' && supportChat.isAvailable(),
      opensChat: true,
    },
    {
      element: 'instagram',
      title: 'Profile.instagram',
      iconName: 'instagram',
      address: instagram,
    },
  ];
}

/**
 * The condition of the ternary is route || opensChat as a whole. Bookings thus depends on
 * navigation.rides, while instagram, having neither, depends on its address. A new entry with a
 * route but without isShown would stay hidden.
 */
const canOpen = ({ isShown, route, opensChat, address }: Entry) =>
  Boolean(route || opensChat ? isShown : address);

const isDivider = (
  setting: DrawerElementSetting,
): setting is DrawerElementSetting & Pick<MenuDivider, 'element'> =>
  setting.element === 'divider-space' || setting.element === 'divider-line';

/** The menu's entries that the tenant has switched on, from top to bottom. */
export function listMenu(settings: SettingsDocument, color: string): (MenuEntry | MenuDivider)[] {
  // One list serves two purposes: it adjusts known entries by their element name and brings the
  // dividers. A name that is neither is ignored.
  const wishes = settings.drawer.navigationElements;
  // Numbering happens before the filter, so an index doesn't depend on what is switched on:
  // tutorial is 8 even if it is the only entry.
  const entries = listEntries(settings).map((entry, index) =>
    adjust({ index, iconColor: color, ...entry }, wishes),
  );
  // Dividers need display to be set, whereas entries ignore it and follow canOpen alone. A divider
  // without an index gets 0, as the sort would otherwise compare with undefined.
  const dividers = wishes
    .filter(isDivider)
    .filter(({ display }) => display)
    .map((divider) => ({ ...divider, index: divider.index ?? 0 }));
  // The sort keeps the order of equal indexes, so a divider with index 0 stands below bookings,
  // not above it. It works on a new array and leaves the settings as they are.
  return [...entries.filter(canOpen), ...dividers].sort((a, b) => a.index - b.index);
}

import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { appStates } from '@/platform/appState';
import type { Link, LinkedRouteName } from './links';

/** Links that have been followed: a browser's history can bring back the parameters that a screen once had. */
const followed = new WeakSet<object>();

const isAppActive = () => appStates.current() === 'active';

/** How long a link may wait, for a list to load for example. */
export const LONGEST_LINK_WAIT = 10_000;

/** Calls `follow` once for each link to this screen, as soon as the app is active. */
export function useLink<Name extends LinkedRouteName>(
  _screen: Name,
  follow: (link: Link<Name>) => void,
) {
  const navigation = useNavigation<NavigationProp<{ screen: { link?: object } }, 'screen'>>();
  const { key, params } = useRoute<RouteProp<{ screen: { link?: Link<Name> } | undefined }>>();
  const link = params?.link;
  const isActive = useSyncExternalStore(appStates.subscribe, isAppActive);
  const onLink = useEffectEvent(follow);

  useEffect(() => {
    if (!link || !isActive || followed.has(link)) return;
    followed.add(link);
    // The next link may have arrived since this one was drawn, and must not be removed.
    const held = navigation.getState().routes.find((route) => route.key === key)?.params?.link;
    if (held === link) navigation.setParams({ link: undefined });
    onLink(link);
  }, [link, isActive, navigation, key]);
}

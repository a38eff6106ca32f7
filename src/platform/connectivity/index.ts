import {
  addEventListener,
  configure,
  fetch,
  type NetInfoState,
} from '@react-native-community/netinfo';
import type { Connectivity, NetInfo } from './types';

// Its own reachability test asks a stranger's server every minute; the app asks the tenant's instead.
configure({ reachabilityShouldRun: () => false });

function describe(state: NetInfoState): NetInfo {
  const generation = state.type === 'cellular' ? state.details.cellularGeneration : null;
  return { type: state.type, effectiveType: generation ?? 'unknown' };
}

export const connectivity: Connectivity = {
  fetch: async () => describe(await fetch()),
  subscribe: (listener) => addEventListener((state) => listener(describe(state))),
};

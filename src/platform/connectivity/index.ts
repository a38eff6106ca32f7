import {
  addEventListener,
  configure,
  fetch,
  type NetInfoState,
} from '@react-native-community/netinfo';
import type { Connectivity, NetInfo } from './types';

// The kit would ask a third party's server every minute. The app asks the tenant's services instead.
configure({ reachabilityShouldRun: () => false });

function describe(state: NetInfoState): NetInfo {
  const generation = state.type === 'cellular' ? state.details.cellularGeneration : null;
  return { type: state.type, effectiveType: generation ?? 'unknown' };
}

export const connectivity: Connectivity = {
  fetch: async () => describe(await fetch()),
  subscribe: (listener) => addEventListener((state) => listener(describe(state))),
};

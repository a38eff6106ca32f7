import { AppState } from 'react-native';
import type { AppStateName, AppStates } from './types';

const known = (state: string): AppStateName =>
  state === 'active' || state === 'background' ? state : 'inactive';

export const appStates: AppStates = {
  // Unknown at the very start on iOS, when the app is just coming to the front.
  current: () => (AppState.currentState ? known(AppState.currentState) : 'active'),
  subscribe: (listener) => {
    const subscription = AppState.addEventListener('change', (state) => listener(known(state)));
    return () => subscription.remove();
  },
};

import { AppState } from 'react-native';
import type { AppStateName, AppStates } from './types';

const known = (state: string): AppStateName =>
  state === 'active' || state === 'background' ? state : 'inactive';

export const appStates: AppStates = {
  // iOS doesn't know the state at the very start, when the app is just opening.
  current: () => (AppState.currentState ? known(AppState.currentState) : 'active'),
  subscribe: (listener) => {
    const subscription = AppState.addEventListener('change', (state) => listener(known(state)));
    return () => subscription.remove();
  },
};

import type { Store } from '@reduxjs/toolkit';
import type { RootState } from './state';

export type StoreAccess = Pick<Store<RootState>, 'getState' | 'dispatch'>;

let connected: StoreAccess | undefined;

/** The shell hands the application's store over once, before anything else runs. */
export function connectStore(instance: StoreAccess) {
  connected = instance;
}

function instance() {
  if (!connected) throw new Error('The store is not connected yet');
  return connected;
}

/** The application's store for code outside components and workflows. */
export const store: StoreAccess = {
  getState: () => instance().getState(),
  dispatch: (action) => instance().dispatch(action),
};

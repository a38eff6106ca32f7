import type { Store } from '@reduxjs/toolkit';
import type { RootState } from './state';

let connected: Pick<Store<RootState>, 'getState' | 'dispatch'> | undefined;

/** The shell hands the application's store over once, before anything else runs. */
export function connectStore(instance: Pick<Store<RootState>, 'getState' | 'dispatch'>) {
  connected = instance;
}

function instance() {
  if (!connected) throw new Error('The store is not connected yet');
  return connected;
}

/** The application's store for code outside components and workflows. */
export const store: Pick<Store<RootState>, 'getState' | 'dispatch'> = {
  getState: () => instance().getState(),
  dispatch: (action) => instance().dispatch(action),
};

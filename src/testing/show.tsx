/*
 * Renders one view for a test inside the providers that screens read from: store, gesture root,
 * safe area insets and map screen. State and actions go into the store before the first render, so
 * the view is first drawn from what the test arranged. The caller gets the store back, to dispatch
 * more or to read the result.
 */
import { configureStore } from '@reduxjs/toolkit';
import { render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { connectStore } from '@/core/store/access';
import type { RootState } from '@/core/store/state';
import { MapScreenContext, type MapScreenValue } from '@/map/mapScreen/MapScreenContext';
import { rootReducer } from '@/shell/rootReducer';

interface Setting {
  state?: RootState;
  /** Dispatched before the view is drawn. */
  actions?: { type: string }[];
  mapScreen?: Partial<MapScreenValue>;
}

/** Draws one screen or sheet over a store without workflows: requests stay in progress. */
export async function show(view: ReactNode, { state, actions = [], mapScreen }: Setting = {}) {
  // Without a `state` this is undefined, and the reducers start from their own initial values.
  const store = configureStore({ reducer: rootReducer, preloadedState: state });
  connectStore(store);
  for (const action of actions) store.dispatch(action);
  // Map functions that do nothing and refs that hold null. The test's `mapScreen` is spread last,
  // so a member given there replaces the one here.
  const host = {
    pointOfInterestRef: { current: null },
    mapRef: { current: null },
    isFollowing: { current: true },
    moveToLocation() {},
    keepInSight() {},
    ...mapScreen,
  } as MapScreenValue;
  await render(
    <Provider store={store}>
      <GestureHandlerRootView>
        <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
          <MapScreenContext value={host}>{view}</MapScreenContext>
        </SafeAreaInsetsContext>
      </GestureHandlerRootView>
    </Provider>,
  );
  return store;
}

/*
 * Checks which mode is left in the map's state after a link's mode, another mode and the end of
 * the start check have been dispatched in this order. The store has just the map's reducer and the
 * workflows.
 */
import { configureStore } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { setInitialIsSignedFinished } from '@/signin/store/actions';
import { setLinkedModeApp, setModeApp } from '../actions';
import { mapReducer } from '../reducer';
import { mapSagas } from '.';

test('the mode that a link asks for outlives the start check that came with the link', () => {
  const workflows = createSagaMiddleware();
  const store = configureStore({
    reducer: { map: mapReducer },
    middleware: (defaults) => defaults({ thunk: false }).concat(workflows),
  });
  // The middleware has to be part of a store before a saga can run on it, so this follows
  // configureStore.
  const running = workflows.run(mapSagas);
  const mode = () => store.getState().map.appMode;

  store.dispatch(setLinkedModeApp('FREE_FLOATING'));
  store.dispatch(setModeApp('STATION_BASED'));
  expect(mode()).toBe('STATION_BASED');
  store.dispatch(setInitialIsSignedFinished());
  expect(mode()).toBe('FREE_FLOATING');
  running.cancel();
});

import { configureStore as createStore } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { connectStore } from '@/core/store/access';
import { dropRepeated } from '@/core/store/listeners';
import type { RootState } from '@/core/store/state';
import { CARD_TOKENS } from '@/payments/store/actions';
import { rootReducer } from './rootReducer';
import { rootSaga } from './rootWorkflow';

/** Makes the application's store, hands it to core and starts the workflows. */
export function configureStore(preloadedState?: Partial<RootState>) {
  const workflows = createSagaMiddleware();
  const store = createStore({
    reducer: rootReducer,
    preloadedState,
    // Only in development, and without the actions that have card tokens.
    devTools: __DEV__ && { actionsDenylist: CARD_TOKENS.map(({ ask }) => ask.type) },
    // Without checks, because actions may have functions of a screen, and checking 5,000 vehicles takes too long.
    middleware: (defaults) =>
      defaults({ thunk: false, serializableCheck: false, immutableCheck: false }).concat(
        dropRepeated,
        workflows,
      ),
  });
  connectStore(store);
  workflows.run(rootSaga);
  return store;
}

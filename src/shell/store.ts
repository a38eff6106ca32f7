import { combineReducers, configureStore as createStore } from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';
import { bookingsReducer } from '@/booking/store/reducer';
import { oneSignalReducer } from '@/core/push/store';
import { connectStore } from '@/core/store/access';
import { mapReducer } from '@/map/store/reducer';
import { paymentReducer } from '@/payments/store/reducer';
import { verificationReducer } from '@/profile/store/reducer';
import { rentalReducer } from '@/rental/store/reducer';
import { authReducer } from '@/signin/store/reducer';
import { packagesReducer } from '@/wallet/store/reducer';
import { rootSaga } from './rootWorkflow';

export const rootReducer = combineReducers({
  auth: authReducer,
  bookings: bookingsReducer,
  map: mapReducer,
  oneSignal: oneSignalReducer,
  packages: packagesReducer,
  payment: paymentReducer,
  rental: rentalReducer,
  verification: verificationReducer,
});

export type RootState = ReturnType<typeof rootReducer>;

/** Makes the application's store, hands it to core and starts the workflows. */
export function configureStore(preloadedState?: Partial<RootState>) {
  const workflows = createSagaMiddleware();
  const store = createStore({
    reducer: rootReducer,
    preloadedState,
    // Requests may carry the calling screen's functions, and 5,000 vehicles are not checked one by one.
    middleware: (defaults) =>
      defaults({ thunk: false, serializableCheck: false, immutableCheck: false }).concat(workflows),
  });
  connectStore(store);
  workflows.run(rootSaga);
  return store;
}

/*
 * Combines the reducers of the features into the one that serves the whole store, with each key
 * naming the part of the state that its reducer owns.
 */
import { combineReducers, type ReducersMapObject } from '@reduxjs/toolkit';
import { bookingsReducer } from '@/booking/store/reducer';
import { oneSignalReducer } from '@/core/push/store';
import type { RootState } from '@/core/store/state';
import { mapReducer } from '@/map/store/reducer';
import { paymentReducer } from '@/payments/store/reducer';
import { businessReducer } from '@/profile/business/store/reducer';
import { verificationReducer } from '@/profile/store/reducer';
import { damageReducer } from '@/rental/damage/store/reducer';
import { rentalReducer } from '@/rental/store/reducer';
import { authReducer } from '@/signin/store/reducer';
import { dockingReducer } from '@/stations/store/reducer';
import { membershipReducer, packagesReducer, voucherReducer } from '@/wallet/store/reducer';

/**
 * Every action reaches all of these reducers, but each sees only its own part of the state. The
 * satisfies clause makes the type check fail if a key of RootState is missing or a reducer's state
 * does not fit, and keeps the exact types of the reducers.
 */
export const rootReducer = combineReducers({
  auth: authReducer,
  bookings: bookingsReducer,
  business: businessReducer,
  damage: damageReducer,
  docking: dockingReducer,
  map: mapReducer,
  oneSignal: oneSignalReducer,
  packages: packagesReducer,
  voucher: voucherReducer,
  membership: membershipReducer,
  payment: paymentReducer,
  rental: rentalReducer,
  verification: verificationReducer,
} satisfies ReducersMapObject<RootState>);

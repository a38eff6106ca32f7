import { actionChannel, call, flush, fork, put } from 'typed-redux-saga';
import { bookingsWatchers } from '@/booking/store/workflows';
import { AUTH_CONFIG } from '@/core/config';
import { ACTIVE_TENANT } from '@/core/constants';
import { errorSagas } from '@/core/errors/workflows';
import { oneSignalSagas } from '@/core/push/store';
import { setError } from '@/core/store/actions';
import { homeSagas } from '@/home/polls';
import { mapSagas } from '@/map/store/workflows';
import { paymentSagas } from '@/payments/store/workflows';
import { secureStorage, storage } from '@/platform/storage';
import { businessSagas } from '@/profile/business/store/workflows';
import { verificationSagas } from '@/profile/store/workflows';
import { damageSagas } from '@/rental/damage/store/workflows';
import { rentalSagas } from '@/rental/store/workflows';
import { isSignedIn } from '@/signin/store/actions';
import { authSagas } from '@/signin/store/workflows';
import { stationsSagas } from '@/stations/store/workflows';
import { walletSagas } from '@/wallet/store/workflows';
import { signInSagas } from './signIn';
import { startSagas } from './start/start';

/** iPhones keep secure entries when an app is deleted, so a new installation removes the token that it finds. */
export async function migrateStorage(): Promise<void> {
  if (await storage.getItem(ACTIVE_TENANT)) return;
  if (await secureStorage.getItem(AUTH_CONFIG.token)) await secureStorage.clear();
}

/** Each registers its listeners once, for the life of the app. */
const domains = [
  errorSagas,
  signInSagas,
  authSagas,
  mapSagas,
  rentalSagas,
  damageSagas,
  bookingsWatchers,
  stationsSagas,
  paymentSagas,
  walletSagas,
  verificationSagas,
  businessSagas,
  homeSagas,
  oneSignalSagas,
  startSagas,
];

export function* rootSaga() {
  // The splash screen may ask for the start before the device's storage has answered.
  const early = yield* actionChannel(isSignedIn);
  let fault: unknown;
  try {
    yield* call(migrateStorage);
  } catch (error) {
    fault = error;
  }
  for (const sagas of domains) yield* fork(sagas);
  if (fault) yield* put(setError({ error: fault }));
  const last = (yield* flush(early)).at(-1);
  early.close();
  if (last) yield* put(last);
}

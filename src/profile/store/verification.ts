import { put, select } from 'typed-redux-saga';
import { recordOf } from '@/core/client/answers';
import { initializeVerificationApi } from '@/core/endpoints/business';
import { uploadFileApi } from '@/core/endpoints/rentals';
import { selectNavigation } from '@/core/settings/selectors';
import { poll$ } from '@/core/store/poll';
import { write$ } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { untilFalse$ } from '@/core/store/untilFalse';
import { editCustomer, getCustomer } from '@/signin/store/actions';
import { isAuthorized, selectCustomerInProgress } from '@/signin/store/selectors';
import { editCustomerWithoutRedirection$ } from '@/signin/store/workflows/account';
import {
  initVerificationFail,
  initVerificationSuccess,
  type uploadFile,
  uploadFileFail,
  uploadFileSuccess,
} from './actions';
import { verificationStateSelector } from './verificationSelectors';

const WAYS: Parameters<typeof initializeVerificationApi>[0] = {
  supportedTypes: ['VERIFF_SDK', 'ONFIDO_WEB'],
  data: {},
};

/** Asks the backend which of the app's identity checks the rider has to use. */
export function* initializeVerification$() {
  const { veriff } = yield* select(selectNavigation);
  if (!veriff) {
    yield* put(initVerificationSuccess(null));
    return;
  }
  const way = yield* write$({
    send: () => initializeVerificationApi(WAYS),
    expect: recordOf,
    fail: initVerificationFail,
    // The form shows the failure and a retry button.
    tell: false,
  });
  if (way) yield* put(initVerificationSuccess(way));
}

/** Adds a photographed document to the rider's account. */
export function* uploadFile$({ payload }: ReturnType<typeof uploadFile>) {
  const file = yield* write$({
    send: () => uploadFileApi(payload),
    expect: recordOf,
    fail: uploadFileFail,
  });
  if (!file) return;
  const isAttached = yield* editCustomerWithoutRedirection$(editCustomer({ fileIds: [file.id] }));
  // An alert has told the rider why the edit failed.
  yield* put(isAttached ? uploadFileSuccess(file) : uploadFileFail(''));
}

const CHECK_PAUSE = 60_000;

/** Reloads the record of a rider whose licence is being checked. */
export const checkVeriff$ = () =>
  poll$({
    pause: CHECK_PAUSE,
    *round() {
      yield* untilFalse$(selectCustomerInProgress);
      yield* untilFalse$(({ auth }: RootState) => auth.settings.inProgress);
      const { veriff } = yield* select(selectNavigation);
      const isChecked = (yield* select(verificationStateSelector)) === 'VERIFIED';
      if (veriff && !isChecked && (yield* select(isAuthorized))) {
        yield* put(getCustomer({ forceReload: true }));
      }
    },
  });

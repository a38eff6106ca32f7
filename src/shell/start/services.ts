import { call, select } from 'typed-redux-saga';
import { subscribeOneSignalListeners } from '@/core/push/registration';
import {
  selectErrorhandling,
  selectIsOneSignalActive,
  selectMainSettings,
  selectOneSignalAppId,
} from '@/core/settings/selectors';
import { captureException, init } from '@/core/telemetry/errorReporter';

/*
 * Services that a tenant may switch on. Each can be set up again at every start, and a failing one keeps nobody from
 * riding.
 */

export function* initErrorHandling$() {
  const settings = yield* select(selectErrorhandling);
  const main = yield* select(selectMainSettings);
  // Not awaited.
  if (settings.active && settings.sentryDSN) init(settings, main).catch(captureException);
}

export function* setupOneSignal$() {
  const applicationId = yield* select(selectOneSignalAppId);
  if (!applicationId || !(yield* select(selectIsOneSignalActive))) return;
  try {
    yield* call(subscribeOneSignalListeners, applicationId);
  } catch (error) {
    captureException(error);
  }
}

import { device } from '@/platform/device';
import { reporter } from '@/platform/reporter';
import { storage } from '@/platform/storage';
import { profileConfig } from '../config';
import { ACTIVE_TENANT } from '../constants';
import type { Customer } from '../records/customer';
import type { Settings } from '../settings/types';

const DEFAULT_SAMPLE_RATE = 0.5;

let started = false;

interface WrappedError {
  error?: unknown;
  message?: unknown;
  originalError?: unknown;
}

/** Whether to report the thrown value itself. If it only wraps an error, that error is reported instead. */
function isToldAsItIs(message: string | undefined, thrown: unknown): boolean {
  const { error } = Object(thrown) as WrappedError;
  if (!error || !message?.startsWith('Non-Error exception captured')) return true;
  reporter.captureException(error, { nonErrorException: true });
  return false;
}

const sampleRate = (value: number) => (value >= 0 && value <= 1 ? value : DEFAULT_SAMPLE_RATE);

/** Can be called again, to apply new settings. */
export async function init(
  { sentryDSN, tracesSampleRate }: Settings['errorhandling'],
  { name }: Settings['app.main'],
): Promise<void> {
  reporter.start({
    dsn: sentryDSN,
    tracesSampleRate: sampleRate(tracesSampleRate),
    beforeSend: isToldAsItIs,
  });
  const tenant = await storage.getItem(ACTIVE_TENANT);
  reporter.setTag('appVersion', device.appVersion);
  reporter.setTag('appName', name);
  reporter.setTag('tenant', tenant || profileConfig.tenant);
  reporter.setTag('buildNumber', device.buildNumber);
  started = true;
}

/** Adds the rider's data to error reports, or removes it if there is no rider. */
export function setReportedRider(rider?: Partial<Customer>): void {
  reporter.setTag('userEmail', rider?.email);
  reporter.setTag('userPhone', rider?.phone);
  reporter.setTag('userFirstName', rider?.firstName);
  reporter.setTag('userLastName', rider?.lastName);
}

/** Reports a client-side exception; never backend answers, which may hold a rider's data. */
export function captureException(error: unknown): void {
  console.log('[ErrorService Exception]', error);
  if (!started || !error || error === 'undefined') return;
  const wrapped = Object(error) as WrappedError;
  // An error's message alone would not tell where it came from.
  const inner = wrapped.error ?? (error instanceof Error ? error : wrapped.message);
  reporter.captureException(inner ?? wrapped.originalError ?? error);
}

export function captureMessage(message: string, level = 1): void {
  if (started) reporter.captureMessage(message, level);
  else console.log(`[ErrorService Message] ${message}`, level);
}

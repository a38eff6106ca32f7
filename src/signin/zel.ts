import type { Settings } from '@/core/settings/types';
import { captureException } from '@/core/telemetry/errorReporter';
import { openExternalURL } from '@/core/utils/addresses';
import { randomHex } from '@/platform/random/hex';
import { secureStorage } from '@/platform/storage';

/*
 * Zel's page opens outside the app and answers with a link. Anybody can send such a link, also with the code of their
 * own account: only the `state` that was sent shows that this device has asked.
 */

/** Stored: the system may end the app while the rider is at Zel. */
const ZEL_STATE = 'ZEL_STATE';
const STATE_BYTES = 16;

export const isZelConfigured = ({ baseUrl, clientId, redirectUri }: Settings['zel.login']) =>
  Boolean(baseUrl && clientId && redirectUri);

export async function openZel({ baseUrl, clientId, redirectUri }: Settings['zel.login']) {
  const state = randomHex(STATE_BYTES);
  await secureStorage.setItem(ZEL_STATE, state);
  // Zel wants these values unencoded, but for one colon.
  const query = [
    `client_id=${clientId}`,
    'scope=openid&email&phone',
    'response_type=code',
    `redirect_uri=${redirectUri.replace(':', '%3A')}`,
    `state=${state}`,
  ];
  const isOpened = (await openExternalURL(`${baseUrl}?${query.join('&')}`)) !== false;
  if (!isOpened) throw new Error("Zel's page could not be opened");
}

/** True once, for the last `state` that was sent. A wrong one doesn't use it up: the right answer may follow. */
export async function redeemZelState(state: string | undefined): Promise<boolean> {
  if (!state || state !== (await secureStorage.getItem(ZEL_STATE))) return false;
  await secureStorage.removeItem(ZEL_STATE).catch(captureException);
  return true;
}

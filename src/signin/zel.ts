import type { Settings } from '@/core/settings/types';
import { captureException } from '@/core/telemetry/errorReporter';
import { openExternalURL } from '@/core/utils/addresses';
import { randomHex } from '@/platform/random/hex';
import { secureStorage } from '@/platform/storage';

/*
 * Zel's page opens outside the app and answers with a link. Anybody can send such a link, even with a code for their
 * own account. Only the `state` that was sent to Zel shows that this device asked for it.
 */

/** Stored, because the system may end the app while the rider is on Zel's page. */
const ZEL_STATE = 'ZEL_STATE';
const STATE_BYTES = 16;

export const isZelConfigured = ({ baseUrl, clientId, redirectUri }: Settings['zel.login']) =>
  Boolean(baseUrl && clientId && redirectUri);

export async function openZel({ baseUrl, clientId, redirectUri }: Settings['zel.login']) {
  const state = randomHex(STATE_BYTES);
  await secureStorage.setItem(ZEL_STATE, state);
  // Zel expects these values unencoded, except for the colon after the link's scheme.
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

/** True once, for the last `state` that was sent. A wrong one doesn't use it up, as the right one may still come. */
export async function redeemZelState(state: string | undefined): Promise<boolean> {
  if (!state || state !== (await secureStorage.getItem(ZEL_STATE))) return false;
  await secureStorage.removeItem(ZEL_STATE).catch(captureException);
  return true;
}

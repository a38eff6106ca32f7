/*
 * Starts the chat only where the settings hold a key and the support methods include `zendesk`;
 * whatever the start throws goes to the error reporter, and the calling saga carries on.
 */
import { call, select } from 'typed-redux-saga';
import { selectSupportMethods, selectZendeskSetting } from '@/core/settings/selectors';
import { captureException } from '@/core/telemetry/errorReporter';
import { supportChat } from '@/platform/supportChat';

/** Starts the tenant's support chat. A failure keeps nobody from riding. */
export function* setupZendesk$() {
  const chat = yield* select(selectZendeskSetting);
  const { zendesk } = yield* select(selectSupportMethods);
  if (!chat.key || !zendesk) return;
  try {
    yield* call(supportChat.start, chat.key, chat.appId);
  } catch (error) {
    captureException(error);
  }
}

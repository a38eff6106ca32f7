/*
 * Starts the support chat kit with the key and app id of the Zendesk setting, then opens the chat
 * with options built from the customer in the given state. The options are built anew at each
 * call, so the chat gets the details of whoever is in the state at that time.
 */
import { selectZendeskSetting } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { captureException } from '@/core/telemetry/errorReporter';
import { strings } from '@/core/texts/strings';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { supportChat } from '@/platform/supportChat';
import type { ChatOptions } from '@/platform/supportChat/types';
import { selectCustomer } from '@/signin/store/selectors';

function selectChatOptions(state: RootState): ChatOptions {
  const { firstName, lastName, email, phone } = selectCustomer(state);
  const { showAgentAvailability, showChatTranscriptPrompt, showOfflineForm } =
    selectZendeskSetting(state);
  return {
    name: `${firstName ?? ''} ${lastName ?? ''}`,
    email,
    phone,
    behaviorFlags: { showAgentAvailability, showChatTranscriptPrompt, showOfflineForm },
    messagingOptions: { botName: strings('Profile.zendeskBotName') },
    preChatFormOptions: { email: 'hidden', name: 'hidden', phone: 'hidden' },
    localizedDismissButtonTitle: strings('Profile.zendeskDismissButton'),
  };
}

/** Opens the support chat for the current rider, and starts its kit if that has not happened yet. */
export async function openZendeskChat(state: RootState) {
  const { key, appId } = selectZendeskSetting(state);
  // Without a key the call does nothing: no kit starts and no alert appears.
  if (!key) return;
  try {
    // Awaited, so that a failed start skips the opening and reaches the catch, which reports the
    // error and alerts the rider.
    await supportChat.start(key, appId);
    supportChat.open(selectChatOptions(state));
  } catch (error) {
    captureException(error);
    showErrorAlert();
  }
}

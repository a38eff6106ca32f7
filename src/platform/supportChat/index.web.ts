import { showStandIn } from '../standIn/index.web';
import type { SupportChat } from './types';

let isStarted = false;

export const supportChat: SupportChat = {
  isAvailable: () => true,
  async start() {
    isStarted = true;
    return true;
  },
  open({ name, email, phone, messagingOptions, localizedDismissButtonTitle }) {
    if (!isStarted) return false;
    // Not awaited, because a chat has no result and `open` has to answer at once.
    showStandIn({
      service: 'Support chat',
      message: `${messagingOptions.botName}: Hello ${name.trim() || 'there'}, how can we help?`,
      details: { Email: email, Phone: phone },
      chat: { partner: messagingOptions.botName, reply: 'Thank you. We will be right with you.' },
      cancelText: localizedDismissButtonTitle,
    });
    return true;
  },
};

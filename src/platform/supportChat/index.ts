/*
 * Passes calls to the chat kit and remembers the key of the last start, without which `open`
 * refuses.
 */
import { loadKit } from '../kits';
import type { SupportChat } from './types';

const chatKit = () =>
  loadKit('react-native-zendesk-chat', (): typeof import('react-native-zendesk-chat') =>
    require('react-native-zendesk-chat'),
  )?.default;

let startedWith: string | undefined;

export const supportChat: SupportChat = {
  isAvailable: () => chatKit() !== undefined,
  async start(key, appId) {
    const kit = chatKit();
    if (!kit) return false;
    // Only the last key is kept, so starts with A, A, B, A initialise the kit three times.
    if (startedWith !== key) kit.init(key, appId);
    startedWith = key;
    return true;
  },
  open(options) {
    if (startedWith === undefined) return false;
    chatKit()?.startChat(options);
    return true;
  },
};

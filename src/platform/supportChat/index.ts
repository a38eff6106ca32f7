import type { SupportChat } from './types';

export const supportChat: SupportChat = {
  start: async () => false,
  open: () => false,
};

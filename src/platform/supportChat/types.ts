export interface ChatOptions {
  /** The visitor. */
  name: string;
  email: string;
  phone: string;
  behaviorFlags: {
    showAgentAvailability: boolean;
    showChatTranscriptPrompt: boolean;
    showOfflineForm: boolean;
  };
  messagingOptions: { botName: string };
  preChatFormOptions: Record<'email' | 'name' | 'phone', 'hidden' | 'optional' | 'required'>;
  localizedDismissButtonTitle: string;
}

/** A build without a chat answers false to every call. */
export interface SupportChat {
  isAvailable(): boolean;
  /** Starts the chat once for each key. Resolves with false if the build has no chat. */
  start(key: string, appId?: string): Promise<boolean>;
  /** Whether the chat has opened. Needs `start` first. */
  open(options: ChatOptions): boolean;
}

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

/** Not every build has a chat: there every call answers false. */
export interface SupportChat {
  isAvailable(): boolean;
  /** Once for each key, however often it is called. Resolves whether there is a chat. */
  start(key: string, appId?: string): Promise<boolean>;
  /** Answers whether the chat has opened: it does not before `start`. */
  open(options: ChatOptions): boolean;
}

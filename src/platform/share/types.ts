interface Shared {
  title: string;
  message: string;
  url?: string;
  /** The subject, if the rider sends it as an e-mail. */
  subject?: string;
}

/** Passes a text to another app that the rider chooses. */
export interface ShareSheet {
  /** Android doesn't say whether the rider has really shared it, so there the answer is always "shared". */
  open(content: Shared): Promise<'shared' | 'dismissed'>;
}

/** For apps that take only a text, and no separate address. */
export const asOneText = ({ message, url }: Shared) => (url ? `${message} ${url}` : message);

interface Shared {
  title: string;
  message: string;
  url?: string;
  /** Of a mail. */
  subject?: string;
}

/** Hands a text to another app that the rider chooses. */
export interface ShareSheet {
  /** Android does not tell whether the rider went through with it: there it is always "shared". */
  open(content: Shared): Promise<'shared' | 'dismissed'>;
}

/** For targets without a field for the address. */
export const asOneText = ({ message, url }: Shared) => (url ? `${message} ${url}` : message);

interface Shared {
  title: string;
  message: string;
  url?: string;
  /** Of a mail. */
  subject?: string;
}

/** Hands a text to another app of the rider's choice. */
export interface ShareSheet {
  /** Android does not tell whether the rider went through with it: there it is always "shared". */
  open(content: Shared): Promise<'shared' | 'dismissed'>;
}

/** For where an address has no field of its own. */
export const asOneText = ({ message, url }: Shared) => (url ? `${message} ${url}` : message);

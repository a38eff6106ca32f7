export interface CardSheetSetup {
  publicKey: string;
  merchantDisplayName: string;
  clientSecret: string;
  /** Where the rider's bank leads back to. */
  returnAddress: string;
  /** Colours of six hex digits, by the sheet's names for its parts. */
  colors: Record<string, string>;
}

export interface CardSheetError {
  /** "Canceled": the rider has closed the sheet. "NoAnswer": it has closed without an outcome, and has no message. */
  code: string;
  message: string;
}

/** The provider's own sheet, which takes a card and stores it: the app never sees the card. */
export interface CardSheet {
  prepare(setup: CardSheetSetup): Promise<CardSheetError | undefined>;
  /** Ends when the sheet has closed. Cancelling is an error too. */
  present(): Promise<CardSheetError | undefined>;
  /** Tells an open sheet that the rider is back from their bank. */
  handleReturn(link: string): void;
}

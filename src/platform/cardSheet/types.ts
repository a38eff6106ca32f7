export interface CardSheetSetup {
  publicKey: string;
  merchantDisplayName: string;
  clientSecret: string;
  /** Where the rider's bank leads back to. */
  returnAddress: string;
  /** Colours as six hex digits, by the sheet's names for its parts. */
  colors: Record<string, string>;
}

export interface CardSheetError {
  /** "Canceled": the rider has closed the sheet. */
  code: string;
  message: string;
}

/** The provider's own sheet takes the card and stores it, so the app never sees the card. */
export interface CardSheet {
  prepare(setup: CardSheetSetup): Promise<CardSheetError | undefined>;
  /** Resolves when the sheet has closed. Cancelling counts as an error, too. */
  present(): Promise<CardSheetError | undefined>;
  /** Tells an open sheet that the rider is back from their bank. */
  handleReturn(link: string): void;
}

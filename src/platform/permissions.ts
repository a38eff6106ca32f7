import { askAlert } from './alert';

/** What Android's rider reads before the system asks once more for a permission that was refused. */
export interface Rationale {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative: string;
  buttonNeutral?: string;
}

/** Resolves true when the rider agrees to be asked. */
export async function explain(rationale: Rationale): Promise<boolean> {
  const { buttonNeutral: later } = rationale;
  const agrees = await askAlert<boolean>(rationale.title, rationale.message, [
    ...(later ? [{ text: later, answer: false }] : []),
    { text: rationale.buttonNegative, style: 'cancel', answer: false },
    { text: rationale.buttonPositive, answer: true },
  ]);
  return agrees === true;
}

import { showAlert } from './alert';

/** What Android's rider reads before the system asks once more for a permission that was refused. */
export interface Rationale {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative: string;
  buttonNeutral?: string;
}

/** Resolves true when the rider agrees to be asked. */
export function explain(rationale: Rationale): Promise<boolean> {
  return new Promise((resolve) => {
    const refuse = () => resolve(false);
    const { buttonNeutral: later } = rationale;
    showAlert(rationale.title, rationale.message, [
      ...(later ? [{ text: later, onPress: refuse }] : []),
      { text: rationale.buttonNegative, style: 'cancel', onPress: refuse },
      { text: rationale.buttonPositive, onPress: () => resolve(true) },
    ]);
  });
}

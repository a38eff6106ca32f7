import { Platform } from 'react-native';
import { askAlert } from './alert';

/** What an Android rider reads before the system asks again for a refused permission. */
export interface Rationale {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative: string;
  buttonNeutral?: string;
}

/** Whether the system may ask. On Android, after a refusal, the rider first reads why and has to agree. */
export async function mayAsk(
  present: { status: string; canAskAgain: boolean },
  rationale?: Rationale,
): Promise<boolean> {
  const refusedOnce = present.status === 'denied' && present.canAskAgain;
  if (Platform.OS !== 'android' || !refusedOnce || !rationale) return true;
  const { buttonNeutral: later } = rationale;
  const agrees = await askAlert<boolean>(rationale.title, rationale.message, [
    ...(later ? [{ text: later, answer: false }] : []),
    { text: rationale.buttonNegative, style: 'cancel', answer: false },
    { text: rationale.buttonPositive, answer: true },
  ]);
  return agrees === true;
}

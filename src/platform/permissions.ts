import { Platform } from 'react-native';
import { askAlert } from './alert';

/** What Android's rider reads before the system asks once more for a permission that was refused. */
export interface Rationale {
  title: string;
  message: string;
  buttonPositive: string;
  buttonNegative: string;
  buttonNeutral?: string;
}

/** Whether to let the system ask. On Android a rider who has refused once reads why, and has to agree. */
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

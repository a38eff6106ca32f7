import { storage } from '@/platform/storage';
import { withTimeLimit } from '@/platform/timeLimit';
import { SECOND } from './time';

/*
 * Storage for what stands between a press and its effect, such as a tutorial before a ride. Where the device's storage
 * fails, values last until the app closes, and the rider goes on.
 */

const PATIENCE = 2 * SECOND;

const unstored = new Map<string, string>();

export const recall = async (entry: string) =>
  unstored.get(entry) ?? withTimeLimit(storage.getItem(entry), PATIENCE).catch(() => null);

export async function remember(entry: string, value: string) {
  unstored.set(entry, value);
  const storing = withTimeLimit(storage.setItem(entry, value), PATIENCE);
  await storing.then(() => unstored.delete(entry)).catch(() => {});
}

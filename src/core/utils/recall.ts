import { storage } from '@/platform/storage';

/*
 * Storage for small values that must not keep the rider from going on, such as which tutorials they have seen. If the
 * device's storage fails, the values last until the app closes.
 */

const unstored = new Map<string, string>();

export const recall = async (entry: string) =>
  unstored.get(entry) ?? storage.getItem(entry).catch(() => null);

export async function remember(entry: string, value: string) {
  unstored.set(entry, value);
  const storing = storage.setItem(entry, value);
  await storing.then(() => unstored.delete(entry)).catch(() => {});
}

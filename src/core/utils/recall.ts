import { storage } from '@/platform/storage';

/*
 * Storage for what stands between a press and its effect, such as a tutorial before a ride. Where the device's storage
 * fails, values last until the app closes, and the rider goes on.
 */

const unstored = new Map<string, string>();

export const recall = async (entry: string) =>
  unstored.get(entry) ?? storage.getItem(entry).catch(() => null);

export async function remember(entry: string, value: string) {
  unstored.set(entry, value);
  const storing = storage.setItem(entry, value);
  await storing.then(() => unstored.delete(entry)).catch(() => {});
}

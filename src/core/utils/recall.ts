import { storage } from '@/platform/storage';
import { withTimeLimit } from '@/platform/timeLimit';
import { SECOND } from './time';

/*
 * For what stands between a press and its effect, such as a tutorial before a ride. Where the phone's storage is
 * full, broken or silent, the app has forgotten, and the rider goes on.
 */

const PATIENCE = 2 * SECOND;

export const recall = (entry: string) =>
  withTimeLimit(storage.getItem(entry), PATIENCE).catch(() => null);

export const remember = (entry: string, value: string) =>
  withTimeLimit(storage.setItem(entry, value), PATIENCE).catch(() => undefined);

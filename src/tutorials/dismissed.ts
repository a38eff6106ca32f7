import { DONT_SHOW_AGAIN_PREFIX } from '@/core/constants';
import type { TutorialDefinition } from '@/core/records/tutorial';
import { SECOND } from '@/core/utils/time';
import { storage } from '@/platform/storage';
import { withTimeLimit } from '@/platform/timeLimit';

type Identified = Pick<TutorialDefinition, 'id'>;

const SEPARATOR = ', ';

/*
 * A tutorial stands before the start and the end of a ride. Where the storage is full or broken it shows once
 * too often, rather than keep the rider from either.
 */
const PATIENCE = 2 * SECOND;

export const recall = (entry: string) =>
  withTimeLimit(storage.getItem(entry), PATIENCE).catch(() => null);

export const remember = (entry: string, value: string) =>
  withTimeLimit(storage.setItem(entry, value), PATIENCE).catch(() => undefined);

/** Tells which tutorials this device does not show any more, also after another rider has signed in. */
export async function readDismissed(): Promise<(tutorial: Identified) => boolean> {
  const ids = ((await recall(DONT_SHOW_AGAIN_PREFIX)) ?? '').split(SEPARATOR);
  return ({ id }) => ids.includes(String(id));
}

export async function dismissTutorial({ id }: Identified): Promise<void> {
  const held = await recall(DONT_SHOW_AGAIN_PREFIX);
  await remember(DONT_SHOW_AGAIN_PREFIX, held ? `${held}${SEPARATOR}${id}` : String(id));
}
